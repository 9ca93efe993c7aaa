/*
 * Draws a search field as a rounded frame with an icon and a text input. The text lives with the
 * caller, which passes `value` and `onChangeText` through to the input, and the placeholder also
 * serves as the name for screen readers.
 */
import { StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { color, noOutline, radius, space, type } from '@/config/theme';
import { Icon } from './Icon';

type Props = Pick<TextInputProps, 'value' | 'onChangeText' | 'onFocus' | 'autoFocus'> & { placeholder: string };

/** A field to search with, above the list that it searches. */
export const InputSearchRounded = ({ placeholder, ...input }: Props) => (
  <View style={searchFrame}>
    <Icon name="magnify" size={20} color={color.muted} />
    <TextInput
      {...input}
      placeholder={placeholder}
      aria-label={placeholder}
      placeholderTextColor={color.muted}
      autoCorrect={false}
      autoCapitalize="none"
      returnKeyType="search"
      style={styles.input}
    />
  </View>
);

/**
 * Exported so that other parts can take on the same frame. `as const` keeps values such as 'row'
 * as literal types, which a style needs.
 */
export const searchFrame = {
  height: 44,
  flexDirection: 'row',
  alignItems: 'center',
  gap: space.s,
  marginHorizontal: space.l,
  marginVertical: space.s,
  paddingHorizontal: space.m,
  borderRadius: radius.round,
  backgroundColor: 'rgba(0, 0, 0, 0.05)',
} as const;

/**
 * `minWidth: 0` lets the input shrink within the row, as browsers give it a width of its own.
 */
const styles = StyleSheet.create({
  input: { ...type.body, ...noOutline, flex: 1, minWidth: 0, height: '100%', padding: 0, color: color.text },
});
