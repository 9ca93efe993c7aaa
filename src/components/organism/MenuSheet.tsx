import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';
import { BottomSheet } from './BottomSheet';
import { Icon, type IconName } from './Icon';
import { Text } from './Text';

/**
 * `does` runs at once. `opens` waits until the menu has closed, since it opens something else: a question, a picker,
 * another page, the keyboard.
 */
type Choice = { does: () => unknown; opens?: () => unknown } | { opens: () => unknown; does?: undefined };

export type MenuEntry = Choice & {
  label: string;
  icon?: IconName;
  /** The entry was pressed before, and that still runs. */
  isBusy?: boolean;
};

/**
 * Runs what was chosen in a menu. `opens` waits until the menu has closed: only then a phone can open another dialog or
 * a picker. If the user leaves the page before that, it doesn't run.
 */
export function useChoice(onClose: () => void) {
  const [chosen, setChosen] = useState<Choice>();
  const choose = (choice: Choice) => {
    setChosen(choice);
    onClose();
    void choice.does?.();
  };
  const onClosed = () => {
    setChosen(undefined);
    void chosen?.opens?.();
  };
  return { choose, onClosed };
}

type Props = {
  label: string;
  /** `undefined` closes the sheet. */
  entries: readonly MenuEntry[] | undefined;
  /** Buttons side by side, in place of rows. */
  isRow?: boolean;
  /** Only its entries close the sheet, not the back key or a tap beside it. */
  isFirm?: boolean;
  onClose: () => void;
};

/** A menu in a sheet that rises from the lower edge. */
export function MenuSheet({ label, entries, isRow = false, isFirm = false, onClose }: Props) {
  const { choose, onClosed } = useChoice(onClose);
  const { themeColor } = useEdition();
  return (
    <BottomSheet
      isVisible={entries !== undefined}
      label={label}
      onDismiss={isFirm ? undefined : onClose}
      onClosed={onClosed}
    >
      <View style={isRow ? styles.buttons : styles.rows}>
        {entries?.map((entry, place) => (
          <Pressable
            key={entry.label}
            role="button"
            onPress={() => choose(entry)}
            style={({ pressed }) => [
              isRow ? styles.button : styles.row,
              !isRow && place > 0 && styles.line,
              pressed && styles.pressed,
            ]}
          >
            {entry.icon && (
              <View style={isRow && [styles.circle, { backgroundColor: themeColor }]}>
                <Icon name={entry.icon} size={isRow ? 26 : 22} color={isRow ? color.white : color.muted} />
              </View>
            )}
            <Text style={isRow ? styles.name : [styles.text, !entry.icon && styles.alone]}>{entry.label}</Text>
          </Pressable>
        ))}
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  rows: { paddingBottom: space.s },
  row: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.l,
    marginHorizontal: space.l,
  },
  line: { borderTopWidth: StyleSheet.hairlineWidth, borderColor: color.line },
  pressed: { opacity: 0.5 },
  text: { ...type.body, flex: 1, color: color.text },
  alone: { textAlign: 'center' },
  buttons: { flexDirection: 'row', justifyContent: 'space-evenly', paddingTop: space.m, paddingBottom: space.xl },
  button: { minWidth: 72, alignItems: 'center', gap: space.s },
  circle: { width: 56, height: 56, borderRadius: 28, alignItems: 'center', justifyContent: 'center' },
  name: { ...type.label, fontWeight: '700', color: color.text },
});
