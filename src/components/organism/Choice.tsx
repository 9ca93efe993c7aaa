/*
 * Shows the label of the chosen option in a field, or in whatever `children` draws, and opens a
 * dialog with the options as radio rows. The only state kept here is whether the dialog is open;
 * the value belongs to the caller. A press on a row closes the dialog and reports that row's
 * value, while dismissing the dialog reports nothing. Each time the list's content gets a new
 * size, it scrolls to the chosen row and moves the focus there.
 */
import { type ComponentRef, type ReactNode, useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, useWindowDimensions, type View } from 'react-native';
import { useEdition } from '@/config/edition';
import { color, fieldFrame, space, type } from '@/config/theme';
import { Icon } from './Icon';
import { Overlay } from './Overlay';
import { Text } from './Text';

/**
 * Values have to be unique within a list: they are the rows' keys, and the chosen option is found
 * by its value.
 */
export type Option<Value> = { value: Value; label: string };

/** Options whose values are also their labels. */
export const sameLabels = <Name extends string>(names: readonly Name[]): Option<Name>[] =>
  names.map(value => ({ value, label: value }));

type Props<Value> = {
  /** The field's name for screen readers. */
  label: string;
  options: readonly Option<Value>[];
  value: Value;
  /**
   * Called for a press on any row, also the one that is chosen already.
   */
  onChoose: (value: Value) => void;
  /** Shown while none of the options is chosen. */
  placeholder?: string;
  /** Marks the field: something has to be chosen. */
  error?: boolean;
  /**
   * Acts on the built-in field only. A field drawn by `children` gets `open` as it is and has to
   * hold back by itself.
   */
  disabled?: boolean;
  /** Drawn in place of the field; it calls `open` to show the options. */
  children?: (chosen: string, open: () => void) => ReactNode;
};

/** The height of an option of one line. */
const ROW = 48;

/** A field whose value is picked from options in a dialog. */
export function Choice<Value extends string | number>(props: Props<Value>) {
  const { label, options, value, onChoose, placeholder = '', error = false, disabled, children } = props;
  const { themeColor } = useEdition();
  const [isOpen, setOpen] = useState(false);
  // A value that matches no option isn't an error: the placeholder stands in the field, and no row
  // is marked.
  const chosen = options.find(option => option.value === value)?.label ?? placeholder;
  const open = () => setOpen(true);
  // The list takes at most 0.6 of the window's height and scrolls beyond that: a window of 800
  // gives 480, which is ten rows of 48.
  const { height } = useWindowDimensions();
  const list = useRef<ComponentRef<typeof ScrollView>>(null);
  // Only the row whose value is chosen gets this ref. Without such a row it is empty, and the
  // focus stays where it is.
  const chosenRow = useRef<ComponentRef<typeof View>>(null);
  // Runs from `onContentSizeChange`, since the list can't scroll to a row before its content has
  // been laid out.
  const showChosen = () => {
    // Keeps two rows in sight above the chosen one: index 7 gives 5, so the list moves to 5 * 48 =
    // 240. Index 2 or less gives 0 or less, as does a value that isn't found (-1 - 2 = -3), and
    // the list stays at its top.
    const before = options.findIndex(option => option.value === value) - 2;
    if (before > 0) list.current?.scrollTo({ y: before * ROW, animated: false });
    // The keyboard's focus starts at the chosen option too.
    chosenRow.current?.focus();
  };
  return (
    <>
      {children ? (
        children(chosen, open)
      ) : (
        <Pressable
          role="button"
          aria-label={`${label}: ${chosen}`}
          aria-disabled={disabled}
          disabled={disabled}
          onPress={open}
          style={[styles.field, error && styles.wrong]}
        >
          <Text style={[styles.chosen, value === '' && styles.open]} numberOfLines={1}>
            {chosen}
          </Text>
          <Icon name="chevron-down" size={22} color={color.muted} />
        </Pressable>
      )}
      <Overlay isVisible={isOpen} onDismiss={() => setOpen(false)} label={label} style={styles.dialog}>
        <Text role="heading" style={styles.title}>
          {label}
        </Text>
        <ScrollView ref={list} onContentSizeChange={showChosen} style={{ maxHeight: 0.6 * height }}>
          {options.map(option => (
            <Pressable
              key={option.value}
              ref={option.value === value ? chosenRow : undefined}
              role="radio"
              aria-label={option.label}
              aria-checked={option.value === value}
              onPress={() => {
                setOpen(false);
                onChoose(option.value);
              }}
              style={({ pressed }) => [styles.option, pressed && styles.pressed]}
            >
              <Icon
                name={option.value === value ? 'radiobox-marked' : 'radiobox-blank'}
                color={option.value === value ? themeColor : color.faint}
              />
              <Text style={styles.text}>{option.label}</Text>
            </Pressable>
          ))}
        </ScrollView>
      </Overlay>
    </>
  );
}

/**
 * `option` has to keep `ROW` as its height, because the scrolling counts in it. Labels that wrap
 * make taller rows, and the position is then only approximate.
 */
const styles = StyleSheet.create({
  field: fieldFrame,
  wrong: { borderColor: color.danger },
  chosen: { ...type.body, flex: 1, color: color.text },
  open: { color: color.muted },
  dialog: { width: 340, paddingVertical: space.l },
  title: { ...type.heading, color: color.text, paddingHorizontal: space.l, paddingBottom: space.s },
  option: { minHeight: ROW, flexDirection: 'row', alignItems: 'center', gap: space.m, paddingHorizontal: space.l },
  pressed: { backgroundColor: color.ground },
  text: { ...type.body, flex: 1, color: color.text },
});
