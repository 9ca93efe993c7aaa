import type { CartItem } from './cart';

/** What is bought, in a cart or in an order. */
export type Goods = Pick<CartItem, 'product' | 'variantId'>;

/** Nothing for a product without variants, and for a variant that has gone. */
export const variantOf = ({ product, variantId }: Goods) => product.variants.find(({ _id }) => _id === variantId);

/** What tells a variant from the others, as its chip does: "L, Merah Tua". */
export function variantText(goods: Goods): string {
  const { size = '', color = '' } = variantOf(goods) ?? {};
  return [size, color.replace(/(^|\s)\S/g, first => first.toUpperCase())].filter(Boolean).join(', ');
}

/** Two items can be of the same product. */
export function goodsName(goods: Goods): string {
  const variant = variantText(goods);
  return goods.product.title + (variant && ` (${variant})`);
}

/** What the item is a number of; nothing when its variant has gone. */
const pieceOf = (item: CartItem) => (item.product.variants.length > 0 ? variantOf(item) : item.product);

/** Whether an item can't be bought any more. */
export function isOutOfStock(item: CartItem): boolean {
  const piece = pieceOf(item);
  return item.product.isRemoved || !piece || piece.isSoldOut;
}

/** How many there are, when that isn't enough for the item. */
export function tooFew(item: CartItem): number | undefined {
  const left = pieceOf(item)?.quantity ?? 0;
  // Not every seller counts.
  return left > 0 && left < item.quantity ? left : undefined;
}

/** What one more of it costs. */
export const priceOfOne = (item: CartItem): number => variantOf(item)?.original_price ?? item.price;

/** Whether one fewer would be less than the seller sells. */
export const isLeast = (item: CartItem): boolean => item.quantity <= (variantOf(item)?.minimum_purchase ?? 0);

export const totalOf = (items: readonly Pick<CartItem, 'price' | 'quantity'>[]): number =>
  items.reduce((total, { price, quantity }) => total + price * quantity, 0);

/** Where the buyer fetches it, as far as that is known. */
export function pickUpText({ product }: Pick<CartItem, 'product'>): string {
  const [address] = product.pickUpAddress;
  if (!address) return '';
  const { address1, address2, city, region, postal } = address;
  return `${address1} ${address2} ${city},${region}-${postal}`;
}
