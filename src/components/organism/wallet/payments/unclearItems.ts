import { wouldGoAlong } from './goods';
import { openPayments, useOpenPayments } from './openPayments';
import type { Payment, PaymentOrder } from './order';
import { underWay } from './underWay';

/**
 * The items of the cart that an order has taken, or not: nobody knows yet. Who leaves a web page has mostly paid
 * nothing.
 */
const itemsOf = (payments: readonly Payment[]): ReadonlySet<string> =>
  new Set(
    payments
      .filter(({ isPaid, isOnPage }) => !isPaid && !isOnPage)
      .flatMap(({ order }) => order.purchase?.items.map(({ _id }) => _id) ?? []),
  );

/** A late order would take as many as there are by then, so their number stays. */
export function useUnclearItems(): ReadonlySet<string> {
  const isPaying = underWay.useIsOn();
  const payments = useOpenPayments();
  // What is being paid right now is told by its own page.
  return itemsOf(isPaying ? [] : payments);
}

export const isUnclear = async (id: string): Promise<boolean> => itemsOf(await openPayments.read()).has(id);

/** Whether the goods can be sent to another address now. */
export const isAddressFree = async (next: Pick<PaymentOrder, 'purchase'>): Promise<boolean> =>
  !(await openPayments.read()).some(payment => wouldGoAlong(payment, next));
