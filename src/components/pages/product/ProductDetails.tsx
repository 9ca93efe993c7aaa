/*
 * Lists what is known about a product under small headings, from its title down to where it can be
 * picked up. Some parts appear only when they have something to say, such as the variants, the
 * condition and the category; the pick-up place belongs to the minimart. The choice of a variant
 * isn't kept here: a chip's id goes up through `onChoose`, and the chosen variant comes back as a
 * prop.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/organism/Icon';
import type { Half } from '@/components/organism/market/halves';
import { pickUpText } from '@/components/organism/market/items';
import type { Product, ProductVariant } from '@/components/organism/market/product';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { VariantChips } from './VariantChips';
import { words } from './words';

const STAR = '#e8950c';

/**
 * `variant` serves here only to mark the chosen chip. The texts come from the product itself and
 * don't change with it.
 */
type Props = { product: Product; variant?: ProductVariant; half: Half; onChoose: (id: string) => void };

/** The details of a product, below its price. */
export function ProductDetails({ product, variant, half, onChoose }: Props) {
  const t = useText('MarketPlaceHome');
  // useBuying makes the same test and refuses to sell such a product to somebody without a shop.
  // The note tells them before they press.
  const hasShop = useAppSelector(({ userData }) => userData.shopToken !== '');
  const { variants, length, width, height } = product;
  // Undefined for an empty list. Without a full name, the reader is sent to the seller instead of
  // seeing an incomplete address.
  const [pickUp] = product.pickUpAddress;
  // The product's own size text goes before its measures. Without it, a length of 10, no width and
  // a height of 5 give "10 * 5", as empty and zero measures are left out.
  return (
    <View style={styles.details}>
      {product.sellToMerchant && !hasShop && (
        <Text style={styles.note}>
          {t('note')}: {t('becomeMerchant')}
        </Text>
      )}
      <Detail heading={t('title')}>
        <Text style={styles.name}>{product.title}</Text>
        {product.subtitle !== '' && <Text style={styles.text}>{product.subtitle}</Text>}
      </Detail>
      <Rating product={product} />
      {variants.length > 0 && (
        <Detail heading="Size/Color">
          <VariantChips label="Size/Color" variants={variants} chosen={variant?._id} onChoose={onChoose} />
        </Detail>
      )}
      {product.condition !== '' && <Detail heading={t('condition')}>{product.condition}</Detail>}
      {product.category !== '' && <Detail heading="Category:">{product.category}</Detail>}
      <Detail heading={t('description')}>{product.description}</Detail>
      <Detail heading="Size:">{product.size || [length, width, height].filter(Boolean).join(' * ')}</Detail>
      <Detail heading="Weight:">{product.weight}</Detail>
      <Detail heading={t('deliveryBy')}>{product.shop.name}</Detail>
      {half === 'minimart' && (
        <Detail heading={t('pickup')} icon={<Icon name="map-marker-outline" size={18} color={color.muted} />}>
          {pickUp?.fullName ? pickUpText({ product }) : 'Please contact seller for pickup address'}
        </Detail>
      )}
    </View>
  );
}

/**
 * React Native allows bare text only inside a Text, so a string is wrapped in one. Elements, such
 * as the chips, are put in as they are.
 */
const Detail = ({ heading, icon, children }: { heading: string; icon?: ReactNode; children: ReactNode }) => (
  <View style={styles.detail}>
    <View style={styles.heading}>
      <Text role="heading" style={styles.headingText}>
        {heading}
      </Text>
      {icon}
    </View>
    {typeof children === 'string' ? <Text style={styles.text}>{children}</Text> : children}
  </View>
);

/** Rounded up to whole stars. */
function Rating({ product: { stars, reviewsCount } }: { product: Product }) {
  const w = useWords(words);
  // A rating of 3.2 gives 4: four stars are coloured and the fifth is grey. The spoken label and
  // the number beside the stars use the rounded value too.
  const full = Math.ceil(stars);
  return (
    <View role="img" aria-label={w('rating', { stars: full, count: reviewsCount })} style={styles.rating}>
      {[1, 2, 3, 4, 5].map(star => (
        <Icon key={star} name="star" size={20} color={star <= full ? STAR : color.line} />
      ))}
      <Text style={styles.text}>
        {' '}
        {full}({reviewsCount})
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  details: { padding: space.l, gap: space.l },
  note: { ...type.label, color: color.danger },
  detail: { gap: space.xs },
  heading: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  headingText: { ...type.label, fontWeight: '600', color: color.muted },
  name: { ...type.heading, color: color.text },
  text: { ...type.body, color: color.text },
  rating: { flexDirection: 'row', alignItems: 'center' },
});
