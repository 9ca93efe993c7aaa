/*
 * Offers a product's variants as a row of chips that scrolls sideways and acts as a radio group
 * for screen readers. It keeps no choice of its own: a press reports the variant's id, and the
 * mark moves when the parent passes that id back as `chosen`.
 */
import { Pressable, ScrollView, StyleSheet } from 'react-native';
import type { ProductVariant } from '@/components/organism/market/product';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';

type Props = {
  label: string;
  variants: readonly ProductVariant[];
  chosen?: string;
  onChoose: (id: string) => void;
};

export function VariantChips({ label, variants, chosen, onChoose }: Props) {
  const { themeColor } = useEdition();
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      role="radiogroup"
      aria-label={label}
      style={styles.row}
      contentContainerStyle={styles.chips}
    >
      {variants.map(({ _id, size, color: tone }) => {
        // While `chosen` is undefined, no chip is marked.
        const isChosen = _id === chosen;
        // Size "M" with colour "red" shows both, a colour alone shows just itself, and a variant
        // with neither shows "Original".
        return (
          <Pressable
            key={_id}
            role="radio"
            aria-checked={isChosen}
            onPress={() => onChoose(_id)}
            style={[styles.chip, isChosen && { borderColor: themeColor }]}
          >
            {(size || !tone) && <Text style={styles.text}>{size || 'Original'}</Text>}
            {tone && <Text style={[styles.text, styles.tone]}>{tone}</Text>}
          </Pressable>
        );
      })}
    </ScrollView>
  );
}

/**
 * The row's negative margin undoes the padding of the details around it, and the same padding
 * inside lines the first chip up with the texts. The border is there before the choice too, so a
 * chosen chip changes colour but not size.
 */
const styles = StyleSheet.create({
  /** The row goes on to the edges of the screen. */
  row: { marginHorizontal: -space.l },
  chips: { gap: space.s, paddingHorizontal: space.l },
  chip: {
    minWidth: 56,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: space.m,
    paddingVertical: space.xs,
    borderWidth: 2,
    borderColor: color.line,
    borderRadius: radius.s,
  },
  text: { ...type.label, color: color.text },
  tone: { textTransform: 'capitalize' },
});
