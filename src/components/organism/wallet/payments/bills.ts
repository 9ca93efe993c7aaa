import { unlessLeft } from '@/api/asker';
import { call } from '@/api/call';
import { at, isRecord, list, record, text } from '@/api/read';
import { wordOf } from '@/translations/words';
import type { Activity } from '../activities';
import { digitsOf, receiptLines } from '../receipt';
import { type PayBody, type Payment, type PaymentOrder, type PaymentRefused, unanswered } from './order';
import { words } from './words';

const inquiryExtras = ['additionalData1', 'additionalData2', 'additionalData3'];
const withExtras = [
  ...['systrace', 'billerId', 'account_number', 'inquiryId', 'amount', 'billId'],
  ...inquiryExtras,
  ...['latitude', 'longitude', 'type'],
];

/** The fields of a reply that can hold its message, the clearest first. */
type Words = readonly ('responsemsg' | 'responseMessage' | 'message')[];

type Bill = {
  /** Left out for phone credit, which has a code for each operator. */
  billerId?: string;
  type: string;
  /** The fields of the paying request, in the order in which the service has always got them. */
  fields: readonly string[];
  hasExtras?: true;
  /** The code in an inquiry's answer may be spelt as in the wallet's own answers. */
  takesWalletCode?: true;
  inquiryWords: Words;
  paymentWords: Words;
  billIdHasNoBlanks?: true;
  /** Stands before the customer's number in a sentence that names the receiver. */
  label: string;
};

/** The kinds of bills that the wallet pays. */
export const bills = {
  credit: {
    type: 'pulsa',
    fields: withExtras,
    hasExtras: true,
    takesWalletCode: true,
    inquiryWords: ['responsemsg', 'responseMessage', 'message'],
    paymentWords: ['responsemsg', 'responseMessage', 'message'],
    label: '',
  },
  token: {
    billerId: '9950102',
    type: 'prepaidPLN',
    fields: ['billerId', 'account_number', 'inquiryId', 'amount', 'systrace', 'type', 'billId'],
    inquiryWords: ['responsemsg', 'message'],
    paymentWords: ['responsemsg', 'responseMessage'],
    label: 'PLN ',
  },
  electricity: {
    billerId: '9950101',
    type: 'postpaidPLN',
    fields: ['billerId', 'account_number', 'inquiryId', 'amount', 'billId', 'systrace', 'type'],
    inquiryWords: ['responsemsg', 'message'],
    paymentWords: ['message', 'responseMessage'],
    billIdHasNoBlanks: true,
    label: 'PLN ',
  },
  health: {
    billerId: '3200001',
    type: 'bpjs',
    fields: withExtras,
    hasExtras: true,
    inquiryWords: ['responsemsg', 'message'],
    paymentWords: ['responsemsg', 'responseMessage'],
    label: 'BPJS ',
  },
} satisfies Record<string, Bill>;

export type BillName = keyof typeof bills;

/** The first message for the user in a reply. Billers write Indonesian. */
export function wordsIn(reply: unknown, fields: Words): string {
  const said = fields.map(field => at(reply, field));
  return said.map(words => text(words) || text(at(words, 'id')) || text(at(words, 'en'))).find(Boolean) ?? '';
}

/** One thing that can be paid to a biller: an amount of credit, a token, or an open bill. */
export type BillDetail = { billid: unknown; totalamount: string; adminfee: string; body: string[] };

/** Only what can be paid as it is. */
export const billsIn = (reply: unknown): BillDetail[] =>
  list(at(reply, 'billdetails'))
    .map(record)
    .map(({ billid, totalamount, adminfee, body }) => ({
      billid,
      totalamount: text(totalamount),
      adminfee: text(adminfee),
      body: list(body).map(text),
    }))
    .filter(({ totalamount }) => /^\d{1,12}(\.\d+)?$/.test(totalamount) && Number(totalamount) > 0);

export type Inquiry = { is: 'open'; reply: Record<string, unknown> } | PaymentRefused;

type Asked = { billerId?: string; account: string; extra?: string; signal?: AbortSignal };

/** Asks a biller what can be paid for an account. */
export async function inquire(name: BillName, { billerId, account, extra = '', signal }: Asked): Promise<Inquiry> {
  const bill: Bill = bills[name];
  const extras = { additionalData1: '', additionalData2: '', additionalData3: extra };
  const body = { billerId: billerId ?? bill.billerId, account_number: account, ...(bill.hasExtras && extras) };
  const reply = await call('wallet.utilityInquiry', { body, signal }).catch(unlessLeft);
  if (!isRecord(reply)) return unanswered();
  const code = text(reply.responsecode) || (bill.takesWalletCode ? text(reply.responseCode) : '');
  if (code !== '0000') return { is: 'refused', text: wordsIn(reply, bill.inquiryWords) };
  return billsIn(reply).length ? { is: 'open', reply } : { is: 'refused', text: wordOf(words, 'noBill') };
}

type Chosen = {
  /** The inquiry's reply. */
  reply: Record<string, unknown>;
  detail: BillDetail;
  billerId?: string;
  /** The number as the user typed it, for billers that don't want it back as they wrote it. */
  account?: string;
};

/** The request that pays one bill of an inquiry. The ids go back exactly as they came. */
export function requestFor(name: BillName, { reply, detail, billerId, account }: Chosen): PayBody {
  const bill: Bill = bills[name];
  const values: PayBody = {
    systrace: reply.systrace,
    billerId: billerId ?? bill.billerId,
    account_number: account === undefined ? reply.subscriberid : `0${account}`,
    inquiryId: reply.inquiryid,
    amount: detail.totalamount,
    billId: bill.billIdHasNoBlanks ? text(detail.billid).replace(/\s/g, '') : detail.billid,
    type: bill.type,
  };
  return Object.fromEntries(bill.fields.map(field => [field, values[field] ?? '']));
}

export function billOrder(kind: BillName, body: PayBody, fee?: string): PaymentOrder {
  const account = text(body.account_number);
  return {
    kind,
    to: { accountId: `${text(body.billerId)} ${account}`, name: bills[kind].label + account },
    amount: Number(body.amount),
    note: '',
    body,
    fee,
  };
}

/**
 * Whether a row of the history can be this bill: its kind and amount fit and, if it has a receipt, its customer too.
 */
export function isBillRow(
  { title, amount, billPaymentResponse }: Activity,
  { order, body }: Pick<Payment, 'order' | 'body'>,
) {
  const isCredit = title.id === 'pulsa';
  const customer = digitsOf(text(body.account_number)).replace(/^0+/, '');
  const lines = receiptLines(billPaymentResponse);
  return (
    isCredit === (order.kind === 'credit') &&
    Number(amount) === order.amount &&
    (lines.length === 0 || lines.some(line => digitsOf(line).includes(customer)))
  );
}
