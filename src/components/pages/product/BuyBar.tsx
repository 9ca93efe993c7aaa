import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '@/components/organism/Button';
import { Icon } from '@/components/organism/Icon';
import { useCartCount } from '@/components/organism/market/cart';
import { HeartButton } from '@/components/organism/market/HeartButton';
import { countText, type Half, halves } from '@/components/organism/market/halves';
import type { Product, ProductVariant } from '@/components/organism/market/product';
import { Text } from '@/components/organism/Text';
import { color, radius, space, type } from '@/config/theme';
import { openPage } from '@/navigation/go';
import { reportEvent } from '@/platform/analytics';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { useBuying } from './useBuying';
import { words } from './words';

type Props = { product: Product; variant?: ProductVariant; half: Half; reload: () => void };

/** Stands under the page, whatever of it is in sight. */
export function BuyBar({ product, variant, half, reload }: Props) {
  const t = useText('MarketPlaceHome');
  const w = useWords(words);
  const { bottom } = useSafeAreaInsets();
  const { press, busyWith } = useBuying({ product, variant, half }, reload);
  const { isSoldOut, original_price } = variant ?? product;
  const reportHeart = () => reportEvent('zazeziru_addto_favorites', { category: product.category });
  const obstacle = isSoldOut ? 'Sold Out' : original_price === undefined && w('noPrice');
  return (
    <View style={[styles.bar, { paddingBottom: bottom + space.s }]}>
      <HeartButton product={product} productsFrom={half} onAdd={reportHeart} />
      <Basket half={half} />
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

/** An empty basket has nothing to show, so it doesn't open. */
function Basket({ half }: { half: Half }) {
  const w = useWords(words);
  const count = countText(useCartCount(half), 9);
  return (
    <Pressable
      role="button"
      aria-label={count ? w('basketWith', { count }) : w('basket')}
      aria-disabled={!count}
      disabled={!count}
      onPress={() => openPage('MyBasket', { from: half })}
      style={styles.basket}
    >
      <Icon name={halves[half].basket.empty} />
      {count !== '' && <Text style={styles.count}>{count}</Text>}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.xs,
    paddingTop: space.s,
    paddingHorizontal: space.s,
    borderTopWidth: 1,
    borderColor: color.line,
    backgroundColor: color.surface,
  },
  /** As high as the other one, however long its text is. */
  button: { flex: 1, alignSelf: 'stretch', paddingHorizontal: space.s },
  obstacle: { ...type.heading, flex: 1, lineHeight: 48, color: color.danger, textAlign: 'center' },
  basket: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  count: {
    ...type.small,
    position: 'absolute',
    top: 2,
    right: 0,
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
