/*
 * Covers the photo with a dark layer on which the user types a text in the chosen ink. The text
 * lives here until the button hands it over, whereas the ink belongs to the caller: `InkRow`
 * reports a choice through `onInk`, and the new colour comes back as a prop.
 */
import { useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { color, noOutline, space } from '@/config/theme';
import { AboveKeyboard } from '@/platform/keyboard';
import { useWords } from '@/translations/words';
import type { Ink } from './edits';
import { InkRow } from './InkRow';
import { words } from './words';

/**
 * `onDone` gets the text without spaces or line breaks at its ends. It can be empty, since the
 * button works before anything is typed, so the caller has to handle that.
 */
type Props = { ink: Ink; onInk: (ink: Ink) => void; onDone: (text: string) => void };

/** Takes the text that is to stand on the photo. */
export function TextEntry({ ink, onInk, onDone }: Props) {
  const w = useWords(words);
  const [text, setText] = useState('');
  return (
    <AboveKeyboard style={styles.cover}>
      <Button
        title={w('done')}
        look="text"
        tint={color.white}
        onPress={() => onDone(text.trim())}
        style={styles.done}
      />
      <View style={styles.middle}>
        <TextInput
          autoFocus
          multiline
          aria-label={w('yourText')}
          placeholder={w('yourText')}
          placeholderTextColor="rgba(255, 255, 255, 0.6)"
          value={text}
          onChangeText={setText}
          maxLength={200}
          style={[styles.input, { color: ink }]}
        />
      </View>
      <InkRow ink={ink} onChoose={onInk} />
    </AboveKeyboard>
  );
}

/**
 * The cover fills its parent, and its see-through background leaves the photo visible behind the
 * text.
 */
const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, paddingVertical: space.l, backgroundColor: 'rgba(40, 40, 40, 0.85)' },
  done: { alignSelf: 'flex-end' },
  middle: { flex: 1, justifyContent: 'center', padding: space.l },
  input: { fontSize: 32, lineHeight: 42, fontWeight: 'bold', textAlign: 'center', minHeight: 90, ...noOutline },
});
