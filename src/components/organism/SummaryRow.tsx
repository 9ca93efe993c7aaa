/*
 * Draws one line of a summary from two texts; a total differs only by a rule above it and bold
 * type.
 */
import { StyleSheet, View } from 'react-native';
import { color, space, type } from '@/config/theme';
import { Text } from './Text';

/** A title and its value side by side. Long ones go on in the next line. */
export function SummaryRow({ title, value, isTotal }: { title: string; value: string; isTotal?: boolean }) {
  return (
    <View style={[styles.row, isTotal && styles.total]}>
      <Text style={[styles.title, isTotal && styles.strong]}>{title}</Text>
      <Text style={[styles.value, isTotal && styles.strong]}>{value}</Text>
    </View>
  );
}

/**
 * `value` takes the width that the title leaves, and `minWidth: 0` lets it shrink and wrap there.
 * `strong` must come after `title` in the style list, or the muted colour would win.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.m, paddingVertical: space.xs },
  total: { marginTop: space.xs, paddingTop: space.s, borderTopWidth: 1, borderTopColor: color.line },
  title: { ...type.body, color: color.muted },
  value: { ...type.body, flex: 1, minWidth: 0, textAlign: 'right', color: color.text },
  strong: { fontWeight: '700', color: color.text },
});
