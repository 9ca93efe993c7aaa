import { useSyncExternalStore } from 'react';
import { outlasting } from '@/api/outlasting';
import { at, isRecord, record, text } from '@/api/read';
import { emitter } from '@/platform/emitter';
import { useAppSelector } from '@/store/store';
import { kindOf, kinds } from './kinds';
import type { Payment } from './order';
import { isNotedPaid } from './paidRequests';

/** Only the app writes these entries, so a payment of a known kind has the expected fields. */
const isPayment = (kept: unknown): kept is Payment =>
  // Older versions of the app also kept payments that were over.
  at(kept, 'isPaid') !== true && isRecord(at(kept, 'body')) && Object.hasOwn(kinds, text(at(kept, 'order', 'kind')));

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

/** Two payments with the same body are the same one, unless the service would carry out each of them. */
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
 * The payments that may have reached their receiver, and whose end isn't known. Each is stored before money can move, so
 * it is still known after the app was ended or the user has signed out and in again.
 */
export const openPayments = {
  read: () => stored.all().then(publish),
  edit,
  /** Adds a payment, or updates it. `former` is an older version of it, which is removed. */
  keep: (payment: Payment, former = payment) =>
    edit(all => [...all.filter(other => !isSamePayment(other, payment) && !isSamePayment(other, former)), payment]),
  /** If the payment has ended meanwhile, it isn't added again. */
  giveUp: (payment: Payment) =>
    edit(all => all.map(other => (isSamePayment(other, payment) ? { ...other, isGivenUp: true } : other))),
  drop: (payment: Payment) => edit(all => all.filter(other => !isSamePayment(other, payment))),
};

export function useOpenPayments(): readonly Payment[] {
  const phone = useAppSelector(state => state.userData.phoneNumber);
  const payments = useSyncExternalStore(
    changed.listen,
    () => latest,
    () => latest,
  );
  return payments.filter(({ payer }) => payer === phone);
}

/** Whether a request for money was paid, or is being paid now. Then it can't be paid again, whatever a list says. */
export function useIsAnswered() {
  const underWay = new Set(useOpenPayments().map(({ order }) => order.request?.id));
  return (requestId: string) => underWay.has(requestId) || isNotedPaid(requestId);
}
