import { change } from '@/api/call';
import { formOf } from '@/api/formOf';
import { once } from '@/api/once/once';
import { isSame } from '@/api/once/same';
import { at, list } from '@/api/read';
import { drafts } from '@/components/organism/drafts/drafts';
import { type DraftFile, formFileOf, readDraftFile } from '@/components/organism/drafts/files';
import { greenwichText } from '@/platform/days';
import { wordOf } from '@/translations/words';
import { textsIn } from './purchase';
import { words } from './words';

/** Under this name the form keeps what was filled in. */
export const CLAIM_DRAFT = 'claim';

const noClaim = { number: '', name: '', handPhoneNumber: '', handPhonename: '' };
export type ClaimTexts = typeof noClaim;
type Filed = ClaimTexts & { files: readonly DraftFile[] };

/** The claim that a form, or its draft, stands for. */
export const claimIn = (entries: unknown): Filed => ({
  ...textsIn(entries, noClaim),
  files: list(at(entries, 'claminFile')).flatMap(file => readDraftFile(file) ?? []),
});

/**
 * Files a claim, once. The insurer's list doesn't tell which documents came with a claim, so nobody can look. But the
 * insurer knows a copy: who presses again files no other.
 */
export const fileClaim = once<Filed>({
  name: 'claim',
  what: ({ number, files }) => wordOf(words, 'ownClaim', { policyNumber: number.trim(), count: files.length }),
  subject: ({ number }) => number.trim(),
  repeat: 'marked',
  async send({ files, ...claim }, mark) {
    const form = await formOf([
      ['name', claim.name],
      ['phone', claim.handPhoneNumber],
      ['policyNumber', claim.number],
      ['beneficiaryName', claim.handPhonename],
      // By this date the insurer knows a copy.
      ['submissionDate', greenwichText(new Date(Number(mark)))],
      ...files.map(file => ['claimDocument', formFileOf(file)] as const),
    ]).catch(() => undefined);
    if (!form) return { is: 'refused', text: wordOf(words, 'fileLost'), reply: undefined, hasStayed: true };
    return change('market.submitEClaim', { body: form });
  },
  async arrived(claim) {
    // What was changed since is still to be sent.
    if (isSame(claimIn(await drafts.read(CLAIM_DRAFT)), claim)) await drafts.write(CLAIM_DRAFT, {});
  },
});
