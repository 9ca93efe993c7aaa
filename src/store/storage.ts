import { queue } from '@/platform/queue';
import { keyValue, secure } from '@/platform/storage';

/** These entries say nothing about anybody, and are read often. All others are encrypted. */
const openEntries = new Set(['RoomId', 'AppBackground', 'syncDate', 'askedForExactAlarms']);

/**
 * These outlast the sign-out: logins that the chat server has yet to end, requests that nobody may answer twice, and for their
 * user alone what may still arrive and what became of it.
 */
const outlasting = ['leftLogins', 'paidRequests', 'payments', 'attempts', 'unread'];

/** Stands before what is encrypted. A text without it was written by an older version, in the clear. */
const SEAL = 'sealed:';

const isSealed = (text: string) => text.startsWith(SEAL);

export const seal = async (text: string): Promise<string> => SEAL + (await secure.encrypt(text));

/** Null for a sealed text that can't be read any more. */
export const unseal = async (text: string): Promise<string | null> =>
  isSealed(text) ? secure.decrypt(text.slice(SEAL.length)) : text;

/** Android never reads an entry over 2 MB: a longer one isn't written. */
const LONGEST = 2_000_000;
export const fits = (text: string) => text.length <= LONGEST;

/** Encrypting takes a moment, and a late write mustn't bring back what was cleared. */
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
 * Somebody signs out: what is stored is nobody's any more, until `entries.clear()` has removed it, and this mark last of all.
 * The mark waits for nothing that is being encrypted, since the app may be closed the next moment.
 */
export const leaving = {
  begin: (): Promise<void> => keyValue.set(LEAVING, 'yes'),
  /** They stay after all. */
  end: (): Promise<void> => keyValue.remove(LEAVING),
  hasBegun: async (): Promise<boolean> => (await keyValue.get(LEAVING)) !== null,
};

/** What was read or written since the start. */
const known = new Map<string, string | null>();

/** The app's small entries by name. Their readers don't notice that they are stored encrypted. */
export const entries = {
  get: (key: string): Promise<string | null> =>
    inTurn(async () => {
      const value = await read(key);
      known.set(key, value);
      return value;
    }),

  /** Whether there is one, even if nobody can decrypt it any more. */
  has: async (key: string): Promise<boolean> => (await inTurn(() => keyValue.get(key))) !== null,

  /** For a page that shows an entry in its first drawing; undefined while nobody has read it. */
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

  /** Removes every entry, the stored state too, but for what outlasts that. The mark of a sign-out goes last. */
  clear: (): Promise<void> =>
    inTurn(async () => {
      known.clear();
      await keyValue.keep([...outlasting, LEAVING]);
      await keyValue.remove(LEAVING);
    }),
};
