/*
 * Draws options as round chips that wrap over several rows. The choice itself lives with the
 * caller: `chosen` comes in, a tap goes out through `onPress`, and nothing is remembered here.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';

type Props = {
  label: string;
  options: readonly { value: string; label: string }[];
  /**
   * One value at most is expected unless `isMany` is set, but that isn't enforced here: every
   * listed value is drawn as chosen.
   */
  chosen: readonly string[];
  /** Whether several can be chosen. */
  isMany?: boolean;
  /**
   * Also called for a chip that is already chosen, so the caller decides whether a second tap
   * clears it.
   */
  onPress: (value: string) => void;
};

/** Options side by side, all in view. */
export function Chips({ label, options, chosen, isMany = false, onPress }: Props) {
  const { themeColor } = useEdition();
  return (
    <View role={isMany ? 'group' : 'radiogroup'} aria-label={label} style={styles.chips}>
      {options.map(({ value, label: said }) => {
        const isOn = chosen.includes(value);
        return (
          <Pressable
            key={value}
            role={isMany ? 'checkbox' : 'radio'}
            aria-checked={isOn}
            onPress={() => onPress(value)}
            hitSlop={4}
            style={[styles.chip, isOn && { backgroundColor: themeColor }]}
          >
            <Text style={[styles.text, isOn && styles.chosen]}>{said}</Text>
          </Pressable>
        );
      })}
    </View>
  );
}

/**
 * A chip is at least 36 high, and its `hitSlop` adds 4 above and below, so it takes taps over 44.
 */
const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s },
  chip: {
    minHeight: 36,
    justifyContent: 'center',
    borderRadius: 18,
    paddingHorizontal: space.l,
    backgroundColor: color.line,
  },
  text: { ...type.body, color: color.text },
  chosen: { color: color.white },
});
