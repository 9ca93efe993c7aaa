import { unlessLeft } from '@/api/asker';
import { type ChangeEndpoint, change, messageOf, type Outcome } from '@/api/call';
import { tellFailure } from '@/api/tellFailure';
import { alert } from '@/platform/notices';
import { textOf } from '@/translations/useText';
import { confirm } from '../confirm';
import { pay } from '../wallet/payments/pay';
import { loadOrder } from './loadOrder';
import { isCash, type Order, type OrderLine } from './order';

export const UPDATED = 'Order updated successfully';

/** Has an order changed. An answer that got lost is made up for by a look at the order. */
async function changeOrder(
  name: ChangeEndpoint,
  orderId: string,
  more: Record<string, string>,
  isDone: (order: Order) => boolean,
): Promise<Outcome> {
  const outcome = await change(name, { body: { orderId, ...more } });
  if (outcome.is !== 'unclear') return outcome;
  const order = await loadOrder(orderId).catch(unlessLeft);
  return order && isDone(order) ? { is: 'done', reply: undefined } : outcome;
}

const isCancelled = ({ status }: OrderLine) => status === 'cancelled';

export const cancelLine = ({ _id: orderId }: Order, { _id: itemId }: OrderLine) =>
  changeOrder('market.cancelOrder', orderId, { status: 'cancelled', itemId }, ({ items }) =>
    items.some(line => line._id === itemId && isCancelled(line)),
  );

export const cancelOrder = ({ _id: orderId }: Order) =>
  changeOrder('market.cancelOrderMall', orderId, {}, ({ items }) => items.every(isCancelled));

/** Asks whether the goods are there. */
export const isDelivered = () =>
  confirm({
    title: textOf('MarketPlaceHome', 'confirmaton'),
    text: textOf('MarketPlaceHome', 'productDelivered'),
    yes: textOf('MarketPlaceHome', 'yes'),
    no: textOf('MarketPlaceHome', 'cancel'),
  });

/** Says what a service has refused as the title, which is how orders say it. */
export function tellRefused(outcome: Outcome) {
  if (outcome.is === 'refused') alert(outcome.text || 'Failed');
  else tellFailure(outcome);
}

async function completeCash({ _id: orderId }: Order, { _id: itemId }: OrderLine): Promise<string | undefined> {
  if (!(await isDelivered())) return undefined;
  const outcome = await changeOrder('market.codOrderComplete', orderId, { status: 'complete', itemId }, ({ items }) =>
    items.some(line => line._id === itemId && line.remitTransactionInitiated),
  );
  if (outcome.is === 'done') return messageOf(outcome.reply) || UPDATED;
  tellRefused(outcome);
  return undefined;
}

/**
 * The buyer has the goods. What was paid at the door is complete then; for everything else the shop gets its money, once.
 * Answers what to say; nothing when it wasn't confirmed, and then the user has been told why.
 */
export async function confirmReceipt(order: Order, line: OrderLine): Promise<string | undefined> {
  if (isCash(order)) return completeCash(order, line);
  const end = await pay({
    kind: 'release',
    to: { accountId: line._id, name: line.shop.name },
    amount: line.price * line.quantity,
    note: '',
    line: { orderId: order._id, itemId: line._id },
  });
  if (end.is === 'refused') await alert('Failed', end.text, 'Okay');
  return end.is === 'paid' ? UPDATED : undefined;
}
