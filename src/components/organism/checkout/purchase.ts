import { number, record, text } from '@/api/read';
import { store } from '@/store/store';
import { wordOf } from '@/translations/words';
import type { Address } from '../addresses/address';
import { type CartItem, cartItems } from '../market/cart';
import type { Half } from '../market/halves';
import { goodsName, isOutOfStock, tooFew, totalOf } from '../market/items';
import { inRupiah } from '../wallet/rupiah';
import { words } from './words';

/** How the courier brings an item. */
type CourierSending = {
  /** The courier's service, in the courier's own words. */
  service: Record<string, unknown>;
  /** True for one item of each shop: the courier is paid once for all of them. */
  paysCourier: boolean;
};

/** An item of the cart as the buyer has confirmed it. Without a courier, it is paid at the door. */
export type BoughtItem = Pick<CartItem, '_id' | 'productId' | 'variantId' | 'quantity' | 'price'> & {
  title: string;
  sending?: CourierSending;
};

export type Purchase = {
  half: Half;
  /** One product that is bought at once, without the basket. */
  isSingle: boolean;
  items: readonly BoughtItem[];
  /** The address for the courier. */
  to?: Address;
};

export const boughtItem = (item: CartItem, sending?: CourierSending): BoughtItem => {
  const { _id, productId, variantId, quantity, price, product } = item;
  return { _id, productId: productId || product._id, variantId, quantity, price, title: goodsName(item), sending };
};

/** The price of a courier's service in whole rupiah. Anything behind the digits is ignored. */
const feeOf = (service: unknown): number => Number.parseInt(text(record(service).TotalPrice), 10) || 0;

/** The sums to pay, without the fee of any way to pay. */
export function sumsOf({ items }: Purchase) {
  const goods = totalOf(items);
  const inCash = totalOf(items.filter(({ sending }) => !sending));
  const courier = items.reduce((sum, { sending }) => sum + (sending?.paysCourier ? feeOf(sending.service) : 0), 0);
  return { goods, courier, inCash, now: goods - inCash + courier };
}

/** The items as an order names them. */
export const itemsOf = ({ half, items }: Purchase) =>
  items.map(({ _id, price, sending }) => ({
    _id,
    price,
    ...(half === 'minimart' && { paymentMode: sending ? 'online' : 'cod' }),
    ...(sending && {
      service_code: 'JNE_OKE',
      shipping: sending.service,
      service_price: number(sending.service.TotalPrice) ?? 0,
      useShippingPrice: sending.paysCourier,
    }),
  }));

/** Says how many pieces of an item are left, if there are too few. */
export function lackOf(item: CartItem): string | undefined {
  const left = tooFew(item);
  return left === undefined ? undefined : wordOf(words, 'tooFew', { title: goodsName(item), left });
}

function changeOf(bought: BoughtItem, now?: CartItem): string | undefined {
  const { title, price, quantity } = bought;
  if (!now) return wordOf(words, 'gone', { title });
  if (isOutOfStock(now)) return wordOf(words, 'soldOut', { title });
  if (now.price !== price)
    return wordOf(words, 'newPrice', { title, price: inRupiah(now.price), before: inRupiah(price) });
  if (now.quantity !== quantity) return wordOf(words, 'newQuantity', { title, quantity: now.quantity });
  return lackOf(now);
}

/** Says of each changed item what is different since the buyer confirmed it. */
export function changesIn({ half, items }: Purchase, cart = store.getState().marketplace.cart): string[] {
  const now = cartItems(cart, half);
  return items.flatMap(
    bought =>
      changeOf(
        bought,
        now.find(({ _id }) => _id === bought._id),
      ) ?? [],
  );
}
