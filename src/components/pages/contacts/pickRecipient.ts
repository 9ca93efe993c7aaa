import type { ContactRecord } from '@/database/tables';
import type { Favourite as Recipient } from '@/store/wallet';

/** The functions to which a wallet page hands the chosen person. */
export type RecipientParams = {
  /** Called with a person who uses the app. */
  confirm?: (recipient: Recipient) => void;
  /** Called with the number of somebody who doesn't. */
  sendMoneyToNumber?: ((recipient: Recipient) => void) | null;
};

type Choice =
  | { is: 'recipient'; recipient: Recipient; handOver: (recipient: Recipient) => void }
  | { is: 'favourite'; favourites: Recipient[] }
  | { is: 'invite' };

/** Adds a person to the favourites. Somebody who is there already stays at their place. */
const withFavourite = (favourites: readonly Recipient[], added: Recipient) =>
  favourites.some(({ username }) => username === added.username) ? [...favourites] : [...favourites, added];

/** Finds out what a tap on a contact does. */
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
  // The international number. The one in the phone book may be written for another country.
  const recipient = { name, username: userName, number: userName };
  return sendMoneyToNumber ? { is: 'recipient', recipient, handOver: sendMoneyToNumber } : { is: 'invite' };
}
