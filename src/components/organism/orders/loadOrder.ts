/*
 * Fetches one order by its id, and throws if the reply holds none with an id and a readable item.
 */
import { call } from '@/api/call';
import { at } from '@/api/read';
import { type Order, orderOf } from './order';

/** An order as it stands now. */
export async function loadOrder(orderId: string, signal?: AbortSignal): Promise<Order> {
  const order = orderOf(at(await call('market.orderDetails', { query: { orderId }, signal }), 'order'));
  if (!order) throw new Error('The reply has no order');
  return order;
}
