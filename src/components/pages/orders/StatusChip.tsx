/*
 * Draws a status as a rounded label whose text and border share one colour.
 */
import { StyleSheet } from 'react-native';
import { Text } from '@/components/organism/Text';
import { color, radius, space, type } from '@/config/theme';

/**
 * A status without an entry, such as `new`, gets the pending colour. The keys are raw statuses, so
 * `label` can be translated freely.
 */
const inks: Partial<Record<string, string>> = {
  failed: color.danger,
  cancelled: color.danger,
  delivered: color.success,
  completed: color.success,
};

/** The state of an item. */
export function StatusChip({ status, label }: { status: string; label: string }) {
  const ink = inks[status] ?? color.pending;
  return <Text style={[styles.chip, { color: ink, borderColor: ink }]}>{label}</Text>;
}

const styles = StyleSheet.create({
  chip: {
    ...type.small,
    paddingHorizontal: space.s,
    paddingVertical: 2,
    borderWidth: 1,
    borderRadius: radius.round,
    fontWeight: '600',
  },
});
