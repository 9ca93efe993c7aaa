import { at, text } from '@/api/read';
import { drafts } from '@/components/organism/drafts/drafts';
import { signal } from '@/platform/signal';
import type { Policy } from './policies';

/** What of a purchase tells one policy from another. */
const telling = ['name', 'planFor', 'plan', 'destinationCountry', 'numberOfTravellers'] as const;
const days = ['startDate', 'endDate'] as const;

type Asked = Record<string, unknown>;

const dayIn = (date: unknown) => text(date).slice(0, 10);

export const isPolicyFor = (policy: Policy, asked: Asked): boolean =>
  telling.every(field => policy[field] === text(asked[field])) &&
  days.every(field => dayIn(policy[field]) === dayIn(asked[field]));

/** Nobody needs two policies for the same days in the same country. */
export const tripOf = (asked: Asked): string =>
  JSON.stringify([dayIn(asked.startDate), dayIn(asked.endDate), text(asked.destinationCountry)]);

/** What was typed to insure a trip: into the wizard, and about those who come along. */
export const PURCHASE = 'travel';
export const COMPANIONS = 'travelCompanions';

export const endPurchase = () => Promise.all([drafts.end(PURCHASE), drafts.end(COMPANIONS)]);

const insured = new Set<string>();
const changed = signal();

/** The pages that sold it have done their work. A purchase that was begun meanwhile, for another trip, stays. */
export async function noteInsured(asked: Asked) {
  const trip = tripOf(asked);
  insured.add(trip);
  changed.send();
  const draft = await drafts.read(PURCHASE);
  const [startDate, endDate] = [at(draft, 'selectedStartDate'), at(draft, 'selectedEndDate')];
  if (tripOf({ startDate, endDate, destinationCountry: at(draft, 'country') }) === trip) await endPurchase();
}

export const insuredTrips = { listen: changed.listen, has: (trip: string) => insured.has(trip) };
