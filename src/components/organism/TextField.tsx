/*
 * Wraps the platform's text input in a frame with a label above and one line of text below. The
 * typed text stays with the caller, whose other input props are passed through; only the focus is
 * state here, and it serves to colour the frame. `error` drives the frame, the icon and the line
 * below.
 */
import { type ComponentRef, type ReactNode, type Ref, useState } from 'react';
import { StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { useEdition } from '@/config/edition';
import { color, fieldFrame, growsWithText, noOutline, space, type } from '@/config/theme';
import { FieldLabel } from './FieldLabel';
import { Icon } from './Icon';
import { Text } from './Text';

type Props = Omit<TextInputProps, 'style'> & {
  label: string;
  isRequired?: boolean;
  /** The error, shown under the field; `true` only marks the field. */
  error?: string | boolean;
  /**
   * Gives way to an error text, but stays on show while `error` is just `true`.
   */
  hint?: string;
  left?: ReactNode;
  /**
   * Takes the place of the error icon, also while there is an error.
   */
  right?: ReactNode;
  ref?: Ref<ComponentRef<typeof TextInput>>;
};

/** A text field with its name above it and its error below it. */
export function TextField({ label, isRequired, error, hint, left, right, ref, onFocus, onBlur, ...input }: Props) {
  const { themeColor } = useEdition();
  const [focused, setFocused] = useState(false);
  // With `true` this is empty, so the frame turns red and no error text is shown.
  const wrong = typeof error === 'string' ? error : '';
  // An error outranks the focus: a wrong field stays red while the user types in it.
  const line = error ? color.danger : focused ? themeColor : color.line;
  return (
    <View style={styles.field}>
      <FieldLabel label={label} isRequired={isRequired} />
      <View style={[styles.box, { borderColor: line }, input.editable === false && styles.still]}>
        {left}
        <TextInput
          {...input}
          ref={ref}
          aria-label={label}
          placeholderTextColor={color.muted}
          onFocus={event => {
            // `onFocus` and `onBlur` are taken out of `input`, so the caller's handlers have to be
            // called here to run at all.
            setFocused(true);
            onFocus?.(event);
          }}
          onBlur={event => {
            setFocused(false);
            onBlur?.(event);
          }}
          style={[styles.input, input.multiline && styles.tall]}
        />
        {right ?? (error ? <Icon name="alert-circle-outline" size={20} color={color.danger} /> : null)}
      </View>
      {wrong || hint ? (
        <Text aria-live="polite" style={[styles.note, wrong !== '' && { color: color.danger }]}>
          {wrong || hint}
        </Text>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  field: { gap: space.xs },
  box: { ...fieldFrame, gap: space.s },
  still: { backgroundColor: color.ground },
  input: {
    ...type.body,
    flex: 1,
    minWidth: 0,
    minHeight: 46,
    padding: 0,
    color: color.text,
    ...noOutline,
  },
  tall: { minHeight: 110, paddingVertical: space.m, textAlignVertical: 'top', ...growsWithText },
  note: { ...type.label, color: color.muted },
});
