import type { ComponentRef, Ref } from 'react';
import { StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { color, noOutline, space, type } from '@/config/theme';
import { Text } from './Text';

export type Field = ComponentRef<typeof TextInput>;

type Props = Omit<TextInputProps, 'style' | 'multiline'> & {
  value: string;
  placeholder: string;
  /** What is longer scrolls. */
  lines: number;
  ref?: Ref<Field>;
};

const PADDING = 10;

/** Where messages are written: it grows with its text, and fills the frame that it stands in. */
export const GrowingField = ({ value, placeholder, lines, ...input }: Props) => (
  <View style={styles.space}>
    {/* The field is as high as its text: a browser's own one isn't. */}
    <Text style={[styles.words, styles.measure, { maxHeight: lines * type.body.lineHeight + 2 * PADDING }]} aria-hidden>
      {`${value} `}
    </Text>
    <TextInput
      {...input}
      value={value}
      multiline
      placeholder={placeholder}
      aria-label={placeholder}
      placeholderTextColor={color.muted}
      style={[styles.words, styles.input]}
    />
  </View>
);

const styles = StyleSheet.create({
  space: { flex: 1 },
  words: { ...type.body, paddingVertical: PADDING, paddingLeft: space.l, paddingRight: space.xs, color: color.text },
  measure: { minHeight: 42, opacity: 0 },
  input: { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0, ...noOutline },
});
