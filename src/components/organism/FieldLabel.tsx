import { StyleSheet } from 'react-native';
import { color, type } from '@/config/theme';
import { Text } from './Text';

type Props = { label: string; isRequired?: boolean };

/** A field's name. A star marks a field that has to be filled in. */
export const FieldLabel = ({ label, isRequired = false }: Props) => (
  <Text style={styles.label}>
    {label}
    {isRequired && <Text style={styles.star}> *</Text>}
  </Text>
);

const styles = StyleSheet.create({
  label: { ...type.label, color: color.muted, fontWeight: '600' },
  star: { color: color.danger },
});
