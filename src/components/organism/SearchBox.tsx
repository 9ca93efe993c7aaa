/*
 * Draws a search field with a centred icon and name lying over it, which fade out on focus and
 * come back on blur if nothing was typed. The input keeps its own text; only whether it is empty
 * is held here, for the blur to look at. Each change is also passed on to the caller, without any
 * delay.
 */
import { useState } from 'react';
import { Animated, StyleSheet, TextInput, View } from 'react-native';
import { color, noOutline, radius, type } from '@/config/theme';
import { hasNativeDriver } from '@/platform/os';
import { Icon } from './Icon';
import { Text } from './Text';

type Props = {
  /** Called with the whole text after each change. */
  onTextChanged: (text: string) => void;
  /** Shown while the box is empty. */
  searchText?: string;
  /** The text that the box opens with. */
  start?: string;
};

/** A search field. Its name is shown while it is empty. */
export function SearchBox({ onTextChanged, searchText, start = '' }: Props) {
  // An empty `searchText` also gives 'Search', so the field always has a name for screen readers.
  const label = searchText || 'Search';
  // Held from the first render, as the input only takes a default: a later `start` doesn't change
  // the text.
  const [first] = useState(start);
  const [isEmpty, setEmpty] = useState(first === '');
  // Made once and kept, so that renders don't restart a fade. With a starting text it begins at 0,
  // or the name would cover that text.
  const [opacity] = useState(() => new Animated.Value(isEmpty ? 1 : 0));
  const fade = (toValue: number) =>
    Animated.timing(opacity, { toValue, duration: 200, useNativeDriver: hasNativeDriver }).start();
  return (
    <View style={styles.box}>
      <Animated.View pointerEvents="none" aria-hidden style={[styles.label, { opacity }]}>
        <Icon name="magnify" size={18} color={color.muted} />
        <Text style={styles.labelText}>{label}</Text>
      </Animated.View>
      <TextInput
        aria-label={label}
        defaultValue={first}
        autoCorrect={false}
        returnKeyType="search"
        clearButtonMode="while-editing"
        onChangeText={text => {
          // Without this the blur would bring the name back over typed text.
          setEmpty(text === '');
          onTextChanged(text);
        }}
        onFocus={() => fade(0)}
        onBlur={() => isEmpty && fade(1)}
        style={styles.field}
      />
    </View>
  );
}

/**
 * `label` fills the box to centre its content, and ignores touches so that a tap reaches the
 * field.
 */
const styles = StyleSheet.create({
  box: { height: 40, margin: 15, borderRadius: radius.s, backgroundColor: 'rgba(0, 0, 0, 0.08)' },
  label: {
    ...StyleSheet.absoluteFill,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
  },
  labelText: { ...type.body, color: color.muted },
  field: { ...type.body, ...noOutline, flex: 1, paddingHorizontal: 12, color: color.text },
});
