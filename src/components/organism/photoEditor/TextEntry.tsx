/*
 * Lets the user type a text in the chosen ink colour. The typed text is kept here, while the ink
 * belongs to the parent: a tap in the ink row goes out through onInk, and the new colour comes
 * back as the ink prop. Both ways out end in onDone, the button with the trimmed text and a
 * dismissal with an empty one, so a text of only spaces counts as cancelled.
 */
import { useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { color, noOutline, space } from '@/config/theme';
import { Dialog } from '@/platform/dialog';
import { AboveKeyboard } from '@/platform/keyboard';
import { useWindowInsets } from '@/platform/systemBars';
import { useWords } from '@/translations/words';
import { Button } from '../Button';
import type { Ink } from './edits';
import { InkRow } from './InkRow';
import { words } from './words';

type Props = {
  ink: Ink;
  onInk: (ink: Ink) => void;
  /** Called with an empty text if the user has cancelled. */
  onDone: (text: string) => void;
};

/** The field for a text that is put on the photo. */
export function TextEntry({ ink, onInk, onDone }: Props) {
  const w = useWords(words);
  // The insets are added to the padding and not to the cover, so the dark background still reaches
  // under the system bars.
  const { top, bottom } = useWindowInsets();
  // Lasts only as long as this component is mounted; a parent that keeps it mounted also keeps the
  // earlier text.
  const [text, setText] = useState('');
  return (
    <Dialog isVisible label={w('yourText')} onDismiss={() => onDone('')}>
      <AboveKeyboard style={styles.cover}>
        <View style={[styles.whole, { paddingTop: space.l + top, paddingBottom: space.l + bottom }]}>
          <Button
            title={w('addText')}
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
        </View>
      </AboveKeyboard>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  cover: { flex: 1, backgroundColor: 'rgba(17, 17, 17, 0.93)' },
  whole: { flex: 1 },
  done: { alignSelf: 'flex-end' },
  middle: { flex: 1, justifyContent: 'center', padding: space.l },
  input: { fontSize: 32, lineHeight: 42, fontWeight: 'bold', textAlign: 'center', minHeight: 90, ...noOutline },
});
