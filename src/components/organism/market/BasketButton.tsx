/*
 * Draws a basket icon with a badge for one half of the market, and opens that half's basket page
 * when pressed. The count text decides everything else: whether the button is enabled, which icon
 * it shows, what a screen reader says and whether there is a badge. The component holds no state
 * of its own; the count comes from the cart through a hook.
 */
import { Pressable, StyleSheet } from 'react-native';
import { color, radius, space, type } from '@/config/theme';
import { openPage } from '@/navigation/go';
import { useWords } from '@/translations/words';
import { Icon, type IconName } from '../Icon';
import { Text } from '../Text';
import { useCartCount } from './cart';
import { countText, type Half, halves } from './halves';
import { words } from './words';

type Props = {
  half: Half;
  /** The highest number that it shows. */
  most?: 9 | 99;
  /**
   * One icon for each state of the basket. Left out, the icons are those of the given half.
   */
  icons?: Record<'empty' | 'filled', IconName>;
  /** White and round, for coloured grounds. */
  isRound?: boolean;
};

/** Leads to a basket, and tells how many items it has. An empty one has nothing to show, so it doesn't open. */
export function BasketButton({ half, most = 9, icons = halves[half].basket, isRound }: Props) {
  const w = useWords(words);
  // A text, not a number: an empty one stands for an empty basket. The badge below compares it
  // with '' because `count && …` would leave a bare string in the button, and React Native draws
  // strings only inside a Text.
  const count = countText(useCartCount(half), most);
  return (
    <Pressable
      role="button"
      aria-label={count ? w('basketWith', { count }) : w('basket')}
      aria-disabled={!count}
      disabled={!count}
      onPress={() => openPage('MyBasket', { from: half })}
      style={({ pressed }) => [styles.button, isRound && styles.round, pressed && styles.pressed]}
    >
      <Icon name={icons[count ? 'filled' : 'empty']} size={22} />
      {count !== '' && <Text style={styles.count}>{count}</Text>}
    </Pressable>
  );
}

/**
 * The badge lies over the button's corner, so a longer count doesn't push the icon aside.
 */
const styles = StyleSheet.create({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  round: {
    borderRadius: radius.round,
    backgroundColor: color.surface,
    boxShadow: '0 1px 5px rgba(0, 0, 0, 0.2)',
  },
  pressed: { opacity: 0.7 },
  count: {
    ...type.small,
    position: 'absolute',
    top: -2,
    right: -2,
    minWidth: 18,
    overflow: 'hidden',
    paddingHorizontal: space.xs,
    paddingVertical: 1,
    borderRadius: radius.round,
    fontWeight: '700',
    color: color.white,
    textAlign: 'center',
    backgroundColor: color.danger,
  },
});
