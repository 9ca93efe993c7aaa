import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, radius, space, type } from '@/config/theme';
import { Contained } from '../Contained';
import { Text } from '../Text';
import { ProductButton } from './ProductButton';
import { ProductPicture } from './ProductPicture';
import { ProductPrice } from './ProductPrice';
import type { Product } from './product';

type Props = {
  product: Product;
  onPress: () => void;
  /** A button over the picture's corner, separate from the tile's own. */
  heart?: ReactNode;
};

/** A product in a grid of two columns, which gives it its width. */
export const ProductTile = ({ product, onPress, heart }: Props) => (
  <Contained style={styles.tile}>
    <ProductButton onPress={onPress}>
      <ProductPicture product={product} style={styles.picture} />
      <Text numberOfLines={2} style={styles.name}>
        {product.title}
      </Text>
      <View style={styles.prices}>
        <ProductPrice product={product} isCalm />
      </View>
    </ProductButton>
    {heart && <View style={styles.heart}>{heart}</View>}
  </Contained>
);

const styles = StyleSheet.create({
  tile: { margin: 10 },
  picture: { aspectRatio: 1, borderRadius: radius.m },
  /** All tiles have the same height, whatever their texts. */
  name: { ...type.label, height: 36, marginTop: space.xs, color: color.text },
  prices: { height: 34 },
  /** The ground behind the heart makes it visible on every picture. */
  heart: {
    position: 'absolute',
    top: space.s,
    right: space.s,
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.round,
    backgroundColor: 'rgba(255, 255, 255, 0.85)',
  },
});
