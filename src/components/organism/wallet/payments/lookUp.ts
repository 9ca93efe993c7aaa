import { forAsker, unlessLeft } from '@/api/asker';
import { LONGEST_WAY } from '@/api/once/attempts';
import { unread } from '@/api/unread';
import { alert, pageSeen, saying } from '@/platform/notices';
import { store } from '@/store/store';
import { refreshBalance } from '@/store/user';
import { wordOf } from '@/translations/words';
import { inMoney } from '../rupiah';
import { kindOf, type Sayings, type Trace } from './kinds';
import { isSamePayment, openPayments } from './openPayments';
import { closeRequest } from './openRequest';
import { type Payment, type PaymentOrder, receiverName } from './order';
import { words } from './words';

/** What the history says of a payment. `absent`: it can be read, and the payment isn't in it. */
export type PaymentState = 'paid' | 'refused' | 'absent' | 'unreadable';

async function tracesOf(payment: Payment): Promise<Trace[] | undefined> {
  const { traces } = kindOf(payment.order);
  return traces(payment).catch(unlessLeft);
}

/** What has to be known before a payment without an id is sent, or it can't be found again. */
export const rowsBefore = async (payment: Payment): Promise<Payment['before']> =>
  (await tracesOf(payment))?.map(({ id }) => id);

/** The payment's row would be known by not having been there before, and nobody could read that in time. */
function isUnknowable({ order, before }: Payment): boolean {
  const { isNewRow, isUnlikeOthers } = kindOf(order).repeat;
  return isNewRow === true && !isUnlikeOthers && !before;
}

/** With the row that tells it, and what the service would have answered, where the history keeps that. */
export type Traced = { found: PaymentState; id?: string; reply?: unknown };

async function lookUp(payment: Payment): Promise<Traced> {
  const { paysAgain } = kindOf(payment.order).repeat;
  // What can be sent again without harm brings its answer then.
  if (isUnknowable(payment)) return { found: paysAgain ? 'unreadable' : 'absent' };
  const traces = await tracesOf(payment);
  if (!traces) return { found: 'unreadable' };
  const { before = [], answered = 0 } = payment;
  const trace = traces.filter(({ id }) => !before.includes(id))[answered];
  return trace ? { found: trace.is, id: trace.id, reply: trace.reply } : { found: 'absent' };
}

/** How long after each other the history is looked at, while the user waits. */
const pauses = [0, 1000, 2000, 4000];
const LONGEST_WAIT = 15_000;

/** Nobody read the history before it was sent. Then only one without any row like it says that a refusal is one. */
async function lookAround(payment: Payment): Promise<Traced> {
  const { paysAgain } = kindOf(payment.order).repeat;
  const isRefused = !paysAgain || (await tracesOf(payment))?.length === 0;
  return { found: isRefused ? 'refused' : 'unreadable' };
}

async function lookAgain(payment: Payment, isRefused: boolean): Promise<Traced> {
  if (isUnknowable(payment)) return isRefused ? lookAround(payment) : { found: 'unreadable' };
  const since = Date.now();
  let traced: Traced = { found: 'unreadable' };
  for (const time of pauses) {
    await forAsker(new Promise(resolve => setTimeout(resolve, time)));
    traced = await lookUp(payment);
    const { found } = traced;
    if (found === 'absent' && isRefused) return { found: 'refused' };
    if (found === 'paid' || found === 'refused' || Date.now() - since > LONGEST_WAIT) break;
  }
  return traced;
}

/**
 * Looks for a payment that was just sent. A refusal alone proves nothing: the line may have brought the payment twice, and this
 * be the answer to the second. `isRefused` says that nothing else is on its way either.
 */
export const findPayment = (payment: Payment, isRefused: boolean): Promise<Traced> =>
  saying(wordOf(words, 'lookingUp'), lookAgain(payment, isRefused));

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
const forget = (payment: Payment, isClosed: boolean) =>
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
  const news = `payment ${payment.sentAt}`;
  const receipt = found === 'paid' ? receiptOf(payment, reply) : undefined;
  const read = () => unread.read(news);
  const isNoted = await unread
    .note({ id: news, text: sentenceOf(payment, found), page: receipt }, by)
    .then(() => true, unlessLeft);
  if (by === 'word') {
    receipt?.show();
    void alert('', sentenceOf(payment, found)).then(read);
    store.dispatch(refreshBalance(true));
  }
  if (found === 'paid') whenPaid?.(payment);
  const isClosed = found === 'refused' || !request || (await closeRequest(request));
  if (isNoted) await forget(payment, isClosed);
  if (found === 'paid') await settleOthers(payment, traced, by).catch(() => undefined);
  if (by === 'page') void pageSeen().then(read);
}

const DAY = 24 * 60 * 60 * 1000;

/** Nothing is on its way for a day: what isn't in the history by then was never paid. Who has given it up is free sooner. */
const isOld = ({ sentAt, isGivenUp }: Payment) => Date.now() - sentAt > (isGivenUp ? LONGEST_WAY : DAY);

/** Its user has paid again in its place, and nobody asks for it any more. */
export const isReplaced = ({ order, isGivenUp }: Payment) =>
  isGivenUp === true && kindOf(order).repeat.paysAgain === true;

/** Payments of pages that were left, by when they were sent: whoever looks for them alone also tells of them. */
const lookedUpAlone = new Set<number>();

export async function findAlone(payment: Payment, isRefused: boolean): Promise<Traced> {
  lookedUpAlone.add(payment.sentAt);
  const traced = await findPayment(payment, isRefused);
  // Another look may have read the open payments before this one was closed.
  if (traced.found !== 'paid') lookedUpAlone.delete(payment.sentAt);
  return traced;
}

export type Seen = { payment: Payment; found: PaymentState };

async function lookAt(payment: Payment): Promise<Seen | undefined> {
  const { request } = payment.order;
  if (payment.isPaid) {
    await forget(payment, !request || (await closeRequest(request)));
    return undefined;
  }
  const traced = await lookUp(payment);
  const isOver = isOld(payment);
  // Nobody will ever find out, and the user has long asked at the shop, or seen what the history shows.
  if (isOver && (isUnknowable(payment) || (traced.found === 'unreadable' && traced.id))) {
    await forget(payment, true);
    return undefined;
  }
  const found = isOver && traced.found === 'absent' ? 'refused' : traced.found;
  // Who has left a web page has mostly paid nothing.
  const isNews = found === 'paid' || !(payment.isOnPage || isReplaced(payment));
  if (found === 'refused' && !isNews) await forget(payment, true);
  else if (found === 'paid' || found === 'refused') await closePayment(payment, { ...traced, found }, 'word');
  return isNews ? { payment, found } : undefined;
}

async function lookAtAll(): Promise<Seen[]> {
  const seen: Seen[] = [];
  for (const { sentAt } of await openPayments.read()) {
    // The end of one can be that of others, or tell more of them.
    const payment = (await openPayments.read()).find(each => each.sentAt === sentAt);
    const found = payment && !lookedUpAlone.has(sentAt) && (await lookAt(payment));
    if (found) seen.push(found);
  }
  return seen;
}

let looking: Promise<Seen[]> | undefined;

/**
 * Looks once at every payment that isn't over, and tells the user what has become of it. Whoever asks while a look is
 * under way shares it, so that everything is told once.
 */
export function lookAtOpenPayments(): Promise<Seen[]> {
  looking ??= lookAtAll().finally(() => {
    looking = undefined;
  });
  return looking;
}
