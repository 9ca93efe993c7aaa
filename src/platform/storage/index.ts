import { gcm } from '@noble/ciphers/aes.js';
import { bytesToHex, bytesToUtf8, concatBytes, hexToBytes, utf8ToBytes } from '@noble/ciphers/utils.js';
import AsyncStorage from '@react-native-async-storage/async-storage';
import { getRandomBytes } from 'expo-crypto';
import * as SecureStore from 'expo-secure-store';
import { fromBase64, toBase64 } from './base64';
import { readOnce } from './readOnce';

/** The app's entries as they are. What is secret goes through `secure` first; the store knows which. */
export const keyValue = {
  get: (key: string): Promise<string | null> => AsyncStorage.getItem(key),
  set: (key: string, value: string): Promise<void> => AsyncStorage.setItem(key, value),
  remove: (key: string): Promise<void> => AsyncStorage.removeItem(key),
  /** Removes everything but these. */
  async keep(names: readonly string[]): Promise<void> {
    await AsyncStorage.multiRemove((await AsyncStorage.getAllKeys()).filter(key => !names.includes(key)));
  },
};

const KEY_NAME = 'storageKey';
const NONCE = 12;

const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

const keptKey = readOnce(async () => {
  const kept = await SecureStore.getItemAsync(KEY_NAME, options);
  return kept ? hexToBytes(kept) : undefined;
});

async function makeKey(): Promise<Uint8Array> {
  const made = getRandomBytes(32);
  await SecureStore.setItemAsync(KEY_NAME, bytesToHex(made), options);
  return made;
}

const key = readOnce(async () => (await keptKey()) ?? makeKey());

/** The key store holds only small values, so it keeps the key and the values lie encrypted among the entries. */
export const secure = {
  random: (length: number): Uint8Array => getRandomBytes(length),

  /** Fetches the key, if there is one, for whoever will need it soon. */
  prepare: () => void keptKey().catch(() => undefined),

  async encrypt(text: string): Promise<string> {
    const nonce = getRandomBytes(NONCE);
    return toBase64(concatBytes(nonce, gcm(await key(), nonce).encrypt(utf8ToBytes(text))));
  },

  /** Null for a text that was damaged, or written with a key that is gone. */
  async decrypt(text: string): Promise<string | null> {
    const secret = await key();
    try {
      const bytes = fromBase64(text);
      return bytesToUtf8(gcm(secret, bytes.subarray(0, NONCE)).decrypt(bytes.subarray(NONCE)));
    } catch {
      return null;
    }
  },
};
