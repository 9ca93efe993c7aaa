import { normalizeNumber } from '@/chat/phoneNumbers';
import type { Favourite } from '@/store/wallet';

/** A person to pay or to ask. The user name is the international number, digits only. */
export type Recipient = Favourite;

const HOME = '62';

/** The person with a typed number, in whichever way it is written. A number without a country code is Indonesian. */
export function recipientOf(typed: string): Recipient {
  // People also write "+62 0811…", with the country code and the 0.
  const username = normalizeNumber(typed, HOME).replace(/^620+/, HOME);
  const name = username.startsWith(HOME) ? username.slice(HOME.length) : username;
  return { username, name, number: username };
}
