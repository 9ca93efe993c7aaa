import { LONGEST_WAY } from '@/api/once/attempts';
import { shared } from '@/api/shared';
import { closePayment, forget } from './ending';
import { kindOf } from './kinds';
import { findPayment, isUnknowable, lookUp, type PaymentState, type Traced } from './lookUp';
import { openPayments } from './openPayments';
import { closeRequest } from './openRequest';
import type { Payment } from './order';

const DAY = 24 * 60 * 60 * 1000;

/** Nothing is on its way for a day: what isn't in the history by then was never paid. Who has given it up is free sooner. */
const isOld = ({ sentAt, isGivenUp }: Payment) => Date.now() - sentAt > (isGivenUp ? LONGEST_WAY : DAY);

/** Its user has paid again in its place, and nobody asks for it any more. */
const isReplaced = ({ order, isGivenUp }: Payment) => isGivenUp === true && kindOf(order).repeat.paysAgain === true;

/** Payments of pages that were left, by when they were sent: whoever looks for them alone also tells of them. */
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

/**
 * Looks once at every payment that isn't over, and tells the user what has become of it. Whoever asks while a look is
 * under way shares it, so that everything is told once.
 */
export const lookAtOpenPayments = shared(lookAtAll);
