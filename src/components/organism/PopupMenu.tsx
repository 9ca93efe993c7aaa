/*
 * Shows a list of entries as a small menu at the top right, inside a dialog that the caller opens
 * by giving `entries`. A tap on an entry goes to `choose` from `useChoice`, and a tap beside the
 * menu or a dismissal goes to `onClose`. The same hook is told through `onClosed` when the dialog
 * has gone, so both of its functions must stay connected.
 */
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { color, radius, space, type } from '@/config/theme';
import { Dialog } from '@/platform/dialog';
import { Icon } from './Icon';
import { type MenuEntry, useChoice } from './MenuSheet';
import { Text } from './Text';

/**
 * Labels must differ within one menu, since they are the keys of the rows. An entry that is busy
 * shows a spinner and can't be pressed.
 */
type Props = {
  label: string;
  /** `undefined` closes the menu. */
  entries: readonly MenuEntry[] | undefined;
  onClose: () => void;
};

/** The menu that a header's last button opens, in the corner below it. */
export function PopupMenu({ label, entries, onClose }: Props) {
  const { choose, onClosed } = useChoice(onClose);
  // Keeps the menu below the status bar or notch: its top edge is this inset plus `space.s`.
  const { top } = useSafeAreaInsets();
  return (
    <Dialog isVisible={entries !== undefined} label={label} fades onDismiss={onClose} onClosed={onClosed}>
      <Pressable style={StyleSheet.absoluteFill} onPress={onClose} tabIndex={-1} aria-hidden />
      <View role="menu" style={[styles.menu, { top: top + space.s }]}>
        {entries?.map(entry => (
          <Pressable
            key={entry.label}
            role="menuitem"
            aria-busy={entry.isBusy}
            disabled={entry.isBusy}
            onPress={() => choose(entry)}
            style={({ pressed }) => [styles.entry, pressed && styles.pressed]}
          >
            {entry.icon && <Icon name={entry.icon} size={20} color={color.muted} />}
            <Text style={styles.text}>{entry.label}</Text>
            {entry.isBusy && <ActivityIndicator size="small" color={color.muted} />}
          </Pressable>
        ))}
      </View>
    </Dialog>
  );
}

/**
 * The menu has no width but a least one of 200, so longer labels widen it to the left from its
 * fixed right edge.
 */
const styles = StyleSheet.create({
  menu: {
    position: 'absolute',
    right: space.s,
    minWidth: 200,
    paddingVertical: space.s,
    borderRadius: radius.m,
    backgroundColor: color.surface,
    boxShadow: '0 4px 20px rgba(0, 0, 0, 0.25)',
  },
  entry: { minHeight: 46, flexDirection: 'row', alignItems: 'center', gap: space.m, paddingHorizontal: space.l },
  pressed: { backgroundColor: color.ground },
  text: { ...type.body, color: color.text },
});
