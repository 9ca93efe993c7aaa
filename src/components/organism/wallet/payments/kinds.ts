import { byCode, type ChangeName, type Judge } from '@/api/call';
import { at, text } from '@/api/read';
import type { Activity, History } from '../activities';
import type { Body, Order, Payment, Refused } from './order';
import { prepareTransfer } from './transfer';

export type Prepared = { is: 'ready'; body: Body } | Refused;

export type Kind = {
  /** Has the service prepare the payment, which moves nothing yet. */
  prepare: (order: Order) => Promise<Prepared>;
  paidBy: ChangeName;
  /** Where the endpoint's own pair isn't sent. */
  versions?: readonly [android: string, ios: string];
  /** Whether a reply says that it was paid. */
  judge: Judge;
  /** What a refusal tells the user. */
  refusalOf: (reply: unknown) => string;
  /** Where the payment shows up, and as which row. */
  history: History;
  isRow: (row: Activity, payment: Payment) => boolean;
};

const transfer = (versions?: Kind['versions']): Kind => ({
  prepare: order => prepareTransfer(order, versions),
  versions,
  paidBy: 'wallet.paymentSend',
  judge: byCode,
  refusalOf: reply => text(at(reply, 'responseMessage', 'id')),
  history: 'wallet',
  isRow: ({ transactionId }, { body }) => transactionId === text(body.transactionId),
});

/** How each kind of payment is prepared, paid, judged and found again. */
export const kinds = {
  /** From wallet to wallet. */
  wallet: transfer(),
  /** The same for requests of the history's lists. */
  request: transfer(['', '']),
} satisfies Record<string, Kind>;

export type PaymentKind = keyof typeof kinds;
