import type { Payment, PaymentOrder } from './order';

/** What a second copy of a payment does, and what follows for one whose end nobody knows. */
export type Repeat = {
  /** No id is known beforehand, so the payment is a row that is like it and wasn't there before. */
  isNewRow?: true;
  /** No two rows are alike, so the payment is found also where nobody could read the rows before it was sent. */
  isUnlikeOthers?: true;
  /** The service can't tell a repeated request from another payment: only the user can decide to send it again. */
  paysAgain?: true;
  /** The service carries out only one of all that mean the same, so an order may differ from the unclear one before. */
  isTakenOnce?: true;
  /**
   * Whether an unclear payment keeps another order from being paid, where that isn't a matter of who gets the money.
   */
  blocks?: (before: Payment, order: PaymentOrder) => boolean;
  /** Whether an order means what an unclear payment was for: then that one is sent once more, and no other. */
  isAgain?: (order: PaymentOrder, before: Payment) => boolean;
  /** Whether another open payment is over with this one. */
  settles?: (paid: PaymentOrder, other: PaymentOrder) => boolean;
};

/** Each kind of payment has one of these, or one of its own beside what it is about. */
export const repeats = {
  /** Under the ids that its service gave it, a payment is carried out once. */
  underItsIds: {},
  /** Under the same inquiry, a bill is paid once, and the first answer comes again. */
  underItsInquiry: { isNewRow: true },
  /** The payment's row tells the amount and no more, and the same again is paid again. */
  onlyTheUserKnows: { isNewRow: true, paysAgain: true },
} satisfies Record<string, Repeat>;
