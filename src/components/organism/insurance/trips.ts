import { at, text } from '@/api/read';
import { drafts } from '@/components/organism/drafts/drafts';
import { emitter } from '@/platform/emitter';
import type { Policy } from './policies';

/** The fields by which one policy is told from another. */
const telling = ['name', 'planFor', 'plan', 'destinationCountry', 'numberOfTravellers'] as const;
const days = ['startDate', 'endDate'] as const;

type Asked = Record<string, unknown>;

const dayIn = (date: unknown) => text(date).slice(0, 10);

export const isPolicyFor = (policy: Policy, asked: Asked): boolean =>
  telling.every(field => policy[field].trim() === text(asked[field]).trim()) &&
  days.every(field => dayIn(policy[field]) === dayIn(asked[field]));

export const tripOf = (asked: Asked): string =>
  JSON.stringify([dayIn(asked.startDate), dayIn(asked.endDate), text(asked.destinationCountry)]);

/** A person needs one policy for a trip; friends who travel together need one each. */
const insuredFor = (asked: Asked): string => JSON.stringify([tripOf(asked), text(asked.identityNumber)]);

/** The names of two drafts: what was typed into the wizard, and about the people who come along. */
export const PURCHASE = 'travel';
export const COMPANIONS = 'travelCompanions';

const insured = new Set<string>();
const changed = emitter();

/** Notes that a trip is insured, and ends its drafts. A draft for another trip stays. */
export async function noteInsured(asked: Asked) {
  const key = insuredFor(asked);
  insured.add(key);
  changed.send();
  const draft = await drafts.read(PURCHASE);
  const drafted = {
    startDate: at(draft, 'selectedStartDate'),
    endDate: at(draft, 'selectedEndDate'),
    destinationCountry: at(draft, 'country'),
    identityNumber: at(draft, 'numId'),
  };
  if (insuredFor(drafted) === key) await Promise.all([drafts.end(PURCHASE), drafts.end(COMPANIONS)]);
}

export const insuredTrips = { listen: changed.listen, has: (asked: Asked) => insured.has(insuredFor(asked)) };
