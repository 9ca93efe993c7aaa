import { useDeferredValue } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useEdition } from '@/config/edition';
import { color, radius, reach, space, type } from '@/config/theme';
import { Text } from '../Text';
import type { Half } from './halves';
import { useLatest, useThere } from './latest';
import { openProduct } from './openProduct';
import { ProductButton } from './ProductButton';
import { ProductPicture } from './ProductPicture';
import { ProductPrice } from './ProductPrice';
import type { Product } from './product';

/** How many tiles a phone has room for. The others are drawn right after them. */
const IN_SIGHT = 4;

type Props = {
  title: string;
  productList: readonly Product[];
  productsFrom: Half;
  /** The link to the whole list. */
  more?: { label: string; onPress: () => void };
};

/** Products side by side, under a heading. Without products there is no heading either. */
export function ProductStrip({ title, productList, productsFrom, more }: Props) {
  const { themeColor } = useEdition();
  const isWhole = useDeferredValue(true, false);
  const products = useThere(productList);
  if (products.length === 0) return null;
  return (
    <View style={styles.section}>
      <View style={styles.heading}>
        <Text role={title ? 'heading' : undefined} style={[styles.title, { color: themeColor }]}>
          {title}
        </Text>
        {more && (
          <Pressable role="button" onPress={more.onPress} style={styles.link}>
            <Text style={styles.more}>{more.label}</Text>
          </Pressable>
        )}
      </View>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.cards}>
        {products.slice(0, isWhole ? undefined : IN_SIGHT).map(product => (
          <StripCard key={product._id} product={product} onPress={() => openProduct('strip', product, productsFrom)} />
        ))}
      </ScrollView>
    </View>
  );
}

function StripCard({ product, onPress }: { product: Product; onPress: () => void }) {
  const { themeColor } = useEdition();
  const { discount_price: discount } = useLatest(product);
  return (
    <ProductButton onPress={onPress} style={styles.card}>
      <ProductPicture product={product} style={styles.cover} />
      {discount > 0 && <Text style={[styles.badge, { backgroundColor: themeColor }]}>-{discount}%</Text>}
      <Text numberOfLines={2} style={styles.name}>
        {product.title}
      </Text>
      <ProductPrice product={product} />
    </ProductButton>
  );
}

const styles = StyleSheet.create({
  section: { gap: space.s, paddingVertical: space.s },
  heading: { flexDirection: 'row', alignItems: 'center', gap: space.m, paddingHorizontal: space.m },
  title: { ...type.heading, flex: 1 },
  link: reach(12),
  more: { ...type.label, color: color.muted },
  cards: { gap: 10, paddingHorizontal: space.m },
  card: { width: 120, height: 240 },
  cover: { height: 160, borderRadius: radius.s },
  badge: {
    ...type.small,
    position: 'absolute',
    top: 0,
    left: 0,
    overflow: 'hidden',
    paddingHorizontal: space.xs + 2,
    paddingVertical: 2,
    borderTopLeftRadius: radius.s,
    borderBottomRightRadius: radius.s,
    fontWeight: '700',
    color: color.white,
  },
  name: { ...type.label, lineHeight: 16, marginTop: space.xs, color: color.text },
});
