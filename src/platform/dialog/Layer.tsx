import { type ReactNode, useLayoutEffect } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { noOutline } from '@/config/theme';
import { OverBars } from '../systemBars';

export type LayerProps = {
  /** The dialog is closing, and its user goes on with the page. */
  isLeaving: boolean;
  /** Closes the dialog, if its user may. */
  onDismiss?: () => void;
  children: ReactNode;
};

/**
 * The frame around a dialog's content. It closes the page's keyboard, which would cover the dialog, at least on
 * iPhones. Those have no back key: VoiceOver has a gesture for it, and nobody hears what lies beside a dialog.
 */
export function Layer({ onDismiss, children }: LayerProps) {
  useLayoutEffect(() => Keyboard.dismiss(), []);
  return (
    <OverBars>
      {/* Unless told otherwise, phones leave out views that draw nothing, and the gesture with them. */}
      <View collapsable={false} onAccessibilityEscape={onDismiss} style={styles.whole}>
        {children}
      </View>
    </OverBars>
  );
}

const styles = StyleSheet.create({ whole: { flex: 1, ...noOutline } });
