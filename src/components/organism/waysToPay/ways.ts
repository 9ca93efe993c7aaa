import type { ImageSourcePropType } from 'react-native';
import { at, isRecord, list, number, text } from '@/api/read';

type PayGroup = 'wallet' | 'card' | 'instalments' | 'internet' | 'transfer';

type GroupRow = {
  group: PayGroup;
  heading: string;
  /** The name that the summary and the payment page use. */
  type: string;
  fee?: string;
  /** The switch that turns it on. */
  isOn: string;
};

/** The ways to pay for goods and policies, in the order in which a page offers them. */
export const groups: readonly GroupRow[] = [
  { group: 'wallet', heading: 'OVRA Wallet', type: 'wallet', fee: 'walletFees', isOn: 'useWalletPayment' },
  {
    group: 'card',
    heading: 'Credit Card',
    type: 'Credit Card',
    fee: 'creditCardFees',
    isOn: 'useCreditCardPayment',
  },
  {
    group: 'instalments',
    heading: 'Installment Plan (03, 06, 12, 18, 24 month)',
    type: '',
    isOn: 'useInstallmetPayment',
  },
  {
    group: 'internet',
    heading: 'Internet Banking',
    type: 'Internet Banking',
    fee: 'internetBankingFees',
    isOn: 'useInternetBankingPayment',
  },
  {
    group: 'transfer',
    heading: 'Transfer Banking',
    type: 'Transfer Banking',
    fee: 'transferBankingFees',
    isOn: 'useTransferBankingPayment',
  },
];

export const paymentTypeOf = (way?: WayToPay): string => groups.find(({ group }) => group === way?.group)?.type ?? '';

export type WayToPay = {
  name: string;
  group: PayGroup;
  label: string;
  /** The payment page's code for it. The wallet and instalments have none. */
  channel?: string | number;
  image: ImageSourcePropType;
};

const danamon = { label: 'Bank Danamon', image: require('@/resource/images/banks/bankDanamon.png') };
const permata = { label: 'Bank Permata', image: require('@/resource/images/banks/bankPermata.png') };
const mandiri = { label: 'Bank Mandiri', image: require('@/resource/images/banks/bankMandiri.png') };
const bni = { label: 'BNI', image: require('@/resource/images/banks/bankBNI.png') };
const cimb = { label: 'CIMB Niaga', image: require('@/resource/images/banks/bankCIMBNiaga.png') };

const everywhere: readonly WayToPay[] = [
  { name: 'ovra', group: 'wallet', label: 'OVRA', image: require('@/resource/icons/ovra.png') },
  {
    name: 'CreditCard',
    group: 'card',
    channel: 15,
    label: 'Credit Card',
    image: require('@/resource/images/cards/creditCard.png'),
  },
  { name: 'danamonInternet', group: 'internet', channel: 26, ...danamon },
  { name: 'permataInternet', group: 'internet', channel: 28, ...permata },
];

export const instalmentBanks: readonly WayToPay[] = [
  { name: 'bniInstallment', group: 'instalments', ...bni },
  { name: 'mandiriInstallment', group: 'instalments', ...mandiri },
];

/** Goods are paid at the banks that the service names, policies at the insurer's own banks. */
export const waysForGoods = (transferBanks: readonly WayToPay[]) => [
  ...everywhere,
  ...instalmentBanks,
  ...transferBanks,
];

export const waysForPolicies: readonly WayToPay[] = [
  ...everywhere,
  { name: 'danamonTransfer', group: 'transfer', channel: 33, ...danamon },
  { name: 'permataTransfer', group: 'transfer', channel: 36, ...permata },
  { name: 'mandiriTransfer', group: 'transfer', channel: 41, ...mandiri },
  { name: 'bniTransfer', group: 'transfer', channel: 38, ...bni },
  { name: 'cimbTransfer', group: 'transfer', channel: 32, ...cimb },
];

export const transferBanksIn = (switches: unknown, variant: string): WayToPay[] =>
  list(at(switches, 'transferBankingList', variant))
    .filter(bank => text(at(bank, 'name')) && at(bank, 'isRemoved') !== true)
    .map(bank => ({
      name: text(at(bank, 'name')),
      label: text(at(bank, 'name')),
      group: 'transfer',
      channel: text(at(bank, 'paymentChannelCode')),
      image: { uri: text(at(bank, 'logo')) },
    }));

export const isOffered = (switches: unknown, way: WayToPay, variant: string): boolean =>
  groups.some(({ group, isOn }) => group === way.group && at(switches, isOn, variant) === true);

export type Fees = Partial<Record<PayGroup, number>>;

/**
 * The fee that the service adds for each way to pay. `paid` is the amount that its figures already contain, or zero.
 */
export function feesIn(reply: unknown, paid: number): Fees | undefined {
  const figures = at(reply, 'adminFees');
  if (!isRecord(figures)) return undefined;
  const fees: Fees = {};
  for (const { group, fee } of groups) {
    const figure = fee === undefined ? undefined : number(figures[fee]);
    if (figure !== undefined && figure >= paid) fees[group] = figure - paid;
  }
  return fees;
}
