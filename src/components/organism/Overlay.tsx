import type { ReactNode } from 'react';
import { Modal, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { color, radius } from '@/config/theme';

type Props = {
  isVisible: boolean;
  /** Called by the back key and by a tap beside the box; without it the user can't close the overlay. */
  onDismiss?: () => void;
  label?: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A white box over the whole screen; it comes and goes at once. */
export function Overlay({ isVisible, onDismiss, label, style, children }: Props) {
  if (!isVisible) return null;
  return (
    <Modal transparent animationType="none" onRequestClose={onDismiss} statusBarTranslucent>
      <View style={styles.shade}>
        {onDismiss && <Pressable style={StyleSheet.absoluteFill} onPress={onDismiss} accessible={false} />}
        <View role="dialog" aria-modal aria-label={label} style={[styles.box, style]}>
          {children}
        </View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  shade: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: color.shade },
  box: { maxWidth: '92%', backgroundColor: color.surface, borderRadius: radius.m },
});
