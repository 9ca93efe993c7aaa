import type { Check } from '@/components/organism/forms/Form';
import { wholeNumber } from '@/components/organism/forms/numbers';
import { longDate } from '@/platform/days';
import { isAhead } from './expiry';
import { complaints, isFewer } from './listingEntries';
import type { Listing } from './ownListings';
import { changeListing } from './submitListing';

type Entries = { quantiy: string; expiryDate: string };

export const relistChecks = ({ piece }: Listing): Check<Entries>[] => [
  { field: 'quantiy', text: complaints.quantiy, fails: ({ quantiy }) => !wholeNumber(quantiy) },
  {
    field: 'quantiy',
    text: complaints.tooFew,
    fails: ({ quantiy }) => isFewer(quantiy, piece.minimum_purchase),
  },
  { field: 'expiryDate', text: complaints.expiryDate, fails: ({ expiryDate }) => !isAhead(expiryDate) },
];

/** Puts a listing up for sale again. */
export const relist = ({ _id: id, title, piece }: Listing, { quantiy, expiryDate }: Entries) =>
  changeListing({
    id,
    title,
    texts: [
      ['isRemoved', 'false'],
      ['isSoldOut', 'false'],
      ['expiryDate', longDate(new Date(expiryDate))],
      ['productId', id],
      ['variants', JSON.stringify([{ ...piece, quantity: wholeNumber(quantiy) }])],
    ],
    before: Number(piece.quantity),
  });
