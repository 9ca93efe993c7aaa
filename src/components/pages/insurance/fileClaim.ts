import { unlessLeft } from '@/api/asker';
import { change } from '@/api/call';
import { at, number, text } from '@/api/read';
import { type DraftFile, formFileOf } from '@/components/organism/drafts/files';
import { formOf } from '@/components/organism/forms/formOf';
import { askClaims, type Claim } from './claims';
import { momentText } from './days';

export const noClaim = { number: '', name: '', handPhoneNumber: '', handPhonename: '' };
export type ClaimTexts = typeof noClaim;

/** A claim that may have arrived: the insurer knows a repeat by its date. */
export type Sent = {
  submissionDate: string;
  /** How many such claims the insurer had before it. */
  before: number;
  /** All that was sent. Once it is changed, it is another claim. */
  content: string;
  number: string;
  name: string;
};

export function sentIn(kept: unknown): Sent | undefined {
  const submissionDate = text(at(kept, 'submissionDate'));
  const [content, policy, name] = ['content', 'number', 'name'].map(field => text(at(kept, field)));
  if (!submissionDate || !content || !policy || !name) return undefined;
  return { submissionDate, before: number(at(kept, 'before')) ?? 0, content, number: policy, name };
}

type Known = Pick<Sent, 'number' | 'name'>;

const countOf = (claims: readonly Claim[], { number, name }: Known) =>
  claims.filter(claim => claim.policyNumber === number.trim() && claim.name.trim() === name.trim()).length;

/** Whether a claim has arrived; nothing when nobody tells. */
export async function hasArrived(sent: Sent): Promise<boolean | undefined> {
  const claims = await askClaims().catch(unlessLeft);
  return claims && countOf(claims, sent) > sent.before;
}

type End =
  | { is: 'done'; policyNumber: string }
  | { is: 'refused'; text: string }
  /** Nothing was sent. */
  | { is: 'noLine' | 'notStored' | 'fileLost' }
  | { is: 'unclear' };

type Asked = {
  texts: ClaimTexts;
  files: readonly DraftFile[];
  /** The one before, while its end isn't known. */
  last?: Sent;
  /** Ends when the phone knows of the claim for good. */
  remember: (sent: Sent) => Promise<unknown>;
};

/** Sends a claim, once, whatever happens to its answer. */
export async function fileClaim({ texts, files, last, remember }: Asked): Promise<End> {
  const claims = await askClaims().catch(unlessLeft);
  if (!claims) return { is: last ? 'unclear' : 'noLine' };
  const { number, name } = texts;
  // For another policy, it is another claim, whatever became of the one before.
  const former = last?.number === number && last.name === name ? last : undefined;
  if (former && countOf(claims, former) > former.before) return { is: 'done', policyNumber: number };

  const content = JSON.stringify([texts, files.map(({ kept }) => kept)]);
  const before = countOf(claims, texts);
  const sent =
    former?.content === content ? former : { submissionDate: momentText(new Date()), before, content, number, name };
  const form = await formOf([
    ['name', name],
    ['phone', texts.handPhoneNumber],
    ['policyNumber', number],
    ['beneficiaryName', texts.handPhonename],
    ['submissionDate', sent.submissionDate],
    ...files.map(file => ['claimDocument', formFileOf(file)] as const),
  ]).catch(() => undefined);
  if (!form) return { is: 'fileLost' };
  const isStored = await remember(sent).then(() => true, unlessLeft);
  if (!isStored) return { is: 'notStored' };

  const outcome = await change('market.submitEClaim', { body: form });
  if (outcome.is === 'done') return { is: 'done', policyNumber: text(at(outcome.reply, 'policyNumber')) };
  if (outcome.is === 'refused') return { is: 'refused', text: outcome.text || 'Something went wrong' };
  return (await hasArrived(sent)) ? { is: 'done', policyNumber: number } : { is: 'unclear' };
}
