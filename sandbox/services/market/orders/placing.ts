import { list, number, record, text } from '../../../../src/api/read.ts';
import { newId } from '../../../ids.ts';
import type { User } from '../../../people.ts';
import type { Sandbox } from '../../../sandbox.ts';
import { outside } from '../../wallet/outside.ts';
import { pay, whyNot } from '../../wallet/paying.ts';
import type { Address } from '../addresses.ts';
import { no } from '../cart.ts';
import { quoteFor } from '../couriers.ts';
import type { Half } from '../products.ts';
import { type OrderBook, sharesOf } from './OrderBook.ts';
import { CASH, type Goods, itemOf, type Order, priceOf } from './order.ts';

/** The ways to pay, by the apps' names, with their name in orders and their fee. */
export const ways = {
  online_wallet: { name: 'OVRA Wallet', fee: () => 1500 },
  'credit card': { name: 'Credit Card', fee: (amount: number) => 2000 + Math.ceil(amount * 0.025) },
  'internet banking': { name: 'Internet Banking', fee: () => 4500 },
  'transfer banking': { name: 'Transfer Banking', fee: () => 4000 },
  /** No fee here: the bank charges those who pay in instalments. */
  instalments: { name: 'Installment Plan', fee: () => 0 },
} as const;
export type Way = keyof typeof ways;

type No = ReturnType<typeof no>;

export const soldOut = no('Some items have just sold out', 'Beberapa barang baru saja habis');
const empty = no('There is nothing to order', 'Tidak ada barang yang dipesan');
const gone = no('These items are no longer in your basket', 'Barang ini sudah tidak ada di keranjang');
const changed = no('A price has changed. Please look at your basket.', 'Ada harga yang berubah. Lihat keranjangmu.');
const badCourier = no('Choose the courier again', 'Pilih kurir sekali lagi');
const badMode = no('This can’t be paid in this way', 'Barang ini tidak bisa dibayar dengan cara ini');

type Placing = { sandbox: Sandbox; book: OrderBook; buyer: User; address?: Address };
export type Wanted = { half: Half; items: unknown; way?: Way };

/** The courier's quote for an item of the cart. */
export const quoteOf = ({ product, quantity }: Goods, destination: string) =>
  quoteFor({ weight: product.weight, quantity, from: product.pickUpAddress[0] ?? {} }, destination);

/**
 * The courier's price for each shop. One item of each shop names it, and it must be one that was offered for the shop's
 * items.
 */
function shippingFor(parts: readonly Part[], address?: Address): Record<string, number> | undefined {
  const shops = Map.groupBy(parts, ({ item }) => item.shop.name);
  const prices: Record<string, number> = {};
  for (const [shop, own] of shops) {
    const offered = own.flatMap(({ item }) => quoteOf(item, address?.receiver_area_code ?? '').data);
    const isOffered = ({ said }: Part) =>
      offered.some(
        ({ Service, TotalPrice }) =>
          Service === record(said.shipping).Service && TotalPrice === number(said.service_price),
      );
    const [carrier, ...others] = own.filter(({ said }) => said.useShippingPrice === true);
    if (!carrier || others.length || !own.every(isOffered)) return undefined;
    prices[shop] = number(carrier.said.service_price) ?? 0;
  }
  return prices;
}

type Part = { said: Record<string, unknown>; item: Goods };

/** The requested items from the cart, or the reason why they can't be bought like this. */
function partsOf({ sandbox, buyer }: Placing, { half, items }: Wanted): Part[] | No {
  const market = sandbox.market();
  const inCart = market
    .cartOf(buyer)
    .filter(({ offer }) => offer === undefined)
    .flatMap(item => market.itemRecordOf(item, buyer) ?? [])
    .filter(({ product }) => product.productsFrom === half);
  const parts = list(items).flatMap(wanted => {
    const said = record(wanted);
    const item = inCart.find(({ _id }) => _id === said._id);
    return item ? { said, item } : [];
  });
  if (
    !parts.length ||
    parts.length < list(items).length ||
    new Set(parts.map(({ item }) => item)).size < parts.length
  ) {
    return gone;
  }
  return parts.some(({ said, item }) => number(said.price) !== item.price) ? changed : parts;
}

const isCash = ({ said }: Part) => said.paymentMode === 'cod';

/** The requested orders, one for each way of paying; nothing is changed yet. */
export function ordersFor(placing: Placing, { half, items, way }: Wanted): Order[] | No {
  const parts = partsOf(placing, { half, items });
  if ('success' in parts) return parts;
  const allowed = parts.every(part => {
    const { shipping } = part.item.product;
    const wanted = isCash(part) ? 'cod' : 'ncs';
    return half === 'mall' ? !isCash(part) : !shipping.length || shipping.includes(wanted);
  });
  const sent = parts.filter(part => !isCash(part));
  if (!allowed || (sent.length > 0 && !way)) return badMode;
  const shipping = shippingFor(sent, placing.address);
  if (!shipping) return badCourier;

  const order = (own: readonly Part[], more: Pick<Order, 'paymentMode' | 'shipping' | 'fee'>): Order => ({
    _id: newId(),
    buyer: placing.buyer.username,
    createdAt: new Date(),
    items: own.map(({ item }) => itemOf(item)),
    ...more,
  });
  const inCash = parts.filter(isCash);
  const orders = inCash.length ? [order(inCash, { paymentMode: CASH, shipping: {}, fee: 0 })] : [];
  if (way && sent.length) {
    const { name, fee } = ways[way];
    const paid = order(sent, { paymentMode: name, shipping, fee: 0 });
    orders.push({ ...paid, fee: fee(priceOf(paid)), address: placing.address });
  }
  return orders;
}

const idsOf = ({ items }: Wanted) => list(items).map(item => text(record(item)._id));

/** Whether all of these items were bought before. */
export function isPlaced({ book, buyer }: Placing, wanted: Wanted): boolean {
  const ids = idsOf(wanted);
  return ids.length > 0 && ids.every(id => book.has(buyer, id));
}

const placed = { success: true, message: { en: 'Your order has been placed', id: 'Pesananmu sudah dibuat' } };

/**
 * Turns items of the cart into orders, all or none: goods leave the stock, items the cart, and money the buyer's
 * account. An item is bought only once, so a repeated request gets the first answer and changes nothing.
 */
export function place(placing: Placing, wanted: Wanted): typeof placed | No {
  const { sandbox, book, buyer } = placing;
  const ids = idsOf(wanted);
  if (!ids.length) return empty;
  if (isPlaced(placing, wanted)) return placed;
  const orders = ordersFor(placing, wanted);
  if ('success' in orders) return orders;

  const paid = orders.find(({ paymentMode }) => paymentMode !== CASH);
  const fromWallet = wanted.way === 'online_wallet';
  const refused = paid && fromWallet && whyNot(sandbox, buyer, priceOf(paid));
  if (refused) return no(refused.responseMessage.en, refused.responseMessage.id);
  if (sandbox.market().takeFromStock(orders.flatMap(({ items }) => items)).length) return soldOut;
  if (paid) {
    const title = `Pesanan: ${paid.items.map(({ product }) => product.title).join(', ')}`;
    if (fromWallet) pay(sandbox, buyer, { to: sharesOf(paid), title, bought: true });
    else book.payFromOutside(paid, title);
    paid.payer = fromWallet ? buyer.wallet?.ovraId : outside;
  }
  sandbox.market().removeItems(buyer, ids);
  for (const order of orders) book.add(order);
  return placed;
}
