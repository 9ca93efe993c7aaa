import { unlessLeft } from '@/api/asker';
import { canStillArrive } from '@/api/once/attempts';
import { unread } from '@/api/unread';
import { alert, pageSeen } from '@/platform/notices';
import { store } from '@/store/store';
import { refreshBalance } from '@/store/user';
import { wordOf } from '@/translations/words';
import { inMoney } from '../rupiah';
import { kindOf, type Sayings } from './kinds';
import { type PaymentState, type Traced, timesPaid } from './lookUp';
import { isSamePayment, openPayments } from './openPayments';
import { closeRequest } from './openRequest';
import { type Payment, type Receipt, receiverName } from './order';
import { notePaid } from './paidRequests';
import { words } from './words';

export function sayingOf({ order }: Payment, what: keyof Sayings): string {
  const { says } = kindOf(order);
  return wordOf(words, says?.[what] ?? what, { amount: inMoney(order), who: receiverName(order.to) });
}

/** A sentence about how a payment ended. */
export const sentenceOf = (payment: Payment, found: PaymentState): string =>
  sayingOf(payment, found === 'paid' ? 'arrived' : found === 'refused' ? 'notArrived' : 'unclear');

/** Tells the user how a payment ended, when its page can't. */
export const tellOf = (payment: Payment, found: PaymentState) => void alert('', sentenceOf(payment, found));

/** If this can't be stored now, the next look finds it out again. */
export const forget = (payment: Payment) => openPayments.drop(payment).catch(() => undefined);

/** Payments of which the service's history shows the same. */
const isAlike = ({ order: one }: Payment, { order: other }: Payment) =>
  one.kind === other.kind && one.amount === other.amount && one.to.name === other.to.name;

/** The changes to an open payment when a similar one has ended: the service's history can't tell the two apart. */
function newsOf(other: Payment, payment: Payment, { id }: Traced, by: Teller): Partial<Payment> {
  const { before, answered = 0 } = other;
  const isLike = isAlike(other, payment);
  // The row of the ended payment can't be the other one's.
  const rows = id && before ? { before: [...before, id] } : { answered: answered + 1 };
  const isInItsPlace = isLike && by === 'page' && other.order.to.accountId === payment.order.to.accountId;
  return { ...(isLike && rows), ...(isInItsPlace && { isGivenUp: true, isReplaced: true }) };
}

/**
 * Forgets a payment that is over. Similar ones are changed in the same step: otherwise they would take its row of the
 * history for theirs.
 */
function close(payment: Payment, traced: Traced, by: Teller) {
  const { paysAgain, settles } = kindOf(payment.order).repeat;
  return openPayments.edit(all =>
    all.flatMap((other): Payment | readonly Payment[] => {
      if (isSamePayment(other, payment)) return [];
      if (traced.found !== 'paid') return other;
      if (settles?.(payment.order, other.order)) return [];
      return paysAgain ? { ...other, ...newsOf(other, payment, traced, by) } : other;
    }),
  );
}

/** The latest payments whose copies the history can't tell from other payments. */
let latest: readonly Payment[] = [];

/** Tells the user if the line has brought a payment twice, and both were paid: only they can ask for one back. */
async function tellIfTwice(payment: Payment) {
  const { order, sentAt } = payment;
  latest = [...latest.filter(canStillArrive), payment];
  if ((await timesPaid(payment)) < 2) return;
  // The second row can be a similar payment that the user wanted, too.
  const others = [...(await openPayments.read()), ...latest].filter(other => !isSamePayment(other, payment));
  if (others.some(other => isAlike(other, payment))) return;
  const text = wordOf(words, 'paidTwice', { amount: inMoney(order), who: receiverName(order.to) });
  const news = { id: `paid twice ${sentAt}`, text };
  await unread.note(news);
  void alert('', text).then(() => unread.read(news));
}

/** The way in which the user is told: by the page in front, or by a message over all pages. */
type Teller = 'page' | 'word';

/**
 * Ends a payment that is over, or whose end will never be known. This is noted before the phone forgets the payment,
 * and until the user has read it: if the app is closed before, its next start tells them. Returns the receipt, if there
 * is one.
 */
export async function closePayment(payment: Payment, traced: Traced, by: Teller): Promise<Receipt | undefined> {
  const { found, reply } = traced;
  const { request } = payment.order;
  const { receipt: receiptOf, whenPaid, repeat } = kindOf(payment.order);
  const receipt = found === 'paid' ? receiptOf?.(payment, reply) : undefined;
  const text = found === 'unsure' ? sayingOf(payment, 'neverKnown') : sentenceOf(payment, found);
  const news = { id: `payment ${payment.sentAt}`, text, page: receipt };
  const read = () => unread.read(news);
  // The end was noted, but the app was closed before it forgot the payment.
  const isTold = unread.isTold(news.id);
  const paid = found === 'paid' ? request : undefined;
  const isNoted = await Promise.all([unread.note(news), paid && notePaid(paid.id)]).then(() => true, unlessLeft);
  if (by === 'word' && !isTold) {
    receipt?.show();
    void alert('', news.text).then(read);
    store.dispatch(refreshBalance(true));
  }
  if (found === 'paid') whenPaid?.(payment);
  // Before the phone forgets the payment: if the app is closed now, its next start does it again.
  if (paid) closeRequest(paid);
  if (isNoted) await close(payment, traced, by).catch(() => undefined);
  if (found === 'paid' && repeat.paysAgain) void tellIfTwice(payment).catch(() => undefined);
  if (by === 'page') void pageSeen().then(read);
  return receipt;
}
