import { forAsker, unlessLeft } from '@/api/asker';
import { LONGEST_WAY } from '@/api/once/attempts';
import { alert, saying } from '@/platform/notices';
import { store } from '@/store/store';
import { refreshBalance } from '@/store/user';
import { wordOf } from '@/translations/words';
import { inMoney } from '../rupiah';
import { kindOf, type Sayings, type Trace } from './kinds';
import { openPayments } from './openPayments';
import { closeRequest } from './openRequest';
import { type Payment, receiverName } from './order';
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

/** With what the service would have answered, where the history keeps it. */
type Traced = { found: PaymentState; reply?: unknown };

async function lookUp(payment: Payment): Promise<Traced> {
  const { paysAgain } = kindOf(payment.order).repeat;
  // What can be sent again without harm brings its answer then.
  if (isUnknowable(payment)) return { found: paysAgain ? 'unreadable' : 'absent' };
  const traces = await tracesOf(payment);
  if (!traces) return { found: 'unreadable' };
  const trace = traces.find(({ id }) => !payment.before?.includes(id));
  return { found: trace?.is ?? 'absent', reply: trace?.reply };
}

/** How long after each other the history is looked at, while the user waits. */
const pauses = [0, 1000, 2000, 4000];
const LONGEST_WAIT = 15_000;

async function lookAgain(payment: Payment, isRefused: boolean): Promise<Traced> {
  const { paysAgain } = kindOf(payment.order).repeat;
  if (isUnknowable(payment)) {
    return { found: isRefused && !(paysAgain && payment.isRepeated) ? 'refused' : 'unreadable' };
  }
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

/** Looks for a payment that was just sent. A refusal alone proves nothing: an earlier copy of it may have been paid. */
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
export function receiptOf(payment: Payment, reply: unknown) {
  const { receipt } = kindOf(payment.order);
  return receipt && { show: receipt(payment, reply) };
}

/** What can't be stored now is found out again with the next look. */
const forget = (payment: Payment, isClosed: boolean) =>
  (isClosed ? openPayments.drop(payment) : openPayments.keep({ ...payment, isPaid: true })).catch(() => undefined);

function isSettledBy({ order }: Payment, other: Payment): boolean {
  const { settles } = kindOf(order).repeat;
  return settles?.(order, other.order) ?? false;
}

/** Others can be over with a payment that has arrived. */
async function forgetSettled(payment: Payment) {
  for (const other of await openPayments.read()) if (isSettledBy(payment, other)) await forget(other, true);
}

let forgotten: Promise<unknown> = Promise.resolve();

/**
 * A payment is over, and the page is about to tell the user. Until then the phone remembers it: if the app is killed, the
 * next start has to tell.
 */
export async function closePayment(payment: Payment, found: 'paid' | 'refused') {
  const { request, kind } = payment.order;
  const { whenPaid } = kindOf({ kind });
  if (found === 'paid') whenPaid?.(payment);
  const isClosed = found === 'refused' || !request || (await closeRequest(request));
  forgotten = new Promise(resolve => setTimeout(resolve)).then(async () => {
    await forget(payment, isClosed);
    if (found === 'paid') await forgetSettled(payment).catch(() => undefined);
  });
}

const DAY = 24 * 60 * 60 * 1000;

/** Nothing is on its way for a day: what isn't in the history by then was never paid. Who has given it up is free sooner. */
const isOld = ({ sentAt, isGivenUp }: Payment) => Date.now() - sentAt > (isGivenUp ? LONGEST_WAY : DAY);
const unlessOld = (traced: Traced, payment: Payment): Traced =>
  traced.found === 'absent' && isOld(payment) ? { found: 'refused' } : traced;

/** Nobody will ever find out what became of it, and the user has long asked at the shop. */
const isLost = (payment: Payment) => isUnknowable(payment) && isOld(payment);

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

async function lookAtAll(): Promise<Seen[]> {
  await forgotten;
  const seen: Seen[] = [];
  for (const payment of await openPayments.read()) {
    if (lookedUpAlone.has(payment.sentAt)) continue;
    if (seen.some(former => former.found === 'paid' && isSettledBy(former.payment, payment))) continue;
    if (isLost(payment)) {
      await forget(payment, true);
      continue;
    }
    const { found, reply }: Traced = payment.isPaid ? { found: 'paid' } : unlessOld(await lookUp(payment), payment);
    const isTold = payment.isPaid || (payment.isOnPage && found !== 'paid');
    if (!isTold) seen.push({ payment, found });
    if (found !== 'paid' && found !== 'refused') continue;
    if (!isTold) {
      if (found === 'paid') receiptOf(payment, reply)?.show();
      tellOf(payment, found);
      store.dispatch(refreshBalance(true));
    }
    await closePayment(payment, found);
  }
  await forgotten;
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
