/*
 * Shows the first of a product's images from the image host, or a faint icon if it has none.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { hosts } from '@/config/hosts';
import { color } from '@/config/theme';
import { Icon } from '../Icon';
import { ListPicture } from '../ListPicture';
import type { Product } from './product';

/**
 * The name is put after the host and a slash as it stands, without any encoding.
 */
export const productPictureAddress = (name: string) => `${hosts.imageProduction}/${name}`;

/** A product's cover, in the box that `style` gives it. */
export function ProductPicture({ product, style }: { product: Product; style: StyleProp<ViewStyle> }) {
  // An empty list gives `undefined`, which leads to the icon.
  const [cover] = product.images;
  return (
    <View style={[styles.box, style]}>
      {cover ? <ListPicture uri={productPictureAddress(cover)} /> : <Icon name="image-outline" color={color.faint} />}
    </View>
  );
}

/**
 * The caller's style comes after this one and so wins; hidden overflow cuts the picture to any
 * rounded corners it sets.
 */
const styles = StyleSheet.create({
  box: { overflow: 'hidden', alignItems: 'center', justifyContent: 'center', backgroundColor: color.ground },
});
