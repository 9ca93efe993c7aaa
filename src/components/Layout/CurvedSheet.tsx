/*
 * Nests two views that both fill their parent, so the outer one's colour shows only where the
 * inner one's corners are cut.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useEdition } from '@/config/edition';
import { color, radius } from '@/config/theme';

/** White, with curved upper corners, on the edition's colour. */
export function CurvedSheet({ children }: { children: ReactNode }) {
  const { themeColor } = useEdition();
  return (
    <View style={[styles.page, { backgroundColor: themeColor }]}>
      <View style={styles.sheet}>{children}</View>
    </View>
  );
}

/**
 * Without `overflow: 'hidden'` a child with its own background would cover the curved corners.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  sheet: {
    flex: 1,
    overflow: 'hidden',
    borderTopLeftRadius: radius.l,
    borderTopRightRadius: radius.l,
    backgroundColor: color.surface,
  },
});
