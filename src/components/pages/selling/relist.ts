import { unlessLeft } from '@/api/asker';
import type { Outcome } from '@/api/call';
import { formOf } from '@/api/formOf';
import type { Check } from '@/components/organism/forms/Form';
import { wholeNumber } from '@/components/organism/forms/numbers';
import { longDate } from '@/platform/days';
import { isFewer, texts } from './entries';
import { isAhead } from './expiry';
import { changeGoods, endsAt, type Listing, listingNow } from './listings';

type Entries = { quantiy: string; expiryDate: string };

export const relistChecks = ({ piece }: Listing): Check<Entries>[] => [
  { field: 'quantiy', text: texts.quantiy, fails: ({ quantiy }) => !wholeNumber(quantiy) },
  {
    field: 'quantiy',
    text: texts.tooFew,
    fails: ({ quantiy }) => isFewer(quantiy, piece.minimum_purchase),
  },
  { field: 'expiryDate', text: texts.expiryDate, fails: ({ expiryDate }) => !isAhead(expiryDate) },
];

/** Puts a listing up for sale again. An answer that got lost is made up for by a look at what is on sale. */
export async function relist({ _id, piece }: Listing, { quantiy, expiryDate }: Entries): Promise<Outcome> {
  const date = new Date(expiryDate);
  const body = await formOf([
    ['isRemoved', 'false'],
    ['isSoldOut', 'false'],
    ['expiryDate', longDate(date)],
    ['productId', _id],
    ['variants', JSON.stringify([{ ...piece, quantity: wholeNumber(quantiy) }])],
  ]);
  const outcome = await changeGoods('market.updateProductVariant', { body });
  if (outcome.is !== 'unclear') return outcome;
  const now = await listingNow(_id).catch(unlessLeft);
  return now && endsAt(now, date) ? { is: 'done', reply: undefined } : outcome;
}
