/*
 * Lays out nine places in rows of three: the numbers 1 to 6, two gaps, and the choice for more
 * than six in the last corner. A press hands the place's `people` to `onChoose`, and `undefined`
 * stands for more than six. The grid keeps no state, so the caller has to remember the choice.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { inRows } from '@/components/organism/inRows';
import { Text } from '@/components/organism/Text';
import { color, radius, space, type } from '@/config/theme';

/**
 * A place without `people` is the one for more than six. The same absence makes its first line a
 * small word and not a large number.
 */
type Place = { lines: [string, string]; people?: number };

/**
 * Turns 3 into the lines '3' and 'orang' with `people: 3`. The first line also serves as the key,
 * so it must differ between the places of a row.
 */
const upToSix: Place[] = [1, 2, 3, 4, 5, 6].map(people => ({ lines: [String(people), 'orang'], people }));
/** Two places of the grid stay empty. */
const places = [...upToSix, undefined, undefined, { lines: ['Lebih', 'dari 6'] } satisfies Place];

/** Chooses the number of people for whom the price is paid. For more than six, the user types the sum. */
export const PeopleGrid = ({ onChoose }: { onChoose: (people?: number) => void }) => (
  <View style={styles.grid}>
    {inRows(places, 3).map(row => (
      <View key={row.map(place => place?.lines[0]).join()} style={styles.row}>
        {row.map((place, index) =>
          place ? (
            <Pressable
              key={place.lines[0]}
              role="button"
              aria-label={place.lines.join(' ')}
              onPress={() => onChoose(place.people)}
              style={({ pressed }) => [styles.place, styles.button, pressed && styles.pressed]}
            >
              <Text style={place.people ? styles.number : styles.word}>{place.lines[0]}</Text>
              <Text style={styles.word}>{place.lines[1]}</Text>
            </Pressable>
          ) : (
            // biome-ignore lint/suspicious/noArrayIndexKey: an empty place is nothing but its place
            <View key={index} style={styles.place} />
          ),
        )}
      </View>
    ))}
  </View>
);

/**
 * `place` is used for the gaps too. With `flex: 1` on all three places of a row, the last choice
 * stays in the third column and doesn't stretch across the row.
 */
const styles = StyleSheet.create({
  grid: { gap: space.s },
  row: { flexDirection: 'row', gap: space.s },
  place: { flex: 1, minHeight: 76 },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: color.line,
    borderRadius: radius.m,
  },
  pressed: { backgroundColor: color.ground },
  number: { ...type.title, color: color.text },
  word: { ...type.label, color: color.text },
});
