import { normalizeNumber } from '@/chat/phoneNumbers';
import type { Favourite } from '@/store/wallet';

/** Somebody to pay or to ask. The user name is the international number, digits only. */
export type Recipient = Favourite;

const HOME = '62';

/** Whose number was typed, in whichever way people write it; a number without a country is Indonesian. */
export function recipientOf(typed: string): Recipient {
  // "+62 0811…" dials both ways at once.
  const username = normalizeNumber(typed, HOME).replace(/^620+/, HOME);
  const name = username.startsWith(HOME) ? username.slice(HOME.length) : username;
  return { username, name, number: username };
}
