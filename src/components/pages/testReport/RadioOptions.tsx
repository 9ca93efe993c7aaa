/*
 * Draws a group of radio buttons, either as a column or as a row of cards that scrolls sideways.
 * It keeps no choice of its own: the caller passes `value`, gets the pressed value through
 * `onChoose`, and must pass it back for the mark to move.
 */
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import type { Option } from '@/components/organism/Choice';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';

type Props<Value> = {
  /** The name of the choice, for screen readers. */
  label: string;
  /**
   * Each `value` must be unique, since it is also the React key.
   */
  options: readonly Option<Value>[];
  value?: Value;
  onChoose: (value: Value) => void;
  /** Shows scrolling cards side by side, in place of buttons one below the other. */
  areCards?: boolean;
};

/** A choice of one from a few options, all in view. */
export function RadioOptions<Value extends string>({
  label,
  options,
  value,
  onChoose,
  areCards = false,
}: Props<Value>) {
  const { themeColor } = useEdition();
  const all = options.map(option => {
    // With `value` undefined, or not among the options, no button is marked. Pressing the chosen
    // one calls `onChoose` again and doesn't clear it.
    const isChosen = option.value === value;
    return (
      <Pressable
        key={option.value}
        role="radio"
        aria-label={option.label}
        aria-checked={isChosen}
        onPress={() => onChoose(option.value)}
        style={[
          styles.option,
          areCards && styles.card,
          isChosen && { backgroundColor: themeColor, borderColor: themeColor },
        ]}
      >
        <Text style={[styles.text, isChosen && styles.chosen]}>{option.label}</Text>
      </Pressable>
    );
  });
  return (
    <View role="radiogroup" aria-label={label}>
      {areCards ? (
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.cards}>
          {all}
        </ScrollView>
      ) : (
        <View style={styles.column}>{all}</View>
      )}
    </View>
  );
}

/**
 * Later styles win: a card's `minHeight` of 110 replaces the 52 of `option`, and the chosen
 * colours replace its border and background.
 */
const styles = StyleSheet.create({
  column: { gap: space.m },
  cards: { gap: space.m },
  option: {
    minHeight: 52,
    justifyContent: 'center',
    padding: space.m,
    borderWidth: 1,
    borderColor: color.line,
    borderRadius: radius.m,
    backgroundColor: color.surface,
  },
  card: { width: 148, minHeight: 110 },
  text: { ...type.body, color: color.text, textAlign: 'center' },
  chosen: { color: color.white },
});
