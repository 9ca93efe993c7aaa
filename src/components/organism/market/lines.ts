import type { CartLine } from './cart';

/** What is bought, in a cart or in an order. */
export type Goods = Pick<CartLine, 'product' | 'variantId'>;

/** Nothing for a product without variants, and for a variant that has gone. */
export const variantOf = ({ product, variantId }: Goods) => product.variants.find(({ _id }) => _id === variantId);

/** What tells a variant from the others, as its chip does: "L, Merah Tua". */
export function variantText(goods: Goods): string {
  const { size = '', color = '' } = variantOf(goods) ?? {};
  return [size, color.replace(/(^|\s)\S/g, first => first.toUpperCase())].filter(Boolean).join(', ');
}

/** Two lines can be of the same product. */
export function goodsName(goods: Goods): string {
  const variant = variantText(goods);
  return goods.product.title + (variant && ` (${variant})`);
}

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
