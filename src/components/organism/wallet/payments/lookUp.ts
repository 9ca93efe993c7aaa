import { forAsker, unlessLeft } from '@/api/asker';
import { store } from '@/store/store';
import { refreshBalance } from '@/store/user';
import { wordOf } from '@/translations/words';
import { activitiesOf } from '../activities';
import { inRupiah } from '../rupiah';
import { tell } from '../tell';
import { kinds } from './kinds';
import { openPayments } from './openPayments';
import { closeRequest } from './openRequest';
import { nameOf, type Payment } from './order';
import { words } from './words';

/** What the history says of a payment. `absent`: it can be read, and the payment isn't in it. */
export type Found = 'paid' | 'refused' | 'absent' | 'unreadable';

async function lookUp(payment: Payment): Promise<Found> {
  const { history, isRow } = kinds[payment.order.kind];
  const rows = await activitiesOf(history).catch(unlessLeft);
  if (!rows) return 'unreadable';
  const type = rows.find(row => isRow(row, payment))?.type;
  return type === 'F' ? 'refused' : type === 'D' || type === 'S' ? 'paid' : 'absent';
}

/** How long after each other the history is looked at, while the user waits. */
const pauses = [0, 1000, 2000, 4000];
const LONGEST_WAIT = 15_000;

/** Looks for a payment that was just sent. A refusal alone proves nothing: an earlier copy of it may have been paid. */
export async function find(payment: Payment, isRefused: boolean): Promise<Found> {
  const since = Date.now();
  let found: Found = 'unreadable';
  for (const time of pauses) {
    await forAsker(new Promise(resolve => setTimeout(resolve, time)));
    found = await lookUp(payment);
    if (found === 'absent' && isRefused) return 'refused';
    if (found === 'paid' || found === 'refused' || Date.now() - since > LONGEST_WAIT) break;
  }
  return found;
}

/** What is known of a payment, in a sentence. */
export function sentenceOf({ order: { amount, to } }: Payment, found: Found): string {
  const what = found === 'paid' ? 'arrived' : found === 'refused' ? 'notArrived' : 'unclear';
  return wordOf(words, what, { amount: inRupiah(amount), who: nameOf(to) });
}

/** Says so when the payment's page doesn't, or has gone. */
export const tellOf = (payment: Payment, found: Found) => void tell('', sentenceOf(payment, found));

/** What can't be stored now is found out again with the next look. */
const forget = (payment: Payment, isClosed: boolean) =>
  (isClosed ? openPayments.drop(payment) : openPayments.keep({ ...payment, isPaid: true })).catch(() => undefined);

let forgotten: Promise<unknown> = Promise.resolve();

/**
 * A payment is over, and the page is about to tell the user. Until then the phone remembers it: if the app is killed, the
 * next start has to tell.
 */
export async function close(payment: Payment, found: 'paid' | 'refused') {
  const { request } = payment.order;
  const isClosed = found === 'refused' || !request || (await closeRequest(request));
  forgotten = new Promise(resolve => setTimeout(resolve)).then(() => forget(payment, isClosed));
}

const DAY = 24 * 60 * 60 * 1000;

/** Nothing is on its way for a day: what isn't in the history by then was never paid. */
const unlessOld = (found: Found, { sentAt }: Payment) =>
  found === 'absent' && Date.now() - sentAt > DAY ? 'refused' : found;

export type Seen = { payment: Payment; found: Found };

async function lookAtAll(): Promise<Seen[]> {
  await forgotten;
  const seen: Seen[] = [];
  for (const payment of await openPayments.read()) {
    const found = payment.isPaid ? 'paid' : unlessOld(await lookUp(payment), payment);
    if (!payment.isPaid) seen.push({ payment, found });
    if (found !== 'paid' && found !== 'refused') continue;
    if (!payment.isPaid) {
      tellOf(payment, found);
      store.dispatch(refreshBalance(true));
    }
    await close(payment, found);
  }
  await forgotten;
  return seen;
}

let looking: Promise<Seen[]> | undefined;

/**
 * Looks once at every payment that isn't over, and tells the user what has become of it. Whoever asks while a look is
 * under way shares it, so that everything is told once.
 */
export function look(): Promise<Seen[]> {
  looking ??= lookAtAll().finally(() => {
    looking = undefined;
  });
  return looking;
}
