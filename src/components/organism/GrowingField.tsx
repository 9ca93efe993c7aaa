import type { ComponentRef, Ref } from 'react';
import { StyleSheet, TextInput, type TextInputProps } from 'react-native';
import { color, growsWithText, noOutline, space, type } from '@/config/theme';

export type Field = ComponentRef<typeof TextInput>;

type Props = Omit<TextInputProps, 'style' | 'multiline'> & {
  placeholder: string;
  /** The field grows to this many lines; longer text scrolls. */
  lines: number;
  ref?: Ref<Field>;
};

const PADDING = 10;

/** The field for writing messages: it grows with its text, and is as wide as its row allows. */
export const GrowingField = ({ placeholder, lines, ...input }: Props) => (
  <TextInput
    {...input}
    multiline
    placeholder={placeholder}
    aria-label={placeholder}
    placeholderTextColor={color.muted}
    style={[styles.input, { maxHeight: lines * type.body.lineHeight + 2 * PADDING }]}
  />
);

const styles = StyleSheet.create({
  input: {
    ...type.body,
    ...growsWithText,
    ...noOutline,
    flex: 1,
    minWidth: 0,
    minHeight: 42,
    paddingVertical: PADDING,
    paddingLeft: space.l,
    paddingRight: space.xs,
    color: color.text,
  },
});
