import type { ComponentRef, Ref } from 'react';
import { StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { color, noOutline, space, type } from '@/config/theme';
import { Text } from './Text';

type Props = Omit<TextInputProps, 'value' | 'style' | 'multiline'> & {
  value: string;
  placeholder: string;
  /** Longer texts scroll. */
  lines: number;
  ref?: Ref<ComponentRef<typeof TextInput>>;
};

const PADDING = 10;

/** A round box for a message, which is as high as its text: a browser's own field isn't. */
export const GrowingField = ({ value, placeholder, lines, ...input }: Props) => (
  <View style={styles.box}>
    <Text style={[styles.words, styles.measure, { maxHeight: lines * type.body.lineHeight + 2 * PADDING }]} aria-hidden>
      {`${value} `}
    </Text>
    <TextInput
      {...input}
      value={value}
      multiline
      placeholder={placeholder}
      aria-label={placeholder}
      placeholderTextColor={color.faint}
      style={[styles.words, styles.input]}
    />
  </View>
);

const styles = StyleSheet.create({
  box: {
    flex: 1,
    borderRadius: 22,
    overflow: 'hidden',
    backgroundColor: color.surface,
    borderWidth: 1,
    borderColor: color.line,
  },
  words: { ...type.body, paddingVertical: PADDING, paddingHorizontal: space.l, color: color.text },
  measure: { minHeight: 42, opacity: 0 },
  input: { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0, ...noOutline },
});
