/*
 * Shows a message's menu as a dialog of labelled buttons, with a cancel button below them. The
 * caller decides whether it is open: `entries` set to undefined hides the overlay, while an empty
 * list still shows it with the cancel button alone. Pressing an entry goes through `useChoice`,
 * whereas cancelling or dismissing calls `onClose` directly.
 */
import { Pressable, ScrollView, StyleSheet } from 'react-native';
import { type MenuEntry, useChoice } from '@/components/organism/MenuSheet';
import { Overlay } from '@/components/organism/Overlay';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';

type Props = { label: string; entries: readonly MenuEntry[] | undefined; onClose: () => void };

/** The menu of a message, for users of a mouse, keys or a screen reader. */
export function OptionsModal({ label, entries, onClose }: Props) {
  // The hook needs both ends: `choose` takes the pressed entry, and `onClosed` tells it that the
  // overlay has closed. Labels serve as React keys below, so two entries of one menu must not
  // share a label.
  const { choose, onClosed } = useChoice(onClose);
  return (
    <Overlay
      isVisible={entries !== undefined}
      label={label}
      fades
      onDismiss={onClose}
      onClosed={onClosed}
      style={styles.panel}
    >
      <ScrollView style={styles.entries}>
        {entries?.map(entry => (
          <Pressable
            key={entry.label}
            role="button"
            onPress={() => choose(entry)}
            style={({ pressed }) => [styles.entry, pressed && styles.pressed]}
          >
            <Text style={styles.text}>{entry.label}</Text>
          </Pressable>
        ))}
      </ScrollView>
      <Pressable role="button" onPress={onClose} style={styles.cancel}>
        <Text style={styles.text}>Cancel</Text>
      </Pressable>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  panel: { width: '100%', maxWidth: 400, maxHeight: 430, overflow: 'hidden' },
  entries: { flexGrow: 0, paddingTop: space.s },
  entry: { minHeight: 50, justifyContent: 'center', paddingHorizontal: space.xl },
  pressed: { backgroundColor: color.ground },
  text: { ...type.body, fontWeight: '700', color: color.text },
  cancel: {
    minHeight: 52,
    alignItems: 'flex-end',
    justifyContent: 'center',
    paddingHorizontal: space.xl,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: color.line,
  },
});
