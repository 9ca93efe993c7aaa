/*
 * Builds the order history that the sandbox starts with. `firstOrders` finds three people by phone
 * and describes their pasts, and `pastOrders` turns each past into orders, the newest first. An
 * order's position `n` decides its fate, goods, quantity, age and payment, so a history has the
 * same mix each time for the same goods, while its dates count back from the present.
 */
import { idFrom } from '../../../ids.ts';
import type { People, User } from '../../../people.ts';
import { digitsFrom } from '../../wallet/digits.ts';
import { addressesOf } from '../addresses.ts';
import { type Half, isSoldOut, type Product } from '../products.ts';
import type { Market } from '../state.ts';
import { CASH, type ItemStatus, itemOf, type Order } from './order.ts';
import { quoteOf, ways } from './placing.ts';

const HOUR = 3_600_000;

/**
 * The two extra kinds are no item statuses: an offer's items are stored as 'new' and received ones
 * as 'delivered', with further fields telling them apart.
 */
type Kind = ItemStatus | 'offer' | 'received';

/** The states of a buyer's orders, the newest first; longer histories repeat those that are over. */
const fates: readonly Kind[] = [
  'delivered',
  'on shipping',
  'new',
  'offer',
  'received',
  'cancelled',
  'failed',
  'delivered',
];
/**
 * Used from the ninth order on, in turn: n = 8 is completed, 9 received, 10 completed, 11
 * cancelled.
 */
const overFates: readonly Kind[] = ['completed', 'received', 'completed', 'cancelled'];

/**
 * `from` limits the goods to one seller; without it they come from everybody but the buyer.
 * `hoursAgo` is the age of the newest order.
 */
type Past = { buyer: User; half: Half; count: number; from?: User; hoursAgo: number };

/** Half of the minimart's orders are paid in cash at the door. */
const isInCash = (product: Product, n: number) => product.shipping.includes('cod') && n % 2 === 0;

/** Past orders of a buyer, from long ago to lately, in every state. */
export function pastOrders(market: Market, { buyer, half, count, from, hoursAgo }: Past): Order[] {
  const goods = market
    .all()
    .filter(
      ({ productsFrom, seller }) =>
        productsFrom === half && (from ? seller === from.username : seller !== buyer.username),
    );
  const [address] = addressesOf(buyer).address;
  return Array.from({ length: count }, (_, n): Order => {
    const fate = fates[n] ?? overFates[n % overFates.length] ?? 'completed';
    // Their seller can still accept the offers.
    const choice = fate === 'offer' ? goods.filter(product => !isSoldOut(product)) : goods;
    // The steps spread the choice over the goods: with 20 of them, n = 1 picks 7, 18 and 9.
    // Without goods the index is NaN, and nothing is picked.
    const [first, ...others] = [0, 1, 2].flatMap(step => choice[(n * 7 + step * 31) % choice.length] ?? []);
    // Only each fourth order, from n = 1, has more than one product.
    const products = [first, ...(n % 4 === 1 ? others : [])].flatMap(product => product ?? []);
    const inCash = first !== undefined && isInCash(first, n);
    // Orders are 14 hours apart: with `hoursAgo` 3, n = 2 was made 31 hours ago.
    const createdAt = new Date(Date.now() - (hoursAgo + n * 14) * HOUR);
    // Arrived goods arrived lately: otherwise the order would be completed by now.
    const updatedAt = fate === 'delivered' || fate === 'received' ? new Date(Date.now() - (n + 2) * HOUR) : createdAt;
    // With few goods the steps can meet at the same product, so the set keeps it from being bought
    // twice in one order.
    const items = [...new Set(products)].flatMap((product, place) => {
      const id = {
        _id: idFrom('bought', buyer.username, half, from?.username ?? '', n, place),
        productId: product._id,
      };
      const item = market.itemRecordOf({ ...id, variantId: product.variants[0]?._id, quantity: 1 + (n % 3) }, buyer);
      if (!item) return [];
      const status = fate === 'offer' ? 'new' : fate === 'received' ? 'delivered' : fate;
      const isSent = !inCash && ['on shipping', 'delivered', 'completed'].includes(status);
      // An offer is about 90% of the price in whole thousands: 92,000 gives 83,000.
      // `shippingPrice` is carried only until the order's `shipping` is built, and removed from
      // the items there.
      return {
        ...itemOf(item),
        ...(fate === 'offer' && { price: Math.round(item.price * 0.0009) * 1000 }),
        status,
        updatedAt,
        ...(isSent && { refno: digitsFrom(`parcel ${id._id}`, 12) }),
        ...(fate === 'received' && { isSettled: true as const }),
        shippingPrice: quoteOf(item, address?.receiver_area_code ?? '').data[0]?.TotalPrice ?? 18_000,
      };
    });
    const isPaid = !inCash && fate !== 'offer';
    // Shipping is keyed by shop, so several items from one shop are charged for a single parcel.
    return {
      _id: idFrom('order', buyer.username, half, from?.username ?? '', n),
      buyer: buyer.username,
      createdAt,
      paymentMode: isPaid ? ways[n % 3 ? 'online_wallet' : 'credit card'].name : CASH,
      items: items.map(({ shippingPrice, ...item }) => item),
      shipping: isPaid ? Object.fromEntries(items.map(item => [item.shopName, item.shippingPrice])) : {},
      fee: isPaid ? ways.online_wallet.fee() : 0,
      ...(isPaid && { address }),
      ...((fate === 'offer' || fate === 'failed') && { state: fate }),
      ...(fate === 'offer' && { isOffer: true }),
    };
  });
}

/** The first people's orders. Siti has bought a lot, and several people have bought at her shop. */
export function firstOrders(users: People, market: Market): Order[] {
  const [siti, budi, rina] = ['8110000111', '8110000222', '8125550101'].map(users.byPhone);
  if (!siti || !budi || !rina) return [];
  // The ages keep the halves apart: Siti's 20 minimart orders reach back 3 + 19 × 14 = 269 hours,
  // and her mall orders begin at 290. Raising a count or lowering an age can mix them.
  const pasts: Past[] = [
    { buyer: siti, half: 'minimart', count: 20, hoursAgo: 3 },
    { buyer: siti, half: 'mall', count: 20, hoursAgo: 290 },
    { buyer: budi, half: 'minimart', from: siti, count: 9, hoursAgo: 5 },
    { buyer: rina, half: 'minimart', from: siti, count: 12, hoursAgo: 9 },
    { buyer: budi, half: 'mall', count: 7, hoursAgo: 200 },
  ];
  return pasts.flatMap(past => pastOrders(market, past));
}
