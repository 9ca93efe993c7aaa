import { call } from '@/api/call';
import { at, isRecord, list, text } from '@/api/read';

const claimOf = (from: Record<string, unknown>) => ({
  name: text(from.name),
  policyNumber: text(from.policyNumber),
  submissionDate: text(from.submissionDate),
  status: text(from.status),
});
export type Claim = ReturnType<typeof claimOf>;

/** The user's claims; `undefined` if the answer doesn't tell them. */
export async function askClaims(signal?: AbortSignal): Promise<Claim[] | undefined> {
  const reply = await call('market.getClainList', { signal });
  if (at(reply, 'success') !== true) return undefined;
  return list(at(reply, 'claimInsurances'))
    .filter(isRecord)
    .map(claimOf)
    .filter(({ policyNumber }) => policyNumber !== '');
}
