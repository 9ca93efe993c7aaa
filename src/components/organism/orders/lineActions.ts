import { isCash, type Order, type OrderLine } from './order';

/** Who looks at a line, and on which page. */
export type Viewer = 'buyer' | 'buyerList' | 'buyerDetails' | 'seller' | 'sellerList';

/** What can be done with a line. */
export type LineAction =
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

type When = (line: OrderLine, order: Order) => boolean;

const is =
  (...statuses: string[]): When =>
  ({ status }) =>
    statuses.includes(status);
const isNot =
  (...statuses: string[]): When =>
  ({ status }) =>
    !statuses.includes(status);

/** An offer isn't an order yet, and one whose payment failed never was. */
const isPlaced: When = (_line, { status }) => status !== 'offer' && status !== 'failed';
const isOffer: When = (_line, { status }) => status === 'offer';
const isPending: When = (line, order) => isOffer(line, order) && order.paymentStatus === 'pending';
const isOpen: When = ({ remitTransactionInitiated }) => !remitTransactionInitiated;
const all =
  (...tests: When[]): When =>
  (line, order) =>
    tests.every(test => test(line, order));

/** In the order in which the buttons stand. */
const rows: Record<Viewer, [LineAction, When][]> = {
  buyer: [
    ['receive', all(is('delivered'), isOpen)],
    ['review', is('delivered')],
    ['track', all(is('on shipping', 'delivered', 'completed'), (_line, order) => !isCash(order))],
    ['askSeller', isNot('failed', 'cancelled')],
  ],
  buyerList: [
    ['cancel', all(is('new'), (_line, { status }) => status !== 'failed')],
    ['explainOffer', all(is('new'), isPending)],
  ],
  buyerDetails: [
    ['review', all(isNot('cancelled', 'failed'), isPlaced)],
    ['receive', all(isNot('cancelled', 'failed'), isPlaced, isOpen)],
  ],
  seller: [
    ['askBuyer', ({ productsFrom }) => productsFrom === 'minimart'],
    ['deliver', all(isNot('failed'), isPlaced, (_line, order) => isCash(order))],
  ],
  sellerList: [
    ['accept', all(isNot('cancelled', 'delivered'), isOffer)],
    ['decline', all(isNot('cancelled', 'delivered'), isOffer)],
  ],
};

/** What a viewer can do with a line, as buttons in this order. */
export const lineActions = (order: Order, line: OrderLine, viewer: Viewer): LineAction[] =>
  rows[viewer].filter(([, when]) => when(line, order)).map(([action]) => action);

export type Stamp = 'cancel' | 'delivered' | 'pending';

/** The stamp on a line in a list. */
export function stampOf(order: Order, line: OrderLine): Stamp | undefined {
  if (line.status === 'cancelled') return 'cancel';
  if (line.status === 'delivered') return 'delivered';
  return isPending(line, order) ? 'pending' : undefined;
}
