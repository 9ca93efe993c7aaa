import dayjs from 'dayjs';
import { unlessLeft } from '@/api/asker';
import { byCode, type Judge, messageOf, type PayEndpoint } from '@/api/call';
import { at, number, record, text } from '@/api/read';
import { openPage, type Params, type RouteName } from '@/navigation/go';
import { askPolicies } from '../../insurance/policies';
import { isPolicyFor, noteInsured, tripOf } from '../../insurance/trips';
import { loadOrder } from '../../orders/loadOrder';
import { orderChanged } from '../../orders/orderChanged';
import { type Activity, activitiesOf, type History } from '../activities';
import { grouped } from '../rupiah';
import { type BillName, bills, isBillRow, wordsIn } from './bills';
import { goodsKinds } from './goods';
import type { PayBody, Payment, PaymentOrder, PaymentRefused, Receipt } from './order';
import { prepareRelease } from './release';
import { type Repeat, repeats } from './repeats';
import { prepareTransfer } from './transfer';
import type { words } from './words';

export type Prepared = { is: 'ready'; body: PayBody } | PaymentRefused;

/**
 * A trace of a payment, or of one like it, at the service, with its time. `absent`: the service knows it, but nothing
 * is decided.
 */
export type Trace = { id: string; is: 'paid' | 'refused' | 'absent' | 'unsure'; time?: number; reply?: unknown };

/** The sentences that the app can say about a payment, and the text for each. */
export type Sayings = Record<'arrived' | 'notArrived' | 'unclear' | 'neverKnown' | 'openPayment', keyof typeof words>;

export type Kind = {
  /** Has the service prepare the payment; no money moves yet. Orders with a body don't need it. */
  prepare: (order: PaymentOrder) => Promise<Prepared>;
  paidBy: PayEndpoint;
  /** Left out where the endpoint's own pair of versions is sent. */
  versions?: readonly [android: string, ios: string];
  /** Decides whether a reply means "paid", where the endpoint's own rule is wrong. */
  judge?: Judge;
  hasNoPin?: true;
  /** The text for the user when the payment is refused. */
  refusalOf: (reply: unknown) => string;
  /** The effect of a request that arrives twice. */
  repeat: Repeat;
  /** The traces of a payment at the service, newest first; `undefined` unless the service itself has sent them. */
  traces: (payment: Payment) => Promise<Trace[] | undefined>;
  /** Sentences that replace those of the same name. */
  says?: Partial<Sayings>;
  /** Runs when the payment was made, also if that is found out later. */
  whenPaid?: (payment: Payment) => unknown;
  receipt?: (payment: Payment, reply: unknown) => Receipt;
};

/** For payments whose page brings the body of the paying request. Without it there is nothing to pay. */
const neverWithout = (text: string) => async (): Promise<Prepared> => ({ is: 'refused', text });

/** The meanings of the types of rows. A type that this version doesn't know proves nothing. */
const meanings = new Map<string, Trace['is']>([
  ['D', 'paid'],
  ['S', 'paid'],
  ['F', 'refused'],
]);
const traceOf = ({ transactionId, type, date, billPaymentResponse }: Activity): Trace => ({
  id: transactionId,
  is: meanings.get(type) ?? 'unsure',
  time: dayjs(date || Number.NaN).valueOf() || undefined,
  reply: billPaymentResponse,
});

type IsRow = (row: Activity, payment: Payment) => boolean;

const inHistory =
  (history: History, isRow: IsRow): Kind['traces'] =>
  async payment => {
    const rows = await activitiesOf(history).catch(unlessLeft);
    return rows?.filter(row => isRow(row, payment)).map(traceOf);
  };

const isUnderItsId: IsRow = ({ transactionId }, { body }) => transactionId === text(body.transactionId);

const transfer = (versions?: Kind['versions']): Kind => ({
  prepare: order => prepareTransfer(order, versions),
  versions,
  paidBy: 'wallet.paymentSend',
  judge: byCode,
  refusalOf: reply => text(at(reply, 'responseMessage', 'id')),
  traces: inHistory('wallet', isUnderItsId),
  repeat: repeats.underItsIds,
});

