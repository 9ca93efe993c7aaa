import type { Payment, PaymentOrder } from './order';

/** The effect of a second copy of a payment, and the rules while its end isn't known. */
export type Repeat = {
  /** The payment has no id beforehand. In the history it is a new row that fits it. */
  isNewRow?: true;
  /** No two rows are alike, so the payment can be found even if the rows from before weren't read. */
  isUnlikeOthers?: true;
  /** The service takes a repeated request for another payment, so only the user can decide to send it again. */
  paysAgain?: true;
  /**
   * The service carries out only one of all requests with the same meaning, so a new order may differ from the unclear
   * one.
   */
  isTakenOnce?: true;
  /** Whether an unclear payment blocks another order. Left out, it blocks orders to the same receiver. */
  blocks?: (before: Payment, order: PaymentOrder) => boolean;
  /** Whether an order means the same as an unclear payment. Then that payment is sent again, and no other. */
  isAgain?: (order: PaymentOrder, before: Payment) => boolean;
  /** Whether this payment also ends another open one. */
  settles?: (paid: PaymentOrder, other: PaymentOrder) => boolean;
};

/** Most kinds of payment have one of these rows; others have their own. */
export const repeats = {
  /** The service gives the payment ids, and carries it out once for them. */
  underItsIds: {},
  /** A bill is paid once for each inquiry, and a second copy gets the first answer. */
  underItsInquiry: { isNewRow: true },
  /** The payment's row has only the amount, and a second copy is paid again. */
  onlyTheUserKnows: { isNewRow: true, paysAgain: true },
} satisfies Record<string, Repeat>;
