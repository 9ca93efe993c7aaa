import AsyncStorage from '@react-native-async-storage/async-storage';
import { AESEncryptionKey, AESSealedData, aesDecryptAsync, aesEncryptAsync, getRandomBytes } from 'expo-crypto';
import * as SecureStore from 'expo-secure-store';
import { readOnce } from './readOnce';
import { untilRead } from './untilRead';

export { unreadable } from './untilRead';

/**
 * Whether an entry is over 2 MB, which Android can't read. It reports that in one of two ways. Older versions of the
 * app have written such entries.
 */
const isTooLong = (error: unknown) => /Row too big|Couldn't read row/.test(String(error));

async function read(key: string): Promise<string | null> {
  try {
    return await AsyncStorage.getItem(key);
  } catch (error) {
    if (!isTooLong(error)) throw error;
    await AsyncStorage.removeItem(key);
    return null;
  }
}

const get = async (key: string): Promise<string | null> => (await untilRead(() => read(key))) ?? null;

/** The app's stored entries, unencrypted. Secret ones are encrypted with `secure` first, by the store. */
export const keyValue = {
  get,
  /**
   * The entries in the order of the keys. A single unreadable one fails the whole call, so each is then read by itself.
   */
  getAll: (keys: readonly string[]): Promise<(string | null)[]> =>
    AsyncStorage.multiGet(keys).then(
      pairs => pairs.map(([, value]) => value ?? null),
      () => Promise.all(keys.map(get)),
    ),
  set: (key: string, value: string): Promise<void> => AsyncStorage.setItem(key, value),
  /** Stores all pairs or none. iPhones write the short ones last. */
  async setAll(pairs: readonly (readonly [key: string, value: string])[]): Promise<void> {
    if (pairs.length) await AsyncStorage.multiSet(pairs.map(([key, value]) => [key, value]));
  },
  remove: (...keys: string[]): Promise<void> => AsyncStorage.multiRemove(keys),
  /** Removes all entries except these. */
  async keep(names: readonly string[]): Promise<void> {
    await AsyncStorage.multiRemove((await AsyncStorage.getAllKeys()).filter(key => !names.includes(key)));
  },
};

const KEY_NAME = 'storageKey';

const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

const keptKey = readOnce(async () => {
  const kept = await untilRead(() => SecureStore.getItemAsync(KEY_NAME, options));
  return kept ? AESEncryptionKey.import(kept, 'hex') : undefined;
});

async function makeKey() {
  const made = await AESEncryptionKey.generate();
  await SecureStore.setItemAsync(KEY_NAME, await made.encoded('hex'), options);
  return made;
}

const key = readOnce(async () => (await keptKey()) ?? makeKey());

/**
 * Encrypts texts. The phone's key store takes only small values, so it holds just the key. An encrypted text is Base64
 * of a nonce of 12 bytes, the text and a tag of 16 bytes.
 */
export const secure = {
  random: (length: number): Uint8Array => getRandomBytes(length),

  /** Loads the key early, if there is one, for the next call that needs it. */
  prepare: () => void keptKey().catch(() => undefined),

  async encrypt(text: string): Promise<string> {
    const sealed = await aesEncryptAsync(new TextEncoder().encode(text), await key());
    return sealed.combined('base64');
  },

  /** Decrypts a text; null if it is damaged, or if its key is gone. */
  async decrypt(text: string): Promise<string | null> {
    try {
      return new TextDecoder().decode(await aesDecryptAsync(AESSealedData.fromCombined(text), await key()));
    } catch {
      return null;
    }
  },
};