const showing = <Name extends RouteName>(name: Name, params: Params<Name>): Receipt => ({
  name,
  params: record(params),
  show: page => (page ? page.replace(name, params) : openPage(name, params)),
});

const bill = (name: BillName, receipt: Kind['receipt']): Kind => ({
  prepare: neverWithout('Failed'),
  paidBy: 'wallet.utilityPayment',
  judge: byCode,
  refusalOf: reply => wordsIn(reply, bills[name].paymentWords) || 'Failed',
  traces: inHistory('biller', isBillRow),
  repeat: repeats.underItsInquiry,
  receipt,
});

const lettersOf = (name = '') => name.toLowerCase().replace(/[^\p{L}\p{N}]/gu, '');

/**
 * A purchase's row in the history has the amount and the receiver. Bills are in the same history, but their rows have
 * the biller's answer.
 */
const purchase = {
  traces: inHistory(
    'wallet',
    ({ title, type, amount, billPaymentResponse }, { order }) =>
      // A row of an unknown type may be the payment.
      !['C', 'D', 'F'].includes(type) &&
      !billPaymentResponse &&
      number(amount) === order.amount &&
      (title.id === '' || lettersOf(title.id).includes(lettersOf(order.to.name))),
  ),
  repeat: repeats.onlyTheUserKnows,
} satisfies Partial<Kind>;

/** How each kind of payment is prepared, paid, judged and found again. */
export const kinds = {
  /** From one wallet to another. */
  wallet: transfer(),
  /** The same, for requests in the lists of the history. */
  request: transfer(['', '']),
  credit: bill('credit', ({ order: { fee = '' }, body }, reply) =>
    showing('PaymentSuccessful', {
      data: record(reply),
      price: grouped(text(body.amount)),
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
  /** The yearly fee of the car club. */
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
    traces: inHistory('wallet', isUnderItsId),
    repeat: repeats.underItsIds,
  },
  /** Pays the shop the money that the market has kept until the buyer got the goods. */
  release: {
    prepare: prepareRelease,
    paidBy: 'market.remitPayment',
    hasNoPin: true,
    refusalOf: reply => text(at(reply, 'message', 'id')) || 'Something went wrong',
    traces: async ({ order: { item } }) => {
      const order = item && (await loadOrder(item.orderId).catch(unlessLeft));
      const found = order?.items.find(({ _id }) => _id === item?.itemId);
      return found && [{ id: found._id, is: found.remitTransactionInitiated ? 'paid' : 'absent' }];
    },
    // Each item of an order is paid by itself.
    repeat: { isAgain: ({ item }, before) => before.order.item?.itemId === item?.itemId, blocks: () => false },
    whenPaid: () => orderChanged.send(),
  },
  ...goodsKinds,
  /** For a trip, from the wallet or on a web page. The insurer never insures the same trip twice. */
  policy: {
    prepare: neverWithout('Something went wrong'),
    paidBy: 'market.createInsuranceOvra',
    refusalOf: reply => messageOf(reply) || 'Something went wrong',
    traces: async ({ body }) => {
      const policies = await askPolicies().catch(unlessLeft);
      return policies
        ?.filter(policy => isPolicyFor(policy, body))
        .map(({ policyNumber }) => ({ id: policyNumber, is: 'paid', reply: { insurance: { policyNumber } } }));
    },
    repeat: {
      isNewRow: true,
      isUnlikeOthers: true,
      blocks: (before, { body = {} }) => tripOf(before.body) === tripOf(body),
    },
    says: { arrived: 'policyPaid', notArrived: 'policyNotPaid', unclear: 'policyUnclear' },
    whenPaid: ({ body }) => noteInsured(body),
    receipt: (_payment, reply) =>
      showing('EClaimSuccessPage', {
        isClaimInsurance: false,
        policyNumber: text(at(reply, 'insurance', 'policyNumber')),
        noBackIcon: true,
      }),
  },
} satisfies Record<string, Kind>;

export type PaymentKind = keyof typeof kinds;

export const kindOf = ({ kind }: Pick<PaymentOrder, 'kind'>): Kind => kinds[kind];
