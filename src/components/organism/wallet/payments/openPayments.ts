import { useSyncExternalStore } from 'react';
import { at, isRecord, list, text } from '@/api/read';
import { emitter } from '@/platform/emitter';
import { queue } from '@/platform/queue';
import { entries } from '@/store/storage';
import { store, useAppSelector } from '@/store/store';
import { kinds } from './kinds';
import type { Payment } from './order';
import { isNotedPaid, wasNotedPaid } from './paidRequests';

const ENTRY = 'payments';

export const payerNow = () => store.getState().userData.phoneNumber;

/** Nobody else writes them, so a kind that this version knows has the form that it expects. */
const isPayment = (kept: unknown): kept is Payment =>
  isRecord(at(kept, 'body')) && Object.hasOwn(kinds, text(at(kept, 'order', 'kind')));

/** The same words to the paying call are the same payment. */
export const isSamePayment = (one: Pick<Payment, 'body'>, other: Pick<Payment, 'body'>) =>
  JSON.stringify(one.body) === JSON.stringify(other.body);

let latest: readonly Payment[] = [];
const changed = emitter();
const publish = (payments: readonly Payment[]) => {
  latest = payments;
  changed.send();
  return payments;
};

async function read(): Promise<readonly Payment[]> {
  const kept: unknown = JSON.parse((await entries.get(ENTRY)) ?? '[]');
  return publish(
    list(kept)
      .filter(isPayment)
      .filter(({ payer }) => payer === payerNow()),
  );
}

const inTurn = queue();

/** Ends when the change is on the phone for good, and fails when it couldn't be stored. */
const edit = (change: (payments: readonly Payment[]) => readonly Payment[]): Promise<void> =>
  inTurn(async () => {
    const next = change(await read());
    await entries.set(ENTRY, JSON.stringify(next));
    publish(next);
  });

/**
 * The payments that aren't over: those that may have reached their receiver, and those whose request isn't closed yet.
 * All are stored before the money can move, so that a killed app still knows of them.
 */
export const openPayments = {
  read,
  /** Takes a payment in, or the news about it; an older form of it goes. */
  keep: (payment: Payment, former = payment) =>
    edit(all => [...all.filter(other => !isSamePayment(other, payment) && !isSamePayment(other, former)), payment]),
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
