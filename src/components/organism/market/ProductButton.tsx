import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { inRupiah } from '@/components/organism/wallet/rupiah';
import { useLatest } from './latest';
import { priceOf } from './price';
import type { Product } from './product';

type Props = {
  product: Product;
  /** What is said as its price, where that isn't what buyers pay. */
  price?: string;
  /** Without it, there is nothing to press. */
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** All that a list shows of a product is one button, whose name and price are said in one go. */
export function ProductButton({ product, price, onPress, style, children }: Props) {
  const { now } = priceOf(useLatest(product));
  if (!onPress) return <View style={style}>{children}</View>;
  const said = price ?? (now === undefined ? '' : inRupiah(now));
  return (
    <Pressable
      role="button"
      aria-label={[product.title, said].filter(Boolean).join(', ')}
      onPress={onPress}
      style={({ pressed }) => [style, pressed && styles.pressed]}
    >
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({ pressed: { opacity: 0.65 } });
