import { byCode, type ChangeName, type Judge } from '@/api/call';
import { at, number, record, text } from '@/api/read';
import { openPage, type Params, type RouteName, replacePage } from '@/navigation/go';
import type { Activity, History } from '../activities';
import { amountFormatter } from '../rupiah';
import { type BillName, bills, isBillRow, saidIn } from './bills';
import type { Body, Order, Payment, Refused, ShowReceipt } from './order';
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
  hasNoPin?: true;
  /** What a refusal tells the user. */
  refusalOf: (reply: unknown) => string;
  /** Where the payment shows up, and as which row. */
  history: History;
  isRow: (row: Activity, payment: Payment) => boolean;
  /** No id is known beforehand, so the payment is a row that is like it and wasn't there before. */
  isNewRow?: true;
  /** The service can't tell a repeated request from another payment: only the user can decide to send it again. */
  paysAgain?: true;
  /** What the user gets for the money, from the service's reply. */
  receipt?: (payment: Payment, reply: unknown) => ShowReceipt;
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

const showing =
  <Name extends RouteName>(name: Name, params: Params<Name>): ShowReceipt =>
  page =>
    page ? replacePage(page, name, params) : openPage(name, params);

/** Repeated under the same inquiry, a bill is paid once, and the first answer comes again. */
const bill = (name: BillName, receipt: Kind['receipt']): Kind => ({
  prepare: neverWithout('Failed'),
  paidBy: 'wallet.utilityPayment',
  judge: byCode,
  refusalOf: reply => saidIn(reply, bills[name].paymentWords) || 'Failed',
  history: 'biller',
  isRow: isBillRow,
  isNewRow: true,
  receipt,
});

/** Its row tells the amount and no more. Bills stand in the same history, but with the biller's answer. */
const purchase = {
  history: 'wallet',
  isRow: ({ type, amount, billPaymentResponse }, { order }) =>
    type === 'S' && !billPaymentResponse && number(amount) === order.amount,
  isNewRow: true,
  paysAgain: true,
} satisfies Partial<Kind>;

/** How each kind of payment is prepared, paid, judged and found again. */
export const kinds = {
  /** From wallet to wallet. */
  wallet: transfer(),
  /** The same for requests of the history's lists. */
  request: transfer(['', '']),
  credit: bill('credit', ({ order: { fee = '' }, body }, reply) =>
    showing('PaymentSuccessful', {
      data: record(reply),
      price: amountFormatter(text(body.amount)),
      phoneNumber: text(body.account_number).slice(1),
      tax: fee,
    }),
  ),
  token: bill('token', (_payment, reply) =>
    showing('PLNSuccess', {
      response: record(reply),
      type: 'prepaid',
      invoice: text(at(reply, 'hostreferencenumber')),
    }),
  ),
  electricity: bill('electricity', (_payment, reply) => showing('PLNSuccess', { response: record(reply) })),
  health: bill('health', (_payment, reply) => showing('BpjsSuccess', { data: record(reply) })),
  /** Of the car club. */
  clubFee: {
    prepare: neverWithout('Failed'),
    paidBy: 'wallet.walletPayment',
    hasNoPin: true,
    refusalOf: reply => text(at(reply, 'responseMessage', 'id')) || 'Failed',
    ...purchase,
  },
  /** At a shop whose code was scanned. */
  merchant: {
    prepare: neverWithout('Please enter amount'),
    paidBy: 'wallet.paymentQR',
    versions: ['', ''],
    judge: byCode,
    refusalOf: reply => text(at(reply, 'responseMessage', 'id')) || 'something went wrong',
    ...purchase,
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
