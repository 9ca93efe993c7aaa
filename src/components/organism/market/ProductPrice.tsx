/*
 * Shows a product's present price in rupiah and, if the caller's choice allows it, the former one
 * struck through. Both are worked out from the latest version of the product, not directly from
 * the one passed in.
 */
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { inRupiah } from '@/components/organism/wallet/rupiah';
import { color, type } from '@/config/theme';
import { Text } from '../Text';
import { useLatest } from './latest';
import { priceOf } from './price';
import type { Product } from './product';

type Props = {
  product: Product;
  /** When the former price is shown too, struck through. Screen readers skip it: it would sound like a second price. */
  struck?: 'reduced' | 'always' | 'never';
  /** Only a reduced price is red. */
  isCalm?: boolean;
  style?: StyleProp<TextStyle>;
};

export function ProductPrice({ product, struck = 'reduced', isCalm = false, style }: Props) {
  const { now, before, isReduced } = priceOf(useLatest(product));
  // Only a missing price draws nothing; a price of 0 is still shown.
  if (now === undefined) return null;
  // With a former price that isn't a reduction, 'always' shows it and 'reduced' doesn't. Without a
  // former price, even 'always' shows none.
  const isStruck = before !== undefined && (struck === 'always' || (struck === 'reduced' && isReduced));
  return (
    <>
      <Text numberOfLines={1} style={[styles.now, isCalm && !isReduced && styles.calm, style]}>
        {inRupiah(now)}
      </Text>
      {isStruck && (
        <Text aria-hidden numberOfLines={1} style={styles.before}>
          {inRupiah(before)}
        </Text>
      )}
    </>
  );
}

/**
 * Red is the default. `calm` comes later and turns it grey, but is left out for a reduced price.
 */
const styles = StyleSheet.create({
  now: { ...type.label, fontWeight: '600', color: color.danger },
  calm: { color: color.muted },
  before: { ...type.small, color: color.muted, textDecorationLine: 'line-through' },
});
