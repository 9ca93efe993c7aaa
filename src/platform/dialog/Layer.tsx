import { type ReactNode, useLayoutEffect } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { noOutline } from '@/config/theme';
import { OverBars } from '../systemBars';

export type LayerProps = {
  /** The dialog is closing, and its user goes on with the page. */
  isLeaving: boolean;
  children: ReactNode;
};

/**
 * The frame around a dialog's content. It closes the page's keyboard, which would cover the dialog, at least on
 * iPhones.
 */
export function Layer({ children }: LayerProps) {
  useLayoutEffect(() => Keyboard.dismiss(), []);
  return (
    <OverBars>
      <View style={styles.whole}>{children}</View>
    </OverBars>
  );
}

const styles = StyleSheet.create({ whole: { flex: 1, ...noOutline } });
