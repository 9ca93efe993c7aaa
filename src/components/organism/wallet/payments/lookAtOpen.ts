import { LONGEST_WAY } from '@/api/once/attempts';
import { shared } from '@/api/shared';
import { closePayment, forget } from './ending';
import { kindOf } from './kinds';
import { DAY, findPayment, lookUp, type PaymentState, type Traced } from './lookUp';
import { openPayments } from './openPayments';
import type { Payment } from './order';

/**
 * Whether a payment is too old to arrive: if it isn't in the history by then, it was never made. One that was given up
 * is old sooner.
 */
const isOld = ({ sentAt, isGivenUp }: Payment) => Date.now() - sentAt > (isGivenUp ? LONGEST_WAY : DAY);

/**
 * Whether only its arrival is told: a user who has left a web page has mostly paid nothing, and at a shop they have
 * dealt with it there.
 */
const isQuiet = ({ order, isOnPage, isGivenUp }: Payment) => isOnPage || (isGivenUp && kindOf(order).repeat.paysAgain);

/**
 * Payments whose pages were left, by the time when they were sent. The search that looks for one of them also tells its
 * end, so other looks leave it out.
 */
const lookedUpAlone = new Set<number>();

export const leaveToPage = ({ sentAt }: Payment) => void lookedUpAlone.add(sentAt);

export async function findAlone(payment: Payment, isRefused: boolean): Promise<Traced> {
  lookedUpAlone.add(payment.sentAt);
  let traced: Traced | undefined;
  try {
    traced = await findPayment(payment, isRefused);
    return traced;
  } finally {
    // Another look may have read the open payments before this one was closed.
    if (traced?.found !== 'paid') lookedUpAlone.delete(payment.sentAt);
  }
}

/** `refused` also means that the payment is over and the user knows. */
export type Seen = { payment: Payment; found: PaymentState };

async function lookAt(payment: Payment): Promise<Seen | undefined> {
  const traced = await lookUp(payment);
  const isOver = isOld(payment);
  const found = isOver && traced.found === 'absent' ? 'refused' : traced.found;
  const isEnded = found === 'paid' || found === 'refused' || (isOver && found === 'unsure');
  if (isEnded && found !== 'paid' && isQuiet(payment)) {
    await forget(payment);
    return undefined;
  }
  if (isEnded) await closePayment(payment, { ...traced, found }, 'word');
  // A payment that was given up is still mentioned before the user pays there again.
  if (found !== 'paid' && (payment.isOnPage || payment.isReplaced)) return undefined;
  return { payment, found: isEnded && found !== 'paid' ? 'refused' : found };
}

async function lookAtAll(): Promise<Seen[]> {
  const seen: Seen[] = [];
  for (const { sentAt } of await openPayments.read()) {
    // The end of one payment can end others, or tell more about them, so they are read again.
    const payment = (await openPayments.read()).find(each => each.sentAt === sentAt);
    const found = payment && !lookedUpAlone.has(sentAt) && (await lookAt(payment));
    if (found) seen.push(found);
  }
  return seen;
}

/**
 * Looks up every payment that isn't over, and tells the user how it ended. Calls during a look share it, so that
 * everything is told once.
 */
export const lookAtOpenPayments = shared(lookAtAll);
