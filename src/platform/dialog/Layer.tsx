import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { noOutline } from '@/config/theme';

export type LayerProps = {
  /** It is on its way out, and its user goes on with the page. */
  isLeaving: boolean;
  children: ReactNode;
};

/** What a dialog holds. Phones themselves look after the focus. */
export const Layer = ({ children }: LayerProps) => <View style={styles.whole}>{children}</View>;

const styles = StyleSheet.create({ whole: { flex: 1, ...noOutline } });
