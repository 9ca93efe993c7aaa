/*
 * Loads a product through useProduct and lays out its media, price and details in a scrolling
 * page, with the buying bar fixed below. Until there is a product, it shows either the waiting
 * sign or a failure with a way to try again. The choice of a variant lives in useProduct: a chip
 * in the details reports an id through `choose`, and the new variant flows back to the price, the
 * details and the buying bar. A second bar floats over the photos and turns solid once they have
 * scrolled away.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Waiting } from '@/components/Layout/Waiting';
import { IconButton } from '@/components/organism/IconButton';
import { LoadFailure } from '@/components/organism/LoadFailure';
import { isHalf } from '@/components/organism/market/halves';
import { priceOf } from '@/components/organism/market/price';
import { Text } from '@/components/organism/Text';
import { useWayBack } from '@/components/organism/useWayBack';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { useText } from '@/translations/useText';
import { BuyBar } from './BuyBar';
import { PriceBar } from './PriceBar';
import { ProductDetails } from './ProductDetails';
import { ProductMedia } from './ProductMedia';
import { useProduct } from './useProduct';

/**
 * Only `item` is required. The other two come from the page that opens this one and may be left
 * out.
 */
export type ProductParams = {
  /** The product's id. */
  item: string;
  /** "mall" or "minimart". It counts until the product itself is loaded. */
  productsFrom?: string;
  /** If set, the page loads again each time the user comes back to it. */
  navigateFrom?: 'myBasket';
};

/** The widest that the square of photos gets. */
const WIDEST = 560;

/**
 * The height of the floating bar, which is also taken off the photos' side to find when they have
 * passed under it.
 */
const BAR = 56;

/** A product of the mall or the minimart, with all that can be done with it. */
export function PoductScreen({ route }: { route: { params: ProductParams } }) {
  const { item, productsFrom, navigateFrom } = route.params;
  const t = useText('app');
  const goBack = useWayBack();
  const { themeColor } = useEdition();
  const { top } = useSafeAreaInsets();
  const { width } = useWindowDimensions();
  const { product, variant, choose, isLoading, hasFailed, reload } = useProduct(item, navigateFrom === 'myBasket');
  // The loaded product has the last word. Before that a valid parameter counts, and a missing or
  // unknown one gives "mall".
  const half = product?.productsFrom ?? (isHalf(productsFrom) ? productsFrom : 'mall');
  // A window 400 wide gives a side of 400, one 800 wide gives 560. With 400, the bar turns solid
  // after scrolling more than 400 - 56 = 344.
  const side = Math.min(width, WIDEST);
  /** The photos have scrolled away, where the way back would cover the page's texts. */
  const [isPast, setPast] = useState(false);
  // Undefined until a product is there, which also picks the branch below. It bundles what the
  // price bar, the details and the buying bar have in common.
  const shown = product && { product, variant, half };
  // Counted for the chosen variant, so the badge can change or vanish with the choice. 0 hides it.
  const discount = product ? priceOf(product, variant).discount : 0;
  // `shown` is tested first, so a product on hand stays in sight even if a later load fails. The
  // failure appears only without a product and when no load is running, so a retry brings back the
  // waiting sign. The floating bar comes last to lie above the page, and "box-none" lets touches
  // beside its buttons reach the photos.
  return (
    <View style={styles.page}>
      <View style={{ height: top, backgroundColor: themeColor }} />
      {shown ? (
        <>
          <ScrollView
            style={styles.page}
            scrollEventThrottle={16}
            onScroll={({ nativeEvent }) => setPast(nativeEvent.contentOffset.y > side - BAR)}
          >
            <View>
              <ProductMedia product={shown.product} side={side} />
              {discount > 0 && <Text style={[styles.badge, { backgroundColor: themeColor }]}>{discount} %</Text>}
            </View>
            <PriceBar {...shown} />
            <ProductDetails {...shown} onChoose={choose} />
          </ScrollView>
          <BuyBar {...shown} reload={reload} />
        </>
      ) : !isLoading && hasFailed ? (
        <LoadFailure ground="light" onRetry={reload} />
      ) : (
        <Waiting />
      )}
      <View pointerEvents="box-none" style={[styles.bar, { top }, isPast && { backgroundColor: themeColor }]}>
        {goBack && (
          <IconButton
            icon="arrow-left"
            label={t('back')}
            color={color.white}
            onPress={goBack}
            style={!isPast && styles.back}
          />
        )}
        {isPast && (
          <Text role="heading" numberOfLines={1} style={styles.title}>
            {product?.title}
          </Text>
        )}
      </View>
    </View>
  );
}

/**
 * The bar is taken out of the layout, so it covers the photos instead of pushing them down. Its
 * `top` is set while rendering, since it depends on the phone's safe area.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: BAR,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.s,
  },
  back: { borderRadius: radius.round, backgroundColor: 'rgba(0, 0, 0, 0.45)' },
  title: { ...type.heading, flex: 1, color: color.white },
  badge: {
    ...type.label,
    position: 'absolute',
    left: 0,
    bottom: space.l,
    overflow: 'hidden',
    paddingHorizontal: space.m,
    paddingVertical: space.xs,
    borderTopRightRadius: radius.s,
    borderBottomRightRadius: radius.s,
    fontWeight: '700',
    color: color.white,
  },
});
