import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { priceOf, priceText } from './price';
import type { Product } from './product';

type Props = { product: Product; onPress: () => void; style?: StyleProp<ViewStyle>; children: ReactNode };

/** All that a list shows of a product is one button, whose name and price are said in one go. */
export function ProductButton({ product, onPress, style, children }: Props) {
  const { now } = priceOf(product);
  return (
    <Pressable
      role="button"
      aria-label={now === undefined ? product.title : `${product.title}, ${priceText(now)}`}
      onPress={onPress}
      style={({ pressed }) => [style, pressed && styles.pressed]}
    >
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({ pressed: { opacity: 0.65 } });
