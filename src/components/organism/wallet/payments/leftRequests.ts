import { at, list, number, record } from '@/api/read';
import { entries } from '@/store/storage';
import { openPayments, payerNow } from './openPayments';
import type { PaymentOrder } from './order';

// Lists offer a request until it is paid. Who signs out before they know that is offered it again, and could pay it twice.
// So the ids of such payments stay on the phone.

const ENTRY = 'leftRequests';
const REMEMBERED = 20;

const read = async () => list(JSON.parse((await entries.get(ENTRY)) ?? '[]'));

/** For who signs out. */
export async function leaveRequests() {
  const open = await openPayments.read();
  const left = open.flatMap(({ order: { request }, isPaid, body, sentAt }) =>
    request && !isPaid ? [{ id: request.id, body, sentAt }] : [],
  );
  if (left.length) await entries.set(ENTRY, JSON.stringify([...(await read()), ...left].slice(-REMEMBERED)));
}

/** Goes on with what was sent for a request before its payer had signed out. */
export async function takeUp(order: PaymentOrder) {
  const all = await read();
  const left = all.find(each => at(each, 'id') === order.request?.id);
  if (!left) return;
  const { body, sentAt } = record(left);
  await openPayments.keep({ order, body: record(body), payer: payerNow(), sentAt: number(sentAt) ?? 0 });
  await entries.set(ENTRY, JSON.stringify(all.filter(each => each !== left)));
}
