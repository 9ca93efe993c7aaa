import { queue } from '@/platform/queue';
import { keyValue, secure } from '@/platform/storage';

/** Entries that are stored unencrypted: they are read often, and contain nothing about the user. */
const openEntries = new Set(['RoomId', 'AppBackground', 'syncDate', 'askedForExactAlarms']);

/**
 * Entries that outlast a sign-out: chat logins that the server has still to end, requests that must not be paid twice,
 * and, for the same user's return, unfinished and unread things.
 */
const outlasting = ['leftLogins', 'paidRequests', 'payments', 'attempts', 'unread'];

/** The beginning of encrypted texts. A text without it comes from an older version, which didn't encrypt. */
const SEAL = 'sealed:';

const isSealed = (text: string) => text.startsWith(SEAL);

export const seal = async (text: string): Promise<string> => SEAL + (await secure.encrypt(text));

/** Decrypts a text; null if that isn't possible any more. */
export const unseal = async (text: string): Promise<string | null> =>
  isSealed(text) ? secure.decrypt(text.slice(SEAL.length)) : text;

/** In characters: longer entries aren't written, since Android can't read any over 2 MB. */
const LONGEST = 2_000_000;
export const fits = (text: string) => text.length <= LONGEST;

/** The queue of reads and writes. Encrypting takes a moment, and a late write must not bring back cleared entries. */
export const inTurn = queue();

async function read(key: string): Promise<string | null> {
  const kept = await keyValue.get(key);
  if (kept === null || openEntries.has(key)) return kept;
  if (!isSealed(kept)) await write(key, kept);
  return unseal(kept);
}

async function write(key: string, value: string) {
  const text = openEntries.has(key) ? value : await seal(value);
  if (!fits(text)) throw new Error('Too long to be read again');
  await keyValue.set(key, text);
}

const LEAVING = 'leaving';

/**
 * Marks that a user is signing out. From then on their data counts as removed, until `entries.clear()` has removed it
 * and, last of all, this mark. The mark isn't encrypted, so that it is written before the app can be closed.
 */
export const leaving = {
  begin: (): Promise<void> => keyValue.set(LEAVING, 'yes'),
  /** The user stays after all. */
  end: (): Promise<void> => keyValue.remove(LEAVING),
  hasBegun: async (): Promise<boolean> => (await keyValue.get(LEAVING)) !== null,
};

/** The entries that were read or written since the start. */
const known = new Map<string, string | null>();

/** The app's small entries by name. They are encrypted and decrypted here, unseen by their readers. */
export const entries = {
  get: (key: string): Promise<string | null> =>
    inTurn(async () => {
      const value = await read(key);
      known.set(key, value);
      return value;
    }),

  /** Whether the entry exists, even if it can't be decrypted any more. */
  has: async (key: string): Promise<boolean> => (await inTurn(() => keyValue.get(key))) !== null,

  /** The entry for a page that needs it in its first drawing; undefined if it hasn't been read yet. */
  atHand: (key: string) => known.get(key),

  set: (key: string, value: string): Promise<void> =>
    inTurn(async () => {
      await write(key, value);
      known.set(key, value);
    }),

  remove: (key: string): Promise<void> =>
    inTurn(() => {
      known.delete(key);
      return keyValue.remove(key);
    }),

  /**
   * Removes all entries, the stored state too, except those that outlast a sign-out. The mark of the sign-out goes
   * last.
   */
  clear: (): Promise<void> =>
    inTurn(async () => {
      known.clear();
      await keyValue.keep([...outlasting, LEAVING]);
      await keyValue.remove(LEAVING);
    }),
};
