import { StyleSheet } from 'react-native';
import { color, type } from '@/config/theme';
import { Text } from './Text';

type Props = { label: string; isRequired?: boolean };

/** What a field is for; a star marks one that has to be filled in. */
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
