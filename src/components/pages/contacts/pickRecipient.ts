import type { ContactRecord } from '@/database/tables';
import type { Favourite as Recipient } from '@/store/wallet';

/** What the wallet's pages do with the person that was chosen for them. */
export type RecipientParams = {
  /** Takes a registered person. */
  confirm?: (recipient: Recipient) => void;
  /** Takes the number of somebody who isn't registered. */
  sendMoneyToNumber?: ((recipient: Recipient) => void) | null;
};

type Choice =
  | { is: 'recipient'; recipient: Recipient; handOver: (recipient: Recipient) => void }
  | { is: 'favourite'; favourites: Recipient[] }
  | { is: 'invite' };

/** A person stands among the favourites once, at their old place. */
const withFavourite = (favourites: readonly Recipient[], added: Recipient) =>
  favourites.some(({ username }) => username === added.username) ? [...favourites] : [...favourites, added];

/** What a tap on a contact means. */
export function pickRecipient(
  { name, userName, number, isQxNumber }: ContactRecord,
  { confirm, sendMoneyToNumber }: RecipientParams,
  favourites: readonly Recipient[],
): Choice {
  if (isQxNumber) {
    const recipient = { name, username: userName, number };
    return confirm
      ? { is: 'recipient', recipient, handOver: confirm }
      : { is: 'favourite', favourites: withFavourite(favourites, recipient) };
  }
  // The international number: the one in the phone book may be written for another country.
  const recipient = { name, username: userName, number: userName };
  return sendMoneyToNumber ? { is: 'recipient', recipient, handOver: sendMoneyToNumber } : { is: 'invite' };
}
