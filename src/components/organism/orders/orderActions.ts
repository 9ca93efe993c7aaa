import { change, messageOf } from '@/api/call';
import { once } from '@/api/once/once';
import type { End } from '@/api/once/row';
import { tellFailure } from '@/api/tellFailure';
import { alert } from '@/platform/notices';
import { inSentence } from '@/translations/inSentence';
import { textOf } from '@/translations/useText';
import { type Words, wordOf } from '@/translations/words';
import { confirm, type Question } from '../confirm';
import { goodsName } from '../market/items';
import { pay } from '../wallet/payments/pay';
import { inRupiah } from '../wallet/rupiah';
import { loadOrder } from './loadOrder';
import { isCash, type Order, type OrderItem } from './order';
import { orderChanged } from './orderChanged';

export const UPDATED = 'Order updated successfully';

const words = {
  cancelled: { en: 'Your cancellation', id: 'Pembatalan Anda' },
  received: { en: 'Your confirmation', id: 'Konfirmasi Anda' },
  cancel: {
    en: 'Cancel your order of “{{goods}}” for {{price}}?',
    id: 'Batalkan pesanan “{{goods}}” seharga {{price}}?',
  },
  cancelIt: { en: 'Cancel order', id: 'Batalkan pesanan' },
  keepIt: { en: 'Keep order', id: 'Jangan batalkan' },
  release: { en: 'If so, {{shop}} gets {{price}}.', id: 'Jika sudah, {{shop}} menerima {{price}}.' },
} satisfies Words;

const isCancelled = ({ status }: OrderItem) => status === 'cancelled';

/** The changes that buyers make to orders, and how an item shows that one is done. */
const actions = {
  'market.cancelOrder': { what: 'cancelled', isDone: isCancelled },
  'market.cancelOrderMall': { what: 'cancelled', isDone: isCancelled },
  'market.codOrderComplete': { what: 'received', isDone: (item: OrderItem) => item.remitTransactionInitiated },
} as const;

type OrderAction = {
  by: keyof typeof actions;
  orderId: string;
  status?: string;
  /** Left out, the whole order is meant. */
  itemId?: string;
};

/** Changes an order once. If no answer comes, the order itself tells whether it was done. */
export const changeOrder = once<OrderAction, Order>({
  name: 'order',
  what: ({ by }) => wordOf(words, actions[by].what),
  subject: ({ by, orderId, itemId = '' }) => `${by} ${orderId} ${itemId}`,
  repeat: 'sets',
  send: ({ by, ...body }) => change(by, { body }),
  look: ({ orderId }) => loadOrder(orderId),
  says({ items }, { by, itemId }) {
    const meant = items.filter(({ _id }) => !itemId || _id === itemId);
    return meant.length > 0 && meant.every(actions[by].isDone);
  },
  arrived: () => orderChanged.send(),
});

const nameOf = (item: OrderItem) => (item.quantity > 1 ? `${item.quantity} × ` : '') + goodsName(item);

/** The items' names and numbers of pieces, for a sentence. */
const namesOf = (items: readonly OrderItem[]) => inSentence(items.map(nameOf).join(', '), 100);

const priceOfAll = ({ price, quantity }: OrderItem) => price * quantity;

/** Asks before an order, or one item of it, is cancelled. Nobody can take that back. */
export const cancelQuestion = ({ items, totalPrice }: Order, item?: OrderItem): Question => ({
  text: wordOf(words, 'cancel', {
    goods: namesOf(item ? [item] : items),
    price: inRupiah(item ? priceOfAll(item) : totalPrice),
  }),
  yes: wordOf(words, 'cancelIt'),
  no: wordOf(words, 'keepIt'),
  destroys: true,
});

export const cancelItem = ({ _id: orderId }: Order, { _id: itemId }: OrderItem) =>
  changeOrder({ by: 'market.cancelOrder', orderId, status: 'cancelled', itemId });

export const cancelOrder = ({ _id: orderId }: Order) => changeOrder({ by: 'market.cancelOrderMall', orderId });

/** Marks an item as handed over by the seller. */
export const deliver = once<{ orderId: string; itemId: string }>({
  name: 'delivery',
  what: () => wordOf(words, 'received'),
  subject: ({ orderId, itemId }) => `${orderId} ${itemId}`,
  repeat: 'sets',
  send: ({ orderId, itemId }, mark) =>
    change('market.OrderStatus', {
      body: { orderId, status: 'delivered', itemId, orderFor: 'mall', date: new Date(Number(mark)).toISOString() },
    }),
  arrived: () => orderChanged.send(),
});

/** Asks the user whether the goods have arrived. */
export const isDelivered = (item: OrderItem, ...more: string[]) =>
  confirm({
    title: textOf('MarketPlaceHome', 'confirmaton'),
    text: [textOf('MarketPlaceHome', 'productDelivered'), `“${namesOf([item])}”`, ...more].join('\n'),
    yes: textOf('MarketPlaceHome', 'yes'),
    no: textOf('MarketPlaceHome', 'cancel'),
  });

/** Shows a service's refusal as the message's title, as all orders do. */
export function tellRefused(outcome: End<unknown>) {
  if (outcome.is === 'refused') alert(outcome.text || 'Failed');
  else tellFailure(outcome);
}

async function completeCash({ _id: orderId }: Order, item: OrderItem): Promise<string | undefined> {
  if (!(await isDelivered(item))) return undefined;
  const outcome = await changeOrder({ by: 'market.codOrderComplete', orderId, status: 'complete', itemId: item._id });
  if (outcome.is === 'done') return messageOf(outcome.reply) || UPDATED;
  tellRefused(outcome);
  return undefined;
}

/**
 * Confirms that the buyer has the goods. An order that was paid at the door is complete then; for any other the shop
 * gets its money, once. Returns the text to show; `undefined` if it wasn't confirmed, and then the user has been told
 * why.
 */
export async function confirmReceipt(order: Order, item: OrderItem): Promise<string | undefined> {
  if (isCash(order)) return completeCash(order, item);
  const amount = priceOfAll(item);
  const release = wordOf(words, 'release', { shop: inSentence(item.shop.name), price: inRupiah(amount) });
  if (!(await isDelivered(item, release))) return undefined;
  const end = await pay({
    kind: 'release',
    to: { accountId: item._id, name: item.shop.name },
    amount,
    note: '',
    item: { orderId: order._id, itemId: item._id },
  });
  if (end.is === 'refused') await alert('Failed', end.text, 'Okay');
  return end.is === 'paid' ? UPDATED : undefined;
}
