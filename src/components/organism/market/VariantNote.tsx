import { StyleSheet } from 'react-native';
import { color, type } from '@/config/theme';
import { Text } from '../Text';
import { type Goods, variantText } from './items';

/** The chosen size and colour, for goods that have several. */
export function VariantNote({ goods }: { goods: Goods }) {
  const said = variantText(goods);
  return said ? <Text style={styles.said}>{said}</Text> : null;
}

const styles = StyleSheet.create({ said: { ...type.label, color: color.text } });
