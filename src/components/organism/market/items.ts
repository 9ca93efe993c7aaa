import type { CartItem } from './cart';

export type Goods = Pick<CartItem, 'product' | 'variantId'>;

/** The chosen variant; `undefined` for a product without variants, and for a variant that has gone. */
export const variantOf = ({ product, variantId }: Goods) => product.variants.find(({ _id }) => _id === variantId);

/** A variant's size and colour, as on its chip: "L, Merah Tua". */
export function variantText(goods: Goods): string {
  const { size = '', color = '' } = variantOf(goods) ?? {};
  return [size, color.replace(/(^|\s)\S/g, first => first.toUpperCase())].filter(Boolean).join(', ');
}

/** The product's name with its variant, since two items can be of the same product. */
export function goodsName(goods: Goods): string {
  const variant = variantText(goods);
  return goods.product.title + (variant && ` (${variant})`);
}

/** The variant or product that the item has pieces of; `undefined` if the variant has gone. */
const pieceOf = (item: CartItem) => (item.product.variants.length > 0 ? variantOf(item) : item.product);

/** Whether an item can't be bought any more. */
export function isOutOfStock(item: CartItem): boolean {
  const piece = pieceOf(item);
  return item.product.isRemoved || !piece || piece.isSoldOut;
}

/** The number of pieces that are left, if the item needs more. */
export function tooFew(item: CartItem): number | undefined {
  const left = pieceOf(item)?.quantity ?? 0;
  // 0 doesn't mean that none are left: not every seller counts the pieces.
  return left > 0 && left < item.quantity ? left : undefined;
}

/** The price of one more piece. */
export const priceOfOne = (item: CartItem): number => variantOf(item)?.original_price ?? item.price;

/** Whether the item already has the fewest pieces that the seller sells. */
export const isLeast = (item: CartItem): boolean => item.quantity <= (variantOf(item)?.minimum_purchase ?? 0);

export const totalOf = (items: readonly Pick<CartItem, 'price' | 'quantity'>[]): number =>
  items.reduce((total, { price, quantity }) => total + price * quantity, 0);

/** The address where the buyer fetches the item; empty if it isn't known. */
export function pickUpText({ product }: Pick<CartItem, 'product'>): string {
  const [address] = product.pickUpAddress;
  if (!address) return '';
  const { address1, address2, city, region, postal } = address;
  return `${address1} ${address2} ${city},${region}-${postal}`;
}
