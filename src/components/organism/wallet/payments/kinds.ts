import { byCode, type ChangeName, type Judge } from '@/api/call';
import { at, number, text } from '@/api/read';
import type { Activity, History } from '../activities';
import type { Body, Order, Payment, Refused } from './order';
import { prepareTransfer } from './transfer';

export type Prepared = { is: 'ready'; body: Body } | Refused;

export type Kind = {
  /** Has the service prepare the payment, which moves nothing yet. Orders with a body don't need it. */
  prepare: (order: Order) => Promise<Prepared>;
  paidBy: ChangeName;
  /** Where the endpoint's own pair isn't sent. */
  versions?: readonly [android: string, ios: string];
  /** Whether a reply says that it was paid, where the endpoint's own rule doesn't hold. */
  judge?: Judge;
  /** What a refusal tells the user. */
  refusalOf: (reply: unknown) => string;
  /** Where the payment shows up, and as which row. */
  history: History;
  isRow: (row: Activity, payment: Payment) => boolean;
  /** No id is known beforehand, so the payment is a row that is like it and wasn't there before. */
  isNewRow?: true;
  /** The service can't tell a repeated request from another payment: only the user can decide to send it again. */
  paysAgain?: true;
};

/** For payments whose page brings what the paying call asks. Without it there is nothing to pay. */
const neverWithout = (text: string) => async (): Promise<Prepared> => ({ is: 'refused', text });

const isUnderItsId: Kind['isRow'] = ({ transactionId }, { body }) => transactionId === text(body.transactionId);

const transfer = (versions?: Kind['versions']): Kind => ({
  prepare: order => prepareTransfer(order, versions),
  versions,
  paidBy: 'wallet.paymentSend',
  judge: byCode,
  refusalOf: reply => text(at(reply, 'responseMessage', 'id')),
  history: 'wallet',
  isRow: isUnderItsId,
});

/** How each kind of payment is prepared, paid, judged and found again. */
export const kinds = {
  /** From wallet to wallet. */
  wallet: transfer(),
  /** The same for requests of the history's lists. */
  request: transfer(['', '']),
  /** At a shop whose code was scanned. */
  merchant: {
    prepare: neverWithout('Please enter amount'),
    paidBy: 'wallet.paymentQR',
    versions: ['', ''],
    judge: byCode,
    refusalOf: reply => text(at(reply, 'responseMessage', 'id')) || 'something went wrong',
    history: 'wallet',
    isRow: ({ type, amount }, { order }) => type === 'S' && number(amount) === order.amount,
    isNewRow: true,
    paysAgain: true,
  },
  /** To an account at a bank. The fee comes on top. */
  bank: {
    prepare: neverWithout('Transaction failed'),
    paidBy: 'wallet.transferPay',
    refusalOf: () => 'Transaction failed',
    history: 'wallet',
    isRow: isUnderItsId,
  },
} satisfies Record<string, Kind>;

export type PaymentKind = keyof typeof kinds;
