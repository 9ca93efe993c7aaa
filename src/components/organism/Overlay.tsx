import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { color, radius, space } from '@/config/theme';
import { Dialog } from '@/platform/dialog';
import { AboveKeyboard } from '@/platform/keyboard';
import { useLate } from './useLate';

type Props = {
  isVisible: boolean;
  /** Called by the back key and by a tap beside the box; without it the user can't close the overlay. */
  onDismiss?: () => void;
  label?: string;
  /** Fades in and out, where the phone can. */
  fades?: boolean;
  /** In milliseconds: until then the overlay takes the presses, but shows nothing. */
  showsAfter?: number;
  /** Called when the overlay has gone, and the system can open something else. */
  onClosed?: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/**
 * A white box over the whole screen. It comes and goes at once, unless it `fades`. Text that may be long goes into a
 * `LongText`.
 */
export function Overlay({ isVisible, onDismiss, label, fades, showsAfter, onClosed, style, children }: Props) {
  const box = (
    <Shade onDismiss={onDismiss}>
      <View style={[styles.box, style]}>{children}</View>
    </Shade>
  );
  return (
    <Dialog isVisible={isVisible} label={label} fades={fades} onDismiss={onDismiss} onClosed={onClosed}>
      {showsAfter ? <Later after={showsAfter}>{box}</Later> : box}
    </Dialog>
  );
}

/** Counts from when the dialog is there: it may have waited for another one. */
const Later = ({ after, children }: { after: number; children: ReactNode }) => useLate(true, after) && children;

/** Darkens the screen around a box in its middle. The box has the room that the keyboard and the phone's bars leave. */
export function Shade({ onDismiss, children }: Pick<Props, 'onDismiss' | 'children'>) {
  const { top, bottom } = useSafeAreaInsets();
  return (
    <AboveKeyboard style={styles.shade}>
      {onDismiss && <Pressable style={StyleSheet.absoluteFill} onPress={onDismiss} tabIndex={-1} aria-hidden />}
      <View style={[styles.room, { paddingTop: top + space.m, paddingBottom: bottom + space.m }]}>{children}</View>
    </AboveKeyboard>
  );
}

const styles = StyleSheet.create({
  shade: { flex: 1, backgroundColor: color.shade },
  room: { flex: 1, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  box: { maxWidth: '92%', maxHeight: '100%', backgroundColor: color.surface, borderRadius: radius.m },
});
