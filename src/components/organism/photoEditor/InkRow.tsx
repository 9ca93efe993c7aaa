import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { color, space } from '@/config/theme';
import { useWords } from '@/translations/words';
import { type Ink, inks } from './edits';
import { words } from './words';

type Props = { ink: Ink; onChoose: (ink: Ink) => void };

/** The colours to draw and write with. */
export function InkRow({ ink, onChoose }: Props) {
  const w = useWords(words);
  return (
    <ScrollView
      horizontal
      role="radiogroup"
      keyboardShouldPersistTaps="handled"
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={styles.row}
    >
      {inks.map(({ name, color: each }) => (
        <Pressable
          key={name}
          role="radio"
          aria-label={w(name)}
          aria-checked={each === ink}
          onPress={() => onChoose(each)}
          hitSlop={{ top: 8, bottom: 8 }}
          style={[styles.ring, each === ink && styles.chosen]}
        >
          <View style={[styles.ink, { backgroundColor: each }]} />
        </Pressable>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0 },
  row: { gap: space.s, paddingHorizontal: space.l, alignItems: 'center' },
  ring: { padding: 3, borderWidth: 2, borderColor: 'transparent', borderRadius: 18 },
  chosen: { borderColor: color.white },
  ink: { width: 24, height: 24, borderRadius: 12, borderWidth: 1, borderColor: 'rgba(255, 255, 255, 0.6)' },
});
