/*
 * Shows the heart, the basket and the two ways to buy, or a text in place of both buttons when the
 * goods can't be bought. Stock and price come from the chosen variant, or from the product if
 * there is none. A press goes to useBuying, which does the work and reports which button is busy.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { BasketButton } from '@/components/organism/market/BasketButton';
import { HeartButton } from '@/components/organism/market/HeartButton';
import { type Half, halves } from '@/components/organism/market/halves';
import type { Product, ProductVariant } from '@/components/organism/market/product';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';
import { reportEvent } from '@/platform/analytics';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { useBuying } from './useBuying';
import { words } from './words';

/**
 * Without a variant, the product itself is bought. useBuying calls `reload` after an attempt that
 * didn't put the goods into the cart.
 */
type Props = { product: Product; variant?: ProductVariant; half: Half; reload: () => void };

/** The bar with the buttons to buy. It stays in sight below the page. */
export function BuyBar({ product, variant, half, reload }: Props) {
  const t = useText('MarketPlaceHome');
  const w = useWords(words);
  // `busyWith` holds the names given to `press`, so each button shows its own work: "add" doesn't
  // make "buy" look busy.
  const { press, busyWith } = useBuying({ product, variant, half }, reload);
  // Both values are taken from the same source. A sold-out variant blocks buying even if the
  // product itself isn't marked as sold out.
  const { isSoldOut, original_price } = variant ?? product;
  const reportHeart = () => reportEvent('zazeziru_addto_favorites', { category: product.category });
  // Sold out goes before a missing price. A price of 0 is no obstacle, since only undefined counts
  // as missing; with nothing in the way this is false and the buttons appear.
  const obstacle = isSoldOut ? 'Sold Out' : original_price === undefined && w('noPrice');
  return (
    <View style={styles.bar}>
      <HeartButton product={product} productsFrom={half} onAdd={reportHeart} />
      <BasketButton half={half} />
      {obstacle ? (
        <Text style={styles.obstacle}>{obstacle}</Text>
      ) : (
        <>
          <Button
            title={t(halves[half].add)}
            busy={busyWith.includes('add')}
            onPress={() => press('add')}
            style={styles.button}
          />
          <Button
            title={t('buyNow')}
            busy={busyWith.includes('buy')}
            onPress={() => press('buy')}
            tint={color.danger}
            style={styles.button}
          />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.xs,
    padding: space.s,
    borderTopWidth: 1,
    borderColor: color.line,
    backgroundColor: color.surface,
  },
  /** Both buttons have the same height, however long their texts are. */
  button: { flex: 1, alignSelf: 'stretch', paddingHorizontal: space.s },
  obstacle: { ...type.heading, flex: 1, lineHeight: 48, color: color.danger, textAlign: 'center' },
});
