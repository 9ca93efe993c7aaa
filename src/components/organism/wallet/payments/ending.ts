import { unlessLeft } from '@/api/asker';
import { unread } from '@/api/unread';
import { alert, pageSeen } from '@/platform/notices';
import { store } from '@/store/store';
import { refreshBalance } from '@/store/user';
import { wordOf } from '@/translations/words';
import { inMoney } from '../rupiah';
import { kindOf, type Sayings } from './kinds';
import type { PaymentState, Traced } from './lookUp';
import { isSamePayment, openPayments } from './openPayments';
import { closeRequest } from './openRequest';
import { type Payment, type PaymentOrder, receiverName } from './order';
import { words } from './words';

export function sayingOf({ order }: Payment, what: keyof Sayings): string {
  const { says } = kindOf(order);
  return wordOf(words, says?.[what] ?? what, { amount: inMoney(order), who: receiverName(order.to) });
}

/** What is known of a payment, in a sentence. */
export const sentenceOf = (payment: Payment, found: PaymentState): string =>
  sayingOf(payment, found === 'paid' ? 'arrived' : found === 'refused' ? 'notArrived' : 'unclear');

/** Says so when the payment's page doesn't, or has gone. */
export const tellOf = (payment: Payment, found: PaymentState) => void alert('', sentenceOf(payment, found));

/** What the user holds in hand for the money, where there is such a thing. */
export const receiptOf = (payment: Payment, reply: unknown) => kindOf(payment.order).receipt?.(payment, reply);

/** What can't be stored now is found out again with the next look. */
export const forget = (payment: Payment, isClosed: boolean) =>
  (isClosed ? openPayments.drop(payment) : openPayments.keep({ ...payment, isPaid: true })).catch(() => undefined);

function isSettledBy({ order }: Payment, other: Payment): boolean {
  const { settles } = kindOf(order).repeat;
  return settles?.(order, other.order) ?? false;
}

/** What the end of one payment says of another that its service can't tell from it. */
function newsOf(other: Payment, { order }: Payment, { id }: Traced, by: Teller): Partial<Payment> {
  const { before, answered = 0 } = other;
  const of = ({ kind, amount, to }: PaymentOrder) => [kind, amount, to.name].join();
  const isLike = of(other.order) === of(order);
  // Its row is none of the other one's.
  const rows = id && before ? { before: [...before, id] } : { answered: answered + 1 };
  const isInItsPlace = by === 'page' && other.order.to.accountId === order.to.accountId;
  return { ...(isLike && rows), ...(isInItsPlace && { isGivenUp: true }) };
}

/** Others can be over with a payment that has arrived. */
async function settleOthers(payment: Payment, traced: Traced, by: Teller) {
  const { paysAgain } = kindOf(payment.order).repeat;
  for (const other of await openPayments.read()) {
    if (isSamePayment(other, payment)) continue;
    if (isSettledBy(payment, other)) await forget(other, true);
    else if (paysAgain) await openPayments.keep({ ...other, ...newsOf(other, payment, traced, by) });
  }
}

/** What tells it: the page in front, or else words over whatever is there. */
export type Teller = 'page' | 'word';

/**
 * A payment is over. That is noted before the phone forgets the payment, and until the user has read it: if the app is closed
 * before, the next start tells.
 */
export async function closePayment(payment: Payment, traced: Traced, by: Teller) {
  const { found, reply } = traced;
  const { request, kind } = payment.order;
  const { whenPaid } = kindOf({ kind });
  const receipt = found === 'paid' ? receiptOf(payment, reply) : undefined;
  const news = { id: `payment ${payment.sentAt}`, text: sentenceOf(payment, found), page: receipt };
  const read = () => unread.read(news);
  const isNoted = await unread.note(news, by).then(() => true, unlessLeft);
  if (by === 'word') {
    receipt?.show();
    void alert('', news.text).then(read);
    store.dispatch(refreshBalance(true));
  }
  if (found === 'paid') whenPaid?.(payment);
  const isClosed = found === 'refused' || !request || (await closeRequest(request));
  if (isNoted) await forget(payment, isClosed);
  if (found === 'paid') await settleOthers(payment, traced, by).catch(() => undefined);
  if (by === 'page') void pageSeen().then(read);
}
