import { type ReactNode, useLayoutEffect } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { noOutline } from '@/config/theme';
import { OverBars } from '../systemBars';

export type LayerProps = {
  /** It is on its way out, and its user goes on with the page. */
  isLeaving: boolean;
  children: ReactNode;
};

/** What a dialog holds. The keyboard of the page below would lie over it, on iPhones at least. */
export function Layer({ children }: LayerProps) {
  useLayoutEffect(() => Keyboard.dismiss(), []);
  return (
    <OverBars>
      <View style={styles.whole}>{children}</View>
    </OverBars>
  );
}

const styles = StyleSheet.create({ whole: { flex: 1, ...noOutline } });
