/*
 * Checks a request for travel insurance against the insurer's tables and turns it into a policy
 * with its total, or into a refusal in two languages. The checks in quote run in a fixed order,
 * and the first that fails decides the answer: required fields, plan and destination, travellers,
 * dates, age, and last the sums. sameTrip takes a finished quote and looks for a paid policy that
 * matches it. Nothing is stored here: the caller has to add the number, owner and status that a
 * quote lacks.
 */
import { list, number, record, text } from '../../../src/api/read.ts';
import type { User } from '../../people.ts';
import { no } from '../market/cart.ts';
import { ageOn, dayOf, daysBetween, lastToday } from './days.ts';
import { feeFor, type GroupName, groupSizes, type PaymentMode, type Plan, periodFor, planFamilies } from './plans.ts';

export type Policy = {
  owner: string;
  identityNumber: string;
  name: string;
  planFor: string;
  plan: string;
  policyNumber: string;
  /**
   * Dates keep the text form of the request, so compare them through dayOf, as sameTrip does, and
   * not as strings.
   */
  startDate: string;
  endDate: string;
  destinationCountry: string;
  /**
   * Counts the buyer too, so a family of 4 comes with 3 secondaryUsers.
   */
  numberOfTravellers: number;
  /** "pending" until it is paid. */
  status: 'success' | 'pending';
};

type No = ReturnType<typeof no>;

/**
 * The keys are the request's field names, and their order decides which gap is reported first.
 */
const needed = {
  name: ['The name is missing', 'Nama belum diisi'],
  identityNumber: ['The identity number is missing', 'Nomor identitas belum diisi'],
  email: ['The e-mail address is missing', 'Alamat email belum diisi'],
  phone: ['The phone number is missing', 'Nomor telepon belum diisi'],
  address: ['The address is missing', 'Alamat belum diisi'],
  beneficiaryName: ['The beneficiary is missing', 'Ahli waris belum diisi'],
  beneficiaryPhone: ['The beneficiary’s number is missing', 'Nomor ahli waris belum diisi'],
  destinationCountry: ['The destination is missing', 'Negara tujuan belum diisi'],
  departureCity: ['The city of departure is missing', 'Kota keberangkatan belum diisi'],
} as const;

const badPlan = no('This plan isn’t offered for this trip', 'Paket ini tidak tersedia untuk perjalanan ini');
const badGroup = no('The number of travellers doesn’t fit the plan', 'Jumlah peserta tidak sesuai dengan paket');
const samePerson = no('Two travellers have one identity number', 'Dua peserta memakai nomor identitas yang sama');
const badDays = no('The trip has to last 1 to 31 days', 'Perjalanan harus 1 sampai 31 hari');
const isOver = no('The first day of travel is over', 'Hari pertama perjalanan sudah lewat');
const badAge = no(
  'Buyers have to be 17 to 84 years old on the first day of travel',
  'Pembeli harus berusia 17 sampai 84 tahun pada hari pertama perjalanan',
);
const badSum = no('Prices have changed. Please check them again.', 'Harga sudah berubah. Silakan periksa lagi.');

const isGroup = (name: string): name is GroupName => Object.hasOwn(groupSizes, name);

export type Asked = Record<string, unknown>;
export type Quote = { policy: Omit<Policy, 'policyNumber' | 'owner' | 'status'>; total: number };

function problemWithPeople({ numberOfTravellers, travellers, ...asked }: Asked): No | undefined {
  const group = text(travellers);
  // A missing count becomes 0, which is below the least of every group and so is refused.
  const people = number(numberOfTravellers) ?? 0;
  const others = list(asked.secondaryUsers).map(record);
  if (!isGroup(group)) return badGroup;
  const [least, most] = groupSizes[group];
  if (people < least || people > most || others.length !== people - 1) return badGroup;
  if (others.some(({ name, identityNumber }) => !text(name).trim() || !text(identityNumber).trim())) return badGroup;
  const numbers = [asked.identityNumber, ...others.map(({ identityNumber }) => identityNumber)];
  // By now there are as many numbers as people, so a smaller set means a repeat: 3 people with the
  // numbers "A", "B" and "A " give a set of 2.
  return new Set(numbers.map(each => text(each).trim())).size < people ? samePerson : undefined;
}

