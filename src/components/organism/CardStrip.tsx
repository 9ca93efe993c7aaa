/*
 * Draws a row of small cards that scrolls sideways, with an optional heading above it. The
 * component keeps no state: a press hands the whole card back through `onPress`, and the caller
 * finds the record behind it in the card's `item`, which isn't read here. The order of caption and
 * picture is a matter of styles alone, so both layouts share the same elements.
 */
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { color, reach, space, type } from '@/config/theme';
import { Icon } from './Icon';
import { Picture } from './Picture';
import { Text } from './Text';

/** A text with its picture, and the record that both are from. */
export type Card = { text: string; picture: string; item: Record<string, unknown> };

/**
 * `more` shows only together with `title`, because its link lies inside the heading's row.
 */
type Props = {
  /** Left out where the page has a heading of its own. */
  title?: string;
  /**
   * A card with an empty `picture` gets a plain box of the same size, so that the cards stay
   * alike. Texts are cut after two lines, but screen readers get the full text from the label.
   */
  cards: readonly Card[];
  onPress: (card: Card) => void;
  /** Leads to the whole list. */
  more?: { label: string; hasArrow?: boolean; onPress: () => void };
  /** In place of the usual black. */
  ink?: string;
  /** The pictures stand over their texts. */
  pictureFirst?: boolean;
};

/** Small cards side by side, under a heading. Without cards there is no heading either. */
export function CardStrip({ title, cards, onPress, more, ink = color.text, pictureFirst = false }: Props) {
  // With no cards the link in `more` goes too, not only the heading.
  if (cards.length === 0) return null;
  // The card doesn't clip its contents, so the picture has to round its own outer corners: the top
  // ones when it stands first, the bottom ones when it lies under the caption. The plain box for a
  // missing picture uses the same style.
  const pictureStyle = [styles.picture, pictureFirst ? styles.above : styles.below];
  return (
    <View style={styles.section}>
      {title && (
        <View style={styles.heading}>
          <Text role="heading" style={[styles.title, { color: ink }]}>
            {title}
          </Text>
          {more && (
            <Pressable role="button" onPress={more.onPress} style={styles.link}>
              <Text style={styles.more}>{more.label}</Text>
              {more.hasArrow && <Icon name="chevron-right" size={20} color={color.muted} />}
            </Pressable>
          )}
        </View>
      )}
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.cards}>
        {cards.map((card, index) => (
          <Pressable
            // biome-ignore lint/suspicious/noArrayIndexKey: the list is always replaced as a whole
            key={index}
            role="button"
            aria-label={card.text}
            onPress={() => onPress(card)}
            style={({ pressed }) => [styles.card, pictureFirst && styles.upsideDown, pressed && styles.pressed]}
          >
            <View style={styles.caption}>
              <Text numberOfLines={2} style={styles.text}>
                {card.text}
              </Text>
            </View>
            {card.picture ? (
              <Picture source={card.picture} style={pictureStyle} contentFit="cover" alt="" />
            ) : (
              <View style={[pictureStyle, styles.empty]} />
            )}
          </Pressable>
        ))}
      </ScrollView>
    </View>
  );
}

/**
 * The caption has a fixed height and the picture takes what is left of the card: 160 less 40 for
 * the caption and 1 for the two borders makes 119. Two lines of 14 fit into the caption's 40. The
 * radius of 8 in `above` and `below` has to match the card's.
 */
const styles = StyleSheet.create({
  section: { gap: space.s },
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: space.m,
  },
  title: { ...type.heading },
  link: { flexDirection: 'row', alignItems: 'center', ...reach(12) },
  more: { ...type.label, color: color.muted },
  cards: { paddingLeft: 10, paddingRight: 7, paddingBottom: 6, gap: 10 },
  card: {
    width: 150,
    height: 160,
    borderRadius: 8,
    borderWidth: 0.5,
    borderColor: color.line,
    backgroundColor: color.surface,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.12)',
  },
  upsideDown: { flexDirection: 'column-reverse' },
  pressed: { opacity: 0.65 },
  caption: { height: 40, paddingHorizontal: 6, justifyContent: 'center' },
  text: { ...type.small, lineHeight: 14, color: '#16325c' },
  picture: { width: '100%', flex: 1 },
  above: { borderTopLeftRadius: 8, borderTopRightRadius: 8 },
  below: { borderBottomLeftRadius: 8, borderBottomRightRadius: 8 },
  empty: { backgroundColor: color.ground },
});
