import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { color, radius } from '@/config/theme';
import { Dialog } from '@/platform/dialog';
import { AboveKeyboard } from '@/platform/keyboard';

type Props = {
  isVisible: boolean;
  /** Called by the back key and by a tap beside the box; without it the user can't close the overlay. */
  onDismiss?: () => void;
  label?: string;
  /** Comes and goes gently, where the phone can. */
  fades?: boolean;
  /** Called when the overlay has gone, and the system can open something else. */
  onClosed?: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A white box over the whole screen; it comes and goes at once, unless told otherwise. */
export function Overlay({ isVisible, onDismiss, label, fades, onClosed, style, children }: Props) {
  return (
    <Dialog isVisible={isVisible} label={label} fades={fades} onDismiss={onDismiss} onClosed={onClosed}>
      <AboveKeyboard style={styles.shade}>
        {onDismiss && <Pressable style={StyleSheet.absoluteFill} onPress={onDismiss} tabIndex={-1} aria-hidden />}
        <View style={[styles.box, style]}>{children}</View>
      </AboveKeyboard>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  shade: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: color.shade },
  box: { maxWidth: '92%', backgroundColor: color.surface, borderRadius: radius.m },
});
