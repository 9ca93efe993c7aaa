import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, radius, space, type } from '@/config/theme';
import { Text } from '../Text';
import { ProductButton } from './ProductButton';
import { ProductPicture } from './ProductPicture';
import { ProductPrice } from './ProductPrice';
import type { Product } from './product';

type Props = {
  product: Product;
  /** Search results show their former price, favourites their second line. */
  look: 'found' | 'favourite';
  /** Shown in place of the price for buyers. */
  price?: string;
  onPress?: () => void;
  /** The width at the right that the texts leave free. */
  free?: number;
  /** Shown in place of the second line. */
  children?: ReactNode;
};

/** A product in a list, its picture at the left. */
export function ProductRow({ product, look, price: own, onPress, free, children }: Props) {
  const isFound = look === 'found';
  const price = own ? (
    <Text numberOfLines={1} style={styles.own}>
      {own}
    </Text>
  ) : (
    <ProductPrice product={product} struck={isFound ? 'always' : 'never'} />
  );
  return (
    <ProductButton onPress={onPress} style={styles.row}>
      <ProductPicture product={product} style={isFound ? styles.high : styles.square} />
      <View style={[styles.texts, { marginRight: free }]}>
        {!isFound && price}
        <Text numberOfLines={isFound ? 2 : 1} style={styles.name}>
          {product.title}
        </Text>
        {isFound && price}
        {children ??
          (!isFound && product.subtitle !== '' && (
            <Text numberOfLines={2} style={styles.second}>
              {product.subtitle}
            </Text>
          ))}
      </View>
    </ProductButton>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.m, padding: space.m },
  high: { width: 80, height: 100, borderRadius: radius.s },
  square: { width: 70, height: 70, borderRadius: radius.s },
  texts: { flex: 1, gap: 2 },
  own: { ...type.body, fontWeight: '700', color: color.text },
  name: { ...type.body, color: color.text },
  second: { ...type.label, color: color.muted },
});