/** Calculates the price of an insurance from the insurer's own tables, or says why it isn't possible. */
export function quote(plans: Map<string, Plan[]>, asked: Asked, mode: PaymentMode): Quote | No {
  for (const [field, [en, id]] of Object.entries(needed)) if (!text(asked[field]).trim()) return no(en, id);
  const [planFor, plan, country] = [text(asked.planFor), text(asked.plan), text(asked.destinationCountry)];
  const isHome = country === 'Indonesia';
  // Both have to agree: domestic plans go with Indonesia, international ones with any other
  // country.
  if (!planFamilies[planFor]?.includes(plan) || isHome !== (planFor === 'domestic')) return badPlan;
  const people = problemWithPeople(asked);
  if (people) return people;

  const [start, end, birth] = [dayOf(asked.startDate), dayOf(asked.endDate), dayOf(asked.dateOfBirth)];
  // Stays falsy when dayOf gives nothing for a date or when no period covers the days; the next
  // line turns both into one refusal.
  const period = start && end && periodFor(plans.get(plan) ?? [], daysBetween(start, end));
  if (!start || !end || !period) return badDays;
  if (start < lastToday()) return isOver;
  // The age counts on the first day of travel, not today. Without a birth date it is 0, which
  // fails the lower limit.
  const age = birth ? ageOn(start, birth) : 0;
  if (age < 17 || age > 84) return badAge;

  // NaN equals nothing, so if no price is found, the comparison with planPrice fails and the
  // answer is badSum.
  const price = period.prices.find(({ name }) => name === asked.travellers)?.price ?? Number.NaN;
  const addOns = list(asked.addOns).map(record);
  const areOffered = addOns.every(each =>
    period.addOns.some(({ name, price }) => name === each.name && price === number(each.price)),
  );
  const sum = price + addOns.reduce((total, each) => total + (number(each.price) ?? 0), 0);
  const fee = feeFor(mode, sum);
  // The request's figures have to equal those worked out here. Silver for one person in the period
  // 1-4 costs 61,200; with Extreme Activity at 18,500 the sum is 79,700. A credit card adds 2.5%,
  // which is 1,992.5 and is rounded up to 1,993, so totalPrice has to be 81,693.
  const isRight =
    areOffered &&
    number(asked.planPrice) === price &&
    number(asked.adminFee) === fee &&
    number(asked.totalPrice) === sum + fee;
  if (!isRight) return badSum;
  // The total is in the plan's own currency: rupiah for silver, cents for the others. The identity
  // number is trimmed because sameTrip compares it exactly.
  return {
    total: sum + fee,
    policy: {
      identityNumber: text(asked.identityNumber).trim(),
      name: text(asked.name),
      planFor,
      plan,
      startDate: text(asked.startDate),
      endDate: text(asked.endDate),
      destinationCountry: country,
      numberOfTravellers: number(asked.numberOfTravellers) ?? 1,
    },
  };
}

/** The policy for the same trip, if there is one: a person is insured only once. */
export const sameTrip = (policies: readonly Policy[], { policy }: Quote): Policy | undefined =>
  policies.find(
    each =>
      each.status === 'success' &&
      each.identityNumber === policy.identityNumber &&
      dayOf(each.startDate) === dayOf(policy.startDate) &&
      dayOf(each.endDate) === dayOf(policy.endDate) &&
      each.destinationCountry === policy.destinationCountry,
  );

const DAY = 86_400_000;
/**
 * 10:00 UTC is 17:00 to 19:00 in Indonesia's time zones, so the date is the same there as in UTC.
 * Negative days lie in the past.
 */
const dayFromNow = (days: number) => `${new Date(Date.now() + days * DAY).toISOString().slice(0, 10)}T10:00:00Z`;

/** Four policies: one that has ended, one that is valid, one that starts later, and one that was never paid. */
export const firstPolicies = ({ username, profile }: User): Policy[] =>
  (
    [
      ['TR-2409-100117', 'domestic', 'silver', 'Indonesia', -96, -92, 1, 'success'],
      ['TR-2412-100231', 'international', 'gold', 'Malaysia', -2, 3, 2, 'success'],
      ['TR-2501-100304', 'international', 'platinum', 'Saudi Arabia', 41, 53, 4, 'success'],
      ['TR-2501-100311', 'domestic', 'silver', 'Indonesia', 20, 23, 1, 'pending'],
    ] as const
  ).map(([policyNumber, planFor, plan, destinationCountry, start, end, numberOfTravellers, status]) => ({
    owner: username,
    identityNumber: '3273015203900001',
    name: text(profile.name),
    policyNumber,
    planFor,
    plan,
    destinationCountry,
    startDate: dayFromNow(start),
    endDate: dayFromNow(end),
    numberOfTravellers,
    status,
  }));
