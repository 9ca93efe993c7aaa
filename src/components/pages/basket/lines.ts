import type { CartLine } from '@/components/organism/market/cart';

/** Nothing for a product without variants, and for a variant that has gone. */
export const variantOf = ({ product, variantId }: CartLine) => product.variants.find(({ _id }) => _id === variantId);

/** Whether a line can't be bought any more. */
export function isOutOfStock(line: CartLine): boolean {
  const { product } = line;
  const piece = product.variants.length > 0 ? variantOf(line) : product;
  return product.isRemoved || !piece || piece.isSoldOut;
}

/** What one more of it costs. */
export const priceOfOne = (line: CartLine): number => variantOf(line)?.original_price ?? line.price;

/** Whether one fewer would be less than the seller sells. */
export const isLeast = (line: CartLine): boolean => line.quantity <= (variantOf(line)?.minimum_purchase ?? 0);

export const totalOf = (lines: readonly CartLine[]): number =>
  lines.reduce((total, { price, quantity }) => total + price * quantity, 0);
