import AsyncStorage from '@react-native-async-storage/async-storage';
import { AESEncryptionKey, AESSealedData, aesDecryptAsync, aesEncryptAsync, getRandomBytes } from 'expo-crypto';
import * as SecureStore from 'expo-secure-store';
import { readOnce } from './readOnce';
import { untilRead } from './untilRead';

export { unreadable } from './untilRead';

/** Android can't read an entry over 2 MB, and says so in one of two ways. Older versions of the app wrote such entries. */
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

/** The app's entries as they are. What is secret goes through `secure` first; the store knows which. */
export const keyValue = {
  get,
  /** In the order of the keys. One that can't be read fails them all, so each is then read by itself. */
  getAll: (keys: readonly string[]): Promise<(string | null)[]> =>
    AsyncStorage.multiGet(keys).then(
      pairs => pairs.map(([, value]) => value ?? null),
      () => Promise.all(keys.map(get)),
    ),
  set: (key: string, value: string): Promise<void> => AsyncStorage.setItem(key, value),
  /** All of them or none. iPhones write the short ones last. */
  async setAll(pairs: readonly (readonly [key: string, value: string])[]): Promise<void> {
    if (pairs.length) await AsyncStorage.multiSet(pairs.map(([key, value]) => [key, value]));
  },
  remove: (...keys: string[]): Promise<void> => AsyncStorage.multiRemove(keys),
  /** Removes everything but these. */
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
 * The key store holds only small values, so it keeps the key and the values lie encrypted among the entries: in Base64, a
 * nonce of 12 bytes, the text and a tag of 16 bytes.
 */
export const secure = {
  random: (length: number): Uint8Array => getRandomBytes(length),

  /** Fetches the key, if there is one, for whoever will need it soon. */
  prepare: () => void keptKey().catch(() => undefined),

  async encrypt(text: string): Promise<string> {
    const sealed = await aesEncryptAsync(new TextEncoder().encode(text), await key());
    return sealed.combined('base64');
  },

  /** Null for a text that was damaged, or written with a key that is gone. */
  async decrypt(text: string): Promise<string | null> {
    try {
      return new TextDecoder().decode(await aesDecryptAsync(AESSealedData.fromCombined(text), await key()));
    } catch {
      return null;
    }
  },
};
