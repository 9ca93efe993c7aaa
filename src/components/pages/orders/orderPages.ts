import { call } from '@/api/call';
import { at, list } from '@/api/read';
import type { PageSource } from '@/components/organism/loading/Pages';
import { type Order, type OrderItem, ordersOf } from '@/components/organism/orders/order';

const SIZE = 10;

/** The search of the history: by name or by state. The other one is empty. */
export type Sought = { name: string; itemStatus: string };

/** A row of the history: a whole order or, in a search for items, one of them. */
export type OrderRow = { order: Order; item: OrderItem };

/** The buyer's orders, page by page. Orders with items from both halves of the market are left out. */
function pagesOf(from: string, rowsOf: (order: Order) => OrderRow[], sought?: Sought): PageSource<OrderRow> {
  return {
    size: SIZE,
    key: ({ order, item }) => `${order._id} ${item._id}`,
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

const itemsOf = (order: Order): OrderRow[] => order.items.map(item => ({ order, item }));

/** One row for each order, or for each item that was found. */
export const orderPages = (from: string, sought?: Sought) => pagesOf(from, order => itemsOf(order).slice(0, 1), sought);

/** One row for each item. */
export const itemPages = (from: string) => pagesOf(from, itemsOf);
