import type { CartLine } from './cart';

/** Nothing for a product without variants, and for a variant that has gone. */
export const variantOf = ({ product, variantId }: CartLine) => product.variants.find(({ _id }) => _id === variantId);

/** What the line is a number of; nothing when its variant has gone. */
const pieceOf = (line: CartLine) => (line.product.variants.length > 0 ? variantOf(line) : line.product);

/** Whether a line can't be bought any more. */
export function isOutOfStock(line: CartLine): boolean {
  const piece = pieceOf(line);
  return line.product.isRemoved || !piece || piece.isSoldOut;
}

/** How many there are, when that isn't enough for the line. */
export function tooFew(line: CartLine): number | undefined {
  const left = pieceOf(line)?.quantity ?? 0;
  // Not every seller counts.
  return left > 0 && left < line.quantity ? left : undefined;
}

/** What one more of it costs. */
export const priceOfOne = (line: CartLine): number => variantOf(line)?.original_price ?? line.price;

/** Whether one fewer would be less than the seller sells. */
export const isLeast = (line: CartLine): boolean => line.quantity <= (variantOf(line)?.minimum_purchase ?? 0);

export const totalOf = (lines: readonly Pick<CartLine, 'price' | 'quantity'>[]): number =>
  lines.reduce((total, { price, quantity }) => total + price * quantity, 0);

/** Where the buyer fetches it, as far as that is known. */
export function pickUpText({ product }: Pick<CartLine, 'product'>): string {
  const [address] = product.pickUpAddress;
  if (!address) return '';
  const { address1, address2, city, region, postal } = address;
  return `${address1} ${address2} ${city},${region}-${postal}`;
}
