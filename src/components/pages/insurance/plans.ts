import { call } from '@/api/call';
import { at, isRecord, list, number, text } from '@/api/read';
import { grouped, inMoney } from '@/components/organism/wallet/rupiah';

export const planFamilies = {
  domestic: { type: 'Domestic', plans: ['Silver'], currency: 'In IDR' },
  international: { type: 'International', plans: ['Gold', 'Platinum', 'Diamond'], currency: 'In USD' },
} as const;

export type PlanFor = keyof typeof planFamilies;
export type PlanName = (typeof planFamilies)[PlanFor]['plans'][number];

export const planForOf = (plan: string): PlanFor => (plan === 'Silver' ? 'domestic' : 'international');
export const familyOf = (plan: string) => planFamilies[planForOf(plan)];
export const isPlan = (name: unknown): name is PlanName =>
  Object.values(planFamilies).some(({ plans }) => plans.some(plan => plan === name));

/** The plan that is offered first for a country. */
export const planTo = (country: string): PlanName => (country === 'Indonesia' ? 'Silver' : 'Gold');

export const travellerTypes = ['Single', 'Duo', 'Family'] as const;
export type TravellerType = (typeof travellerTypes)[number];

export type Cover = { name: string; price: number };
export type Plan = {
  timePeriod: string;
  first: number;
  last: number;
  /** The prices, by the kind of travellers. */
  prices: Cover[];
  addOns: Cover[];
  benefits: string;
};

const isPriced = ({ name, price }: { name: string; price?: number }): boolean =>
  name !== '' && price !== undefined && price > 0;
const pricedIn = (value: unknown): Cover[] =>
  list(value).map(each => ({ name: text(at(each, 'name')), price: number(at(each, 'price')) ?? 0 }));

function planOf(from: Record<string, unknown>): Plan | undefined {
  const timePeriod = text(from.timePeriod);
  const [, first, last] = /^\s*(\d+)\s*-\s*(\d+)\s*$/.exec(timePeriod) ?? [];
  const prices = pricedIn(from.prices).filter(isPriced);
  if (!first || !last || !prices.length) return undefined;
  const addOns = pricedIn(from.addOns).filter(isPriced);
  return { timePeriod, first: Number(first), last: Number(last), prices, addOns, benefits: text(from.benefits) };
}

export const plansIn = (value: unknown): Plan[] =>
  list(value)
    .filter(isRecord)
    .flatMap(each => planOf(each) ?? []);

/** The prices of a plan for each period; `undefined` if the insurer doesn't tell them. */
export async function askPlans(plan: PlanName, signal?: AbortSignal): Promise<Plan[] | undefined> {
  const query = { planFor: planForOf(plan), plan: plan.toLowerCase() };
  const reply = await call('market.getPlans', { query, signal });
  return at(reply, 'success') === true ? plansIn(at(reply, 'plans')) : undefined;
}

/** The price for these travellers; `undefined` if the insurer has none. */
export const priceFor = ({ prices }: Pick<Plan, 'prices'>, travellers: TravellerType): number | undefined =>
  prices.find(({ name }) => name === travellers.toLowerCase())?.price;

/** The price of a trip, with the covers that can be added. */
export function offerFor(plans: readonly Plan[], days: number, travellers: TravellerType) {
  for (const plan of plans) {
    const price = plan.first <= days && days <= plan.last ? priceFor(plan, travellers) : undefined;
    if (price !== undefined) return { price, addOns: plan.addOns };
  }
  return undefined;
}

/** Plans for Indonesia are priced in rupiah, all others in cents of a dollar. */
export const amountText = (amount: number, planFor: PlanFor): string =>
  planFor === 'domestic' ? grouped(Math.floor(amount)) : inMoney({ amount: Math.floor(amount), currency: 'USD' });
