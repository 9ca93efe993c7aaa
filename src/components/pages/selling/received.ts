import { call, change } from '@/api/call';
import { once } from '@/api/once/once';
import { at, list } from '@/api/read';
import type { PageSource } from '@/components/organism/loading/Pages';
import { type Order, ordersOf } from '@/components/organism/orders/order';
import { orderChanged } from '@/components/organism/orders/orderChanged';
import { wordOf } from '@/translations/words';
import { words } from './words';

const SIZE = 10;

const ask = (page: number, signal?: AbortSignal) =>
  call('market.shopOrders', { body: { page, pageLimit: SIZE, orderFor: 'minimart' }, signal });

const readOrders = (reply: unknown) => (at(reply, 'success') === true ? ordersOf(at(reply, 'orders')) : undefined);

/** The orders and offers that the user's shop has received. */
export const receivedPages: PageSource<Order> = {
  size: SIZE,
  key: ({ _id }) => _id,
  ask: (page, _held, signal) => ask(page, signal),
  read: readOrders,
  isLast: (_orders, reply) => list(at(reply, 'orders')).length === 0,
};

/**
 * The present state of an order. `place` is where it was last seen in the list: since then it can only have moved down.
 * Throws if the service doesn't tell.
 */
export async function orderNow(id: string, place: number): Promise<Order | undefined> {
  const from = Math.floor(place / SIZE) + 1;
  for (const page of [from, from + 1, from + 2]) {
    const orders = readOrders(await ask(page));
    if (!orders) throw new Error('The reply has no orders');
    const found = orders.find(({ _id }) => _id === id);
    if (found) return found;
  }
  return undefined;
}

export type Decision = 'accept' | 'reject';

/** The decision on an offer; `undefined` while it is open. */
const decisionOn = ({ status, items }: Order): Decision | undefined =>
  items.every(item => item.status === 'cancelled') ? 'reject' : status === 'offer' ? undefined : 'accept';

type Said = {
  orderId: string;
  status: Decision;
  /** The order's index in its list. */
  place: number;
};

/** Accepts or declines an offer. The service takes only the first decision. */
export const decideOffer = once<Said, Order | undefined>({
  name: 'offerDecision',
  what: ({ status }) => wordOf(words, status),
  subject: ({ orderId }) => orderId,
  repeat: 'sets',
  send: ({ orderId, status }) => change('market.updateOfferStatus', { body: { orderId, status } }),
  look: ({ orderId, place }) => orderNow(orderId, place),
  says: (order, { status }) => order !== undefined && decisionOn(order) === status,
  arrived: () => orderChanged.send(),
});
