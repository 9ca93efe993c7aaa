/** The insurer's plans, from a few tables. Silver is paid in rupiah, the others in dollar cents. */

export const planFamilies: Record<string, readonly string[]> = {
  domestic: ['silver'],
  international: ['gold', 'platinum', 'diamond'],
};

const groups = ['single', 'duo', 'family'] as const;
export type GroupName = (typeof groups)[number];

/** The least and the most people in each group. */
export const groupSizes: Record<GroupName, readonly [least: number, most: number]> = {
  single: [1, 1],
  duo: [2, 2],
  family: [3, 5],
};

/** For a trip of up to four days; longer ones cost more by the period's factor. */
const prices: Record<string, Record<GroupName, number>> = {
  silver: { single: 61_200, duo: 104_000, family: 156_000 },
  gold: { single: 1660, duo: 2990, family: 4480 },
  platinum: { single: 2410, duo: 4330, family: 6500 },
  diamond: { single: 3150, duo: 5670, family: 8500 },
};

const covers: Record<string, Record<string, number>> = {
  silver: { 'Extreme Activity': 18_500 },
  gold: { 'Technology Lost': 240, 'Home Insurance': 180 },
  platinum: { 'Technology Lost': 310, 'Home Insurance': 230 },
  diamond: { 'Technology Lost': 390, 'Home Insurance': 290 },
};

const periods = [
  ['1-4', 1],
  ['5-6', 1.25],
  ['7-8', 1.45],
  ['9-10', 1.7],
  ['11-15', 2.1],
  ['16-20', 2.5],
  ['21-25', 2.9],
  ['26-31', 3.4],
] as const;

const benefits: Record<string, string> = {
  silver: 'Santunan kecelakaan sampai Rp 50.000.000, biaya medis sampai Rp 10.000.000, keterlambatan penerbangan.',
  gold: 'Medical expenses up to $50,000, personal accident up to $25,000, lost baggage up to $500.',
  platinum: 'Medical expenses up to $100,000, personal accident up to $50,000, lost baggage up to $1,000.',
  diamond: 'Medical expenses up to $250,000, personal accident up to $100,000, lost baggage up to $2,000.',
};

export type Plan = {
  timePeriod: string;
  prices: { name: GroupName; price: number }[];
  addOns: { name: string; price: number }[];
  benefits: string;
};

/** Each plan's periods, by the plan's name. */
export const firstPlans = (): Map<string, Plan[]> =>
  new Map(
    Object.entries(prices).map(([plan, own]) => [
      plan,
      periods.map(([timePeriod, factor]) => ({
        timePeriod,
        prices: groups.map(name => ({ name, price: Math.round((own[name] * factor) / 10) * 10 })),
        addOns: Object.entries(covers[plan] ?? {}).map(([name, price]) => ({ name, price })),
        benefits: benefits[plan] ?? '',
      })),
    ]),
  );

export const periodFor = (plans: readonly Plan[], days: number): Plan | undefined =>
  plans.find(({ timePeriod }) => {
    const [first = Number.NaN, last = Number.NaN] = timePeriod.split('-').map(Number);
    return first <= days && days <= last;
  });

/** Fees as a share of the amount, so that they are right in both currencies. */
export const feeShares = {
  wallet: { field: 'walletFees', share: 0.01 },
  'credit card': { field: 'creditCardFees', share: 0.025 },
  'internet banking': { field: 'internetBankingFees', share: 0.015 },
  'transfer banking': { field: 'transferBankingFees', share: 0.012 },
} as const;
export type PaymentMode = keyof typeof feeShares;

export const feeFor = (mode: PaymentMode, amount: number) =>
  Math.ceil(Number((amount * feeShares[mode].share).toFixed(6)));

const RUPIAH_A_CENT = 160;

/** The rupiah that a sum in the plan's own currency costs. */
export const inRupiah = (plan: string, sum: number) => (plan === 'silver' ? sum : sum * RUPIAH_A_CENT);
