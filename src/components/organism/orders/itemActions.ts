/*
 * Works out from an order and one of its items which buttons a viewer gets and which stamp the
 * item bears. A table pairs each viewer's actions with tests; `itemActions` keeps the pairs whose
 * test passes, so moving a row moves its button. The tests weigh two separate statuses, the item's
 * and the order's, and nothing is stored between calls.
 */
import { isCash, type Order, type OrderItem } from './order';

/** The person who sees an item, and the page. */
export type Viewer = 'buyer' | 'buyerList' | 'buyerDetails' | 'seller' | 'sellerList';

export type ItemAction =
  | 'receive'
  | 'review'
  | 'track'
  | 'askSeller'
  | 'cancel'
  | 'explainOffer'
  | 'askBuyer'
  | 'deliver'
  | 'accept'
  | 'decline';

type When = (item: OrderItem, order: Order) => boolean;

/**
 * Reads the item's own status, while `isPlaced` and `isOffer` read the order's; mixing them up
 * changes who sees which button.
 */
const is =
  (...statuses: string[]): When =>
  ({ status }) =>
    statuses.includes(status);
const isNot =
  (...statuses: string[]): When =>
  ({ status }) =>
    !statuses.includes(status);

/** An offer isn't an order yet, and one whose payment failed never was. */
const isPlaced: When = (_item, { status }) => status !== 'offer' && status !== 'failed';
const isOffer: When = (_item, { status }) => status === 'offer';
const isPending: When = (item, order) => isOffer(item, order) && order.paymentStatus === 'pending';
/**
 * Once the item carries this flag, 'receive' goes away: a delivered item then keeps 'review' for
 * the buyer but can't be confirmed again.
 */
const isOpen: When = ({ remitTransactionInitiated }) => !remitTransactionInitiated;
const all =
  (...tests: When[]): When =>
  (item, order) =>
    tests.every(test => test(item, order));

/** In the order in which the buttons stand. */
const rows: Record<Viewer, [ItemAction, When][]> = {
  buyer: [
    ['receive', all(is('delivered'), isOpen)],
    ['review', is('delivered')],
    ['track', all(is('on shipping', 'delivered', 'completed'), (_item, order) => !isCash(order))],
    ['askSeller', isNot('failed', 'cancelled')],
  ],
  buyerList: [
    ['cancel', all(is('new'), (_item, { status }) => status !== 'failed')],
    ['explainOffer', all(is('new'), isPending)],
  ],
  buyerDetails: [
    ['review', all(isNot('cancelled', 'failed'), isPlaced)],
    ['receive', all(isNot('cancelled', 'failed'), isPlaced, isOpen)],
  ],
  seller: [
    ['askBuyer', ({ productsFrom }) => productsFrom === 'minimart'],
    ['deliver', all(isNot('failed'), isPlaced, (_item, order) => isCash(order))],
  ],
  sellerList: [
    ['accept', all(isNot('cancelled', 'delivered'), isOffer)],
    ['decline', all(isNot('cancelled', 'delivered'), isOffer)],
  ],
};

/** The actions that a viewer can take on an item, in the order of their buttons. */
export const itemActions = (order: Order, item: OrderItem, viewer: Viewer): ItemAction[] =>
  rows[viewer].filter(([, when]) => when(item, order)).map(([action]) => action);

export type Stamp = 'cancel' | 'delivered' | 'pending';

export function stampOf(order: Order, item: OrderItem): Stamp | undefined {
  if (item.status === 'cancelled') return 'cancel';
  if (item.status === 'delivered') return 'delivered';
  // Only items neither cancelled nor delivered get here, so a delivered item of a pending offer is
  // stamped 'delivered', not 'pending'.
  return isPending(item, order) ? 'pending' : undefined;
}
