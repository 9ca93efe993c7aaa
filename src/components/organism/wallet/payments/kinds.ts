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
import { type BillName, bills, isBillRow, saidIn } from './bills';
import { goodsKinds } from './goods';
import type { PayBody, Payment, PaymentOrder, PaymentRefused, Receipt } from './order';
import { prepareRelease } from './release';
import { type Repeat, repeats } from './repeats';
import { prepareTransfer } from './transfer';
import type { words } from './words';

export type Prepared = { is: 'ready'; body: PayBody } | PaymentRefused;

/**
 * What a service knows of a payment, or of one that is like it, and since when. `absent`: it is there, but nothing is
 * decided.
 */
export type Trace = { id: string; is: 'paid' | 'refused' | 'absent' | 'unsure'; time?: number; reply?: unknown };

/** What the app can say of a payment, and the words that it takes for that. */
export type Sayings = Record<'arrived' | 'notArrived' | 'unclear' | 'neverKnown' | 'openPayment', keyof typeof words>;

export type Kind = {
  /** Has the service prepare the payment, which moves nothing yet. Orders with a body don't need it. */
  prepare: (order: PaymentOrder) => Promise<Prepared>;
  paidBy: PayEndpoint;
  /** Where the endpoint's own pair isn't sent. */
  versions?: readonly [android: string, ios: string];
  /** Whether a reply says that it was paid, where the endpoint's own rule doesn't hold. */
  judge?: Judge;
  hasNoPin?: true;
  /** What a refusal tells the user. */
  refusalOf: (reply: unknown) => string;
  /** What a second copy would do. */
  repeat: Repeat;
  /** Where the payment shows up, newest first; nothing unless the service itself has told it. */
  traces: (payment: Payment) => Promise<Trace[] | undefined>;
  /** Where the words of the same name don't fit. */
  says?: Partial<Sayings>;
  /** What follows from it everywhere in the app, also when it is found out later. */
  whenPaid?: (payment: Payment) => unknown;
  /** What the user gets for the money, from the service's reply. */
  receipt?: (payment: Payment, reply: unknown) => Receipt;
};

/** For payments whose page brings what the paying call asks. Without it there is nothing to pay. */
const neverWithout = (text: string) => async (): Promise<Prepared> => ({ is: 'refused', text });

/** What the types of rows mean. One that this version doesn't know proves nothing. */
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
  refusalOf: reply => saidIn(reply, bills[name].paymentWords) || 'Failed',
  traces: inHistory('biller', isBillRow),
  repeat: repeats.underItsInquiry,
  receipt,
});

const lettersOf = (name = '') => name.toLowerCase().replace(/[^\p{L}\p{N}]/gu, '');

/**
 * A purchase's row in the history tells the amount and who was paid. Bills stand in the same history, but with the
 * biller's answer.
 */
const purchase = {
  traces: inHistory(
    'wallet',
    ({ title, type, amount, billPaymentResponse }, { order }) =>
      // A row of a type that nobody knows may be it.
      !['C', 'D', 'F'].includes(type) &&
      !billPaymentResponse &&
      number(amount) === order.amount &&
      (title.id === '' || lettersOf(title.id).includes(lettersOf(order.to.name))),
  ),
  repeat: repeats.onlyTheUserKnows,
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
    traces: inHistory('wallet', isUnderItsId),
    repeat: repeats.underItsIds,
  },
  /** What the market keeps for a shop goes there, now that the buyer has the goods. */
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
    // Its other items are paid each by itself.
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

/** How an order is paid. */
export const kindOf = ({ kind }: Pick<PaymentOrder, 'kind'>): Kind => kinds[kind];
