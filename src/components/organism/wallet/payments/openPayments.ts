import { useSyncExternalStore } from 'react';
import { outlasting } from '@/api/outlasting';
import { at, isRecord, record, text } from '@/api/read';
import { emitter } from '@/platform/emitter';
import { useAppSelector } from '@/store/store';
import { kindOf, kinds } from './kinds';
import type { Payment } from './order';
import { isNotedPaid, wasNotedPaid } from './paidRequests';

/** Nobody else writes them, so a kind that this version knows has the form that it expects. */
const isPayment = (kept: unknown): kept is Payment =>
  isRecord(at(kept, 'body')) && Object.hasOwn(kinds, text(at(kept, 'order', 'kind')));

/** Older versions of the app called the items of an order its lines. */
function withItems(kept: unknown): Record<string, unknown> {
  const { line: item, lines: items, purchase, ...same } = record(kept);
  return { item, items, ...same, ...(purchase !== undefined && { purchase: withItems(purchase) }) };
}

const stored = outlasting<Payment>('payments', {
  read: kept => [{ ...record(kept), order: withItems(at(kept, 'order')) }].find(isPayment),
  ownerOf: ({ payer }) => payer,
  since: ({ sentAt }) => sentAt,
});

/** The same words to the paying call are the same payment, unless the service would carry them out each time. */
export function isSamePayment(one: Payment, other: Payment): boolean {
  const { paysAgain } = kindOf(one.order).repeat;
  return JSON.stringify(one.body) === JSON.stringify(other.body) && (!paysAgain || one.sentAt === other.sentAt);
}

let latest: readonly Payment[] = [];
const changed = emitter();
const publish = (payments: readonly Payment[]) => {
  latest = payments;
  changed.send();
  return payments;
};

const edit = (change: Parameters<typeof stored.edit>[0]) => stored.edit(change).then(publish);

/**
 * The payments that aren't over: those that may have reached their receiver, and those whose request isn't closed yet.
 * All are stored before the money can move, so that a killed app still knows of them, and who signs out and in again.
 */
export const openPayments = {
  read: () => stored.all().then(publish),
  edit,
  /** Takes a payment in, or the news about it; an older form of it goes. */
  keep: (payment: Payment, former = payment) =>
    edit(all => [...all.filter(other => !isSamePayment(other, payment) && !isSamePayment(other, former)), payment]),
  /** Where it has ended meanwhile, it stays forgotten. */
  giveUp: (payment: Payment) =>
    edit(all => all.map(other => (isSamePayment(other, payment) ? { ...other, isGivenUp: true } : other))),
  drop: (payment: Payment) => edit(all => all.filter(other => !isSamePayment(other, payment))),
};

/** The open payments of who is signed in. */
export function useOpenPayments(): readonly Payment[] {
  const phone = useAppSelector(state => state.userData.phoneNumber);
  const payments = useSyncExternalStore(
    changed.listen,
    () => latest,
    () => latest,
  );
  return payments.filter(({ payer }) => payer === phone);
}

/** Whether this phone knows that a request was paid, also while the service hasn't heard of it yet. */
export const wasPaid = async (requestId: string): Promise<boolean> =>
  (await wasNotedPaid(requestId)) ||
  (await openPayments.read()).some(({ order, isPaid }) => isPaid && order.request?.id === requestId);

/** Whether a request for money is being paid or was paid: then nobody may pay it again, whatever a list says. */
export function useIsAnswered() {
  const underWay = new Set(useOpenPayments().map(({ order }) => order.request?.id));
  return (requestId: string) => underWay.has(requestId) || isNotedPaid(requestId);
}
