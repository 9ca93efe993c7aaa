import { call } from '@/api/call';
import { at, list } from '@/api/read';
import type { PageSource } from '@/components/organism/loading/Pages';
import { type Order, type OrderLine, ordersOf } from '@/components/organism/orders/order';

const SIZE = 10;

/** What the history is searched by; each leaves the other empty. */
export type Sought = { name: string; itemStatus: string };

/** An order as a row of the history: the whole, or one of its lines where lines were sought. */
export type OrderRow = { order: Order; line: OrderLine };

type Source<Item> = Pick<PageSource<Item>, 'ask' | 'isLast' | 'size' | 'read'>;

/** The buyer's orders, page by page. Only those that are wholly from one half of the market count. */
function pagesOf<Item>(from: string, rowsOf: (order: Order) => Item[], sought?: Sought): Source<Item> {
  return {
    size: SIZE,
    ask: (page, _held, signal) =>
      call('market.orderList', {
        body: { page, pageLimit: SIZE, ...(sought && { isFilter: true, ...sought }) },
        signal,
      }),
    read: reply =>
      at(reply, 'success') === true
        ? ordersOf(at(reply, 'orders'))
            .filter(({ items }) => items.every(({ productsFrom }) => productsFrom.includes(from)))
            .flatMap(rowsOf)
        : undefined,
    isLast: (_items, reply) => list(at(reply, 'orders')).length === 0,
  };
}

const keyOf = ({ order, line }: OrderRow) => `${order._id} ${line._id}`;

/** One row for each order, or for each line that was found. */
export const orderPages = (from: string, sought?: Sought): PageSource<OrderRow> => ({
  ...pagesOf(from, order => order.items.slice(0, 1).map(line => ({ order, line })), sought),
  key: keyOf,
});

/** One row for each line. */
export const linePages = (from: string): PageSource<OrderRow> => ({
  ...pagesOf(from, order => order.items.map(line => ({ order, line }))),
  key: keyOf,
});
