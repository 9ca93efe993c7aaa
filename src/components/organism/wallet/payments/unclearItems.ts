import { wouldGoAlong } from './goods';
import { openPayments, useOpenPayments } from './openPayments';
import type { Payment, PaymentOrder } from './order';
import { underWay } from './underWay';

/**
 * The items of the cart whose orders are unclear. Orders on web pages are left out: users who leave such a page have
 * mostly paid nothing.
 */
const itemsOf = (payments: readonly Payment[]): ReadonlySet<string> =>
  new Set(
    payments
      .filter(({ isOnPage }) => !isOnPage)
      .flatMap(({ order }) => order.purchase?.items.map(({ _id }) => _id) ?? []),
  );

/** The items whose number can't be changed: a late order would take as many pieces as there are by then. */
export function useUnclearItems(): ReadonlySet<string> {
  const isPaying = underWay.useIsOn();
  const payments = useOpenPayments();
  // The payment that is running now is shown by its own page.
  return itemsOf(isPaying ? [] : payments);
}

export const isUnclear = async (id: string): Promise<boolean> => itemsOf(await openPayments.read()).has(id);

/** Whether goods can be sent to another address now, without an unclear order going there too. */
export const isAddressFree = async (next: Pick<PaymentOrder, 'purchase'>): Promise<boolean> =>
  !(await openPayments.read()).some(payment => wouldGoAlong(payment, next));
