import type { ReactNode } from 'react';
import { Modal, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { color, radius, space } from '@/config/theme';

type Props = {
  isVisible: boolean;
  /** Called by the back key and by a tap beside the sheet. */
  onDismiss: () => void;
  label: string;
  children: ReactNode;
};

/** A panel that rises from the lower edge. */
export function BottomSheet({ isVisible, onDismiss, label, children }: Props) {
  const { bottom } = useSafeAreaInsets();
  return (
    <Modal visible={isVisible} transparent animationType="slide" onRequestClose={onDismiss} statusBarTranslucent>
      <View style={styles.shade}>
        <Pressable style={StyleSheet.absoluteFill} onPress={onDismiss} accessible={false} />
        <View role="dialog" aria-modal aria-label={label} style={[styles.panel, { paddingBottom: space.l + bottom }]}>
          {children}
        </View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  shade: { flex: 1, justifyContent: 'flex-end', backgroundColor: color.shade },
  panel: {
    width: '100%',
    maxWidth: 560,
    alignSelf: 'center',
    padding: space.l,
    backgroundColor: color.surface,
    borderTopLeftRadius: radius.l,
    borderTopRightRadius: radius.l,
  },
});
