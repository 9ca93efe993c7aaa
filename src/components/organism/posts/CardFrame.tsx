import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, space } from '@/config/theme';

/** On wider screens, such as a tablet's, a post keeps to the middle. */
export const WIDEST = 560;

export type FrameProps = { label: string; children: ReactNode };

export const CardFrame = ({ label, children }: FrameProps) => (
  <View role="article" aria-label={label} style={styles.card}>
    {children}
  </View>
);

const styles = StyleSheet.create({
  card: {
    width: '100%',
    maxWidth: WIDEST,
    alignSelf: 'center',
    paddingBottom: space.l,
    backgroundColor: color.surface,
  },
});
