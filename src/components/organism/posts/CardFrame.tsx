import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { color, space } from '@/config/theme';
import { Contained } from '../Contained';

/** The widest that a post gets. On wider screens, such as a tablet's, it stands in the middle. */
export const WIDEST = 560;

export const CardFrame = ({ label, children }: { label: string; children: ReactNode }) => (
  <Contained role="article" aria-label={label} style={styles.card}>
    {children}
  </Contained>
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
