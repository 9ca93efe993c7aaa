import { unlessLeft } from '@/api/asker';
import { call } from '@/api/call';
import { canStillArrive } from '@/api/once/attempts';
import { isSame } from '@/api/once/same';
import { at, text } from '@/api/read';
import { store } from '@/store/store';
import { textOf } from '@/translations/useText';
import { wordOf } from '@/translations/words';
import { changesIn, itemsOf, type Purchase } from '../../checkout/purchase';
import { cartItems, forgetItems, readCart } from '../../market/cart';
import { ordersOf } from '../../orders/order';
import { orderChanged } from '../../orders/orderChanged';
import { sendGoodsTo } from './destination';
import type { Kind, Trace } from './kinds';
import { type PayBody, type Payment, type PaymentOrder, unanswered } from './order';
import { words } from './words';

/** Every order names this area. The real delivery address is stored with the cart. */
export const AREA = 'DKA00001';

/** An order takes several reads, and a poor line breaks some of them: each is tried twice. */
const patiently = <Answer>(ask: () => Promise<Answer>): Promise<Answer | undefined> =>
  ask().catch(error => unlessLeft(error) ?? ask().catch(unlessLeft));

const hasCart = async () =>
  (await patiently(async () => {
    await readCart();
    return true;
  })) ?? false;

type Buying = Pick<PaymentOrder, 'purchase'>;
const idsOf = ({ purchase }: Buying) => purchase?.items.map(({ _id }) => _id) ?? [];

type Goods = { productId: string; quantity: number; price: number };
const goodsOf = (items: readonly Goods[]) =>
  items
    .map(({ productId, quantity, price }) => [productId, quantity, price].join(' '))
    .sort()
    .join();

/**
 * Finds the orders that a payment can have made. The app doesn't know their ids, but they have the same goods. Once the
 * items have left the cart, no other order can come from it.
 */
async function traces({ order }: Payment): Promise<Trace[] | undefined> {
  const { purchase } = order;
  // The cart is read first: if an order takes the items after that, it is already in the list of orders.
  if (!purchase || !(await hasCart())) return undefined;
  const inCart = cartItems(store.getState().marketplace.cart, purchase.half).map(({ _id }) => _id);
  const reply = await patiently(() => call('market.orderList', { body: { page: 1, pageLimit: 10 } }));
  if (at(reply, 'success') !== true) return undefined;
  // Items that are paid at the door make an order of their own.
  const sent = purchase.items.filter(({ sending }) => sending);
  const wanted = goodsOf(sent.length ? sent : purchase.items);
  const found = ordersOf(at(reply, 'orders')).filter(
    ({ status, items }) => status !== 'failed' && goodsOf(items) === wanted,
  );
  const isGone = idsOf(order).some(id => !inCart.includes(id));
  return [
    ...found.map(({ _id }): Trace => ({ id: _id, is: 'paid' })),
    ...(isGone ? [{ id: 'gone', is: 'refused' } as const] : []),
  ];
}

export const sharesItems = (one: Buying, other: Buying) => idsOf(one).some(id => idsOf(other).includes(id));

/** Whether an earlier order that may still arrive would be sent to the address of the next one. */
export const wouldGoAlong = ({ order, sentAt, isOnPage }: Payment, next: Buying): boolean =>
  !isOnPage &&
  canStillArrive({ sentAt }) &&
  [order, next].every(({ purchase }) => purchase?.to) &&
  JSON.stringify(order.purchase?.to) !== JSON.stringify(next.purchase?.to);

/** Orders of goods. The service takes each item of the cart once, whatever is sent again. */
const goods = (paidBy: Kind['paidBy'], bodyOf: (purchase: Purchase) => PayBody) =>
  ({
    async prepare({ purchase }) {
      if (!purchase || !(await hasCart())) return unanswered();
      const changes = changesIn(purchase);
      if (changes.length) return { is: 'refused', text: changes.join('\n') };
      // Another address may have arrived since the page has stored this one.
      const told = purchase.to && (await sendGoodsTo(purchase.to));
      if (told?.is === 'refused') return { is: 'refused', text: told.text };
      if (told && told.is !== 'done') return unanswered();
      // A copy of an earlier address could win over this one before the order comes.
      const addresses = purchase.to ? await sendGoodsTo.onTheWay() : [];
      if (addresses.some(address => !isSame(address, purchase.to)))
        return { is: 'refused', text: wordOf(words, 'formerAddress') };
      return { is: 'ready', body: { productsFrom: purchase.half, ...bodyOf(purchase), items: itemsOf(purchase) } };
    },
    paidBy,
    refusalOf: reply => text(at(reply, 'message', 'en')) || 'Something went wrong',
    traces,
    repeat: {
      isNewRow: true,
      isTakenOnce: true,
      blocks: wouldGoAlong,
      isAgain: (order, before) => idsOf(order).join() === idsOf(before.order).join(),
      settles: sharesItems,
    },
    says: {
      arrived: 'orderArrived',
      notArrived: 'orderNotArrived',
      unclear: 'orderUnclear',
      openPayment: 'openOrder',
    },
    whenPaid({ order }) {
      forgetItems(idsOf(order));
      orderChanged.send();
      void readCart().catch(() => undefined);
    },
  }) satisfies Kind;

const fromWallet = ({ isSingle, items: [item] }: Purchase): PayBody => ({
  ...(isSingle && item && { itemId: item._id }),
  paymentMode: 'online_wallet',
  receiver_area_code: AREA,
});

export const goodsKinds = {
  mallOrder: goods('market.placeOrderForMall', fromWallet),
  minimartOrder: goods('market.placeOrderForVariant', fromWallet),
  cashOrder: {
    ...goods('market.placeOrderForVariant', () => ({})),
    hasNoPin: true,
    refusalOf: reply =>
      text(at(reply, 'message', 'en')) || text(at(reply, 'message')) || textOf('MarketPlaceHome', 'errorMsg'),
  },
  /** An order that a web page places, and whose money it takes. */
  pageOrder: {
    ...goods('market.placeOrderForMall', () => ({ isOnPage: true })),
    says: { arrived: 'pagePaid', notArrived: 'orderNotArrived', unclear: 'orderUnclear', openPayment: 'openOrder' },
  },
} satisfies Record<string, Kind>;
