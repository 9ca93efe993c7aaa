import { forAsker, unlessLeft } from '@/api/asker';
import { LONGEST_WAY } from '@/api/once/attempts';
import { saying } from '@/platform/notices';
import { wordOf } from '@/translations/words';
import { kindOf, type Trace } from './kinds';
import type { Payment } from './order';
import { words } from './words';

/**
 * The state of a payment by the history. `absent`: the history can be read, and the payment isn't in it. `unsure`: a
 * row there may be the payment, but nobody can tell.
 */
export type PaymentState = 'paid' | 'refused' | 'absent' | 'unsure' | 'unreadable';

async function tracesOf(payment: Payment): Promise<Trace[] | undefined> {
  const { traces } = kindOf(payment.order);
  return traces(payment).catch(unlessLeft);
}

/**
 * The ids of similar rows in the history. They must be read before a payment without an id is sent, or it can't be
 * found again.
 */
export const rowsBefore = async (payment: Payment): Promise<Payment['before']> =>
  (await tracesOf(payment))?.map(({ id }) => id);

/** In ms: no phone's clock is wrong by more. */
export const DAY = 24 * 60 * 60 * 1000;
/** In ms: the clocks of most phones differ from the wallet's by less. */
const USUAL = 10_000;

const isInTime = ({ time = 0 }: Trace, { sentAt, since = sentAt }: Payment, difference: number) =>
  time >= since - difference && time <= sentAt + LONGEST_WAY + difference;

/**
 * Finds the rows that are a payment's own, and those that may be. Mostly the similar rows from before the payment are
 * known, and left out.
 */
function rowsOf(payment: Payment, traces: readonly Trace[]) {
  const { isNewRow, isUnlikeOthers } = kindOf(payment.order).repeat;
  const { before } = payment;
  if (before || !isNewRow || isUnlikeOthers) {
    const own = traces.filter(({ id }) => !before?.includes(id));
    return { own, possible: own };
  }
  // The rows from before couldn't be read in time, so only the time tells.
  return {
    own: traces.filter(trace => isInTime(trace, payment, USUAL)),
    possible: traces.filter(trace => !trace.time || isInTime(trace, payment, DAY)),
  };
}

/** A payment's state, with the row that shows it and, where the history keeps it, the service's answer. */
export type Traced = { found: PaymentState; id?: string; reply?: unknown };

export async function lookUp(payment: Payment): Promise<Traced> {
  const traces = await tracesOf(payment);
  if (!traces) return { found: 'unreadable' };
  const { answered = 0 } = payment;
  const { own, possible } = rowsOf(payment, traces);
  const trace = own[answered];
  if (trace) return { found: trace.is, id: trace.id, reply: trace.reply };
  return { found: possible.length > answered ? 'unsure' : 'absent' };
}

/** How often a payment has left, as far as the history tells: lines repeat requests by themselves. */
export async function timesPaid(payment: Payment): Promise<number> {
  const { before, answered = 0 } = payment;
  const traces = before && (await tracesOf(payment));
  return traces ? rowsOf(payment, traces).own.filter(({ is }) => is === 'paid').length - answered : 0;
}

/** The pauses between looks at the history while the user waits, in ms. */
const pauses = [0, 1000, 2000, 4000];
const LONGEST_WAIT = 15_000;

async function lookAgain(payment: Payment, isRefused: boolean): Promise<Traced> {
  const { paysAgain } = kindOf(payment.order).repeat;
  const began = Date.now();
  let traced: Traced = { found: 'unreadable' };
  for (const time of pauses) {
    await forAsker(new Promise(resolve => setTimeout(resolve, time)));
    traced = await lookUp(payment);
    const { found, id } = traced;
    // Rows of older payments don't speak against a refusal, where the service answers a second copy like the first.
    const isAbsent = found === 'absent' || (found === 'unsure' && !id && !paysAgain);
    if (isAbsent && isRefused) return { found: 'refused' };
    if (found === 'paid' || found === 'refused' || Date.now() - began > LONGEST_WAIT) break;
  }
  return traced;
}

/**
 * Looks for a payment that was just sent. A refusal alone proves nothing: the payment may have arrived twice, and this
 * may be the answer to the second copy. `isRefused` says that the service has refused, and nothing else is on its way.
 */
export const findPayment = (payment: Payment, isRefused: boolean): Promise<Traced> =>
  saying(wordOf(words, 'lookingUp'), lookAgain(payment, isRefused));
