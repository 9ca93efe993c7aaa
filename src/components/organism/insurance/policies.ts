/*
 * Asks the service for the user's insurances and reduces the reply to plain policies of text
 * fields, which `isPolicyFor` can compare with a trip.
 */
import { call } from '@/api/call';
import { at, isRecord, list, text } from '@/api/read';

const policyOf = (from: Record<string, unknown>) => ({
  name: text(from.name),
  planFor: text(from.planFor),
  plan: text(from.plan),
  policyNumber: text(from.policyNumber),
  startDate: text(from.startDate),
  endDate: text(from.endDate),
  destinationCountry: text(from.destinationCountry),
  numberOfTravellers: text(from.numberOfTravellers),
});
export type Policy = ReturnType<typeof policyOf>;

/** The user's paid policies; `undefined` if the answer doesn't tell them. */
export async function askPolicies(signal?: AbortSignal): Promise<Policy[] | undefined> {
  const reply = await call('market.getInsuranceList', { signal });
  const policies = at(reply, 'insurances');
  if (at(reply, 'success') !== true || !Array.isArray(policies)) return undefined;
  // Entries that aren't records go first, so that `status` can be read. An empty array means there
  // are no paid policies, unlike `undefined`.
  return list(policies)
    .filter(isRecord)
    .filter(({ status }) => status === 'success')
    .map(policyOf)
    .filter(({ policyNumber }) => policyNumber !== '');
}
