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

/** The name of the draft with the form's entries. */
export const CLAIM_DRAFT = 'claim';

const noClaim = { number: '', name: '', handPhoneNumber: '', handPhonename: '' };
export type ClaimTexts = typeof noClaim;
type Filed = ClaimTexts & { files: readonly DraftFile[] };

/** Reads the claim from a form's entries, or from its draft. */
export const claimIn = (entries: unknown): Filed => ({
  ...textsIn(entries, noClaim),
  files: list(at(entries, 'claminFile')).flatMap(file => readDraftFile(file) ?? []),
});

/**
 * Files a claim once. The insurer's list doesn't tell which documents came with a claim, so the app can't look it up.
 * But the insurer recognises a copy, so pressing again files no second claim.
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
      // The insurer recognises a copy by this date.
      ['submissionDate', greenwichText(new Date(Number(mark)))],
      ...files.map(file => ['claimDocument', formFileOf(file)] as const),
    ]).catch(() => undefined);
    if (!form) return { is: 'refused', text: wordOf(words, 'fileLost'), reply: undefined, hasStayed: true };
    return change('market.submitEClaim', { body: form });
  },
  async arrived(claim) {
    // If the form was changed since, its entries are still to be sent.
    if (isSame(claimIn(await drafts.read(CLAIM_DRAFT)), claim)) await drafts.write(CLAIM_DRAFT, {});
  },
});
