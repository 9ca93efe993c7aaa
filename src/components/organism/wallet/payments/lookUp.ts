import { forAsker, unlessLeft } from '@/api/asker';
import { saying } from '@/platform/notices';
import { wordOf } from '@/translations/words';
import { kindOf, type Trace } from './kinds';
import type { Payment } from './order';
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
export function isUnknowable({ order, before }: Payment): boolean {
  const { isNewRow, isUnlikeOthers } = kindOf(order).repeat;
  return isNewRow === true && !isUnlikeOthers && !before;
}

/** With the row that tells it, and what the service would have answered, where the history keeps that. */
export type Traced = { found: PaymentState; id?: string; reply?: unknown };

export async function lookUp(payment: Payment): Promise<Traced> {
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
