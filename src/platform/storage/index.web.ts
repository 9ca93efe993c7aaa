import { fromBase64, toBase64 } from './base64';
import { browserStore } from './browserDatabase';
import { readOnce } from './readOnce';
import { untilRead } from './untilRead';

export { unreadable } from './untilRead';

const entries = browserStore<string>('entries');

/** The app's stored entries, unencrypted. Secret ones are encrypted with `secure` first, by the store. */
export const keyValue = {
  get: async (key: string): Promise<string | null> => (await untilRead(() => entries.get(key))) ?? null,
  /** The entries in the order of the keys. */
  getAll: async (keys: readonly string[]): Promise<(string | null)[]> => {
    const found = await untilRead(() => entries.getAll(keys));
    return keys.map((_, at) => found?.[at] ?? null);
  },
  set: (key: string, value: string): Promise<void> => entries.set(key, value),
  /** Stores all pairs or none. */
  setAll: (pairs: readonly (readonly [key: string, value: string])[]): Promise<void> => entries.setAll(pairs),
  remove: (...keys: string[]): Promise<void> => entries.remove(...keys),
  /** Removes all entries except these. */
  async keep(names: readonly string[]): Promise<void> {
    await entries.remove(...(await entries.keys()).filter(key => !names.includes(key)));
  },
};

const keys = browserStore<CryptoKey>('keys');
const KEY_NAME = 'storageKey';
const NONCE = 12;

const keptKey = readOnce(() => untilRead(() => keys.get(KEY_NAME)));

async function makeKey(): Promise<CryptoKey> {
  // Not extractable: the browser uses the key, but never shows it.
  const made = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  await keys.set(KEY_NAME, made);
  return made;
}

const key = readOnce(async () => (await keptKey()) ?? makeKey());

export const secure = {
  random: (length: number): Uint8Array => crypto.getRandomValues(new Uint8Array(length)),

  /** Loads the key early, if there is one, for the next call that needs it. */
  prepare: () => void keptKey().catch(() => undefined),

  async encrypt(text: string): Promise<string> {
    const iv = crypto.getRandomValues(new Uint8Array(NONCE));
    const encrypted = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, await key(), new TextEncoder().encode(text));
    const bytes = new Uint8Array(NONCE + encrypted.byteLength);
    bytes.set(iv);
    bytes.set(new Uint8Array(encrypted), NONCE);
    return toBase64(bytes);
  },

  /** Decrypts a text; null if it is damaged, or if its key is gone. */
  async decrypt(text: string): Promise<string | null> {
    const secret = await key();
    try {
      const bytes = fromBase64(text);
      const iv = bytes.subarray(0, NONCE);
      return new TextDecoder().decode(
        await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, secret, bytes.subarray(NONCE)),
      );
    } catch {
      return null;
    }
  },
};
