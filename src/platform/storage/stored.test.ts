/*
 * Runs the phone's storage code against mocks of its three native packages. Entries live in a map
 * and the key is a fixed one, while the encryption is real, done by Node. Both tests queue errors
 * in `mockFailures`; each mocked read of the key or an entry first takes one from its end and
 * throws it, so the number of errors sets how many reads fail.
 */
import { keyValue, secure } from './index.ts';

/**
 * The names start with `mock` because Jest lifts the mocks above the imports, and refuses other
 * variables of this file inside them.
 */
const mockEntries = new Map<string, string>();
/** Errors that the phone gives first, in place of an entry or of the key. */
const mockFailures: string[] = [];

jest.mock('expo-secure-store', () => ({
  getItemAsync: async () => {
    if (mockFailures.length) throw new Error(mockFailures.pop());
    return '07'.repeat(32);
  },
}));

/** Encrypts as phones do: a nonce of 12 bytes, the text, and a tag of 16 bytes. */
jest.mock('expo-crypto', () => {
  const { createCipheriv, createDecipheriv, randomBytes } =
    jest.requireActual<typeof import('node:crypto')>('node:crypto');
  return {
    AESEncryptionKey: { import: async (text: string, form: BufferEncoding) => Buffer.from(text, form) },
    AESSealedData: { fromCombined: (text: string) => Buffer.from(text, 'base64') },
    async aesEncryptAsync(bytes: Uint8Array, key: Buffer) {
      const nonce = randomBytes(12);
      const cipher = createCipheriv('aes-256-gcm', key, nonce);
      const sealed = Buffer.concat([nonce, cipher.update(bytes), cipher.final(), cipher.getAuthTag()]);
      return { combined: async (form: BufferEncoding) => sealed.toString(form) };
    },
    async aesDecryptAsync(sealed: Buffer, key: Buffer) {
      // The tag has to be set before `final`, which throws if it doesn't match; `decrypt` turns
      // that into null.
      const cipher = createDecipheriv('aes-256-gcm', key, sealed.subarray(0, 12)).setAuthTag(sealed.subarray(-16));
      return Buffer.concat([cipher.update(sealed.subarray(12, -16)), cipher.final()]);
    },
  };
});

jest.mock('@react-native-async-storage/async-storage', () => {
  const getItem = async (key: string) => {
    if (mockFailures.length) throw new Error(mockFailures.pop());
    return mockEntries.get(key) ?? null;
  };
  return {
    getItem,
    multiGet: (keys: string[]) => Promise.all(keys.map(async key => [key, await getItem(key)])),
    removeItem: async (key: string) => void mockEntries.delete(key),
  };
});

test('stored texts can still be read, also if the key store opens late', async () => {
  // Two reads of the key fail, and the third succeeds after pauses of 50 and 100 ms. `readOnce`
  // then keeps the key for the calls below.
  mockFailures.push('User interaction is not allowed.', 'User interaction is not allowed.');
  expect(await secure.decrypt('BQUFBQUFBQUFBQUFlp7sTb+9na9za5szmuWeLNFAuyThUu3N6w==')).toBe('token ✓');
  expect(await secure.decrypt(await secure.encrypt('token ✓'))).toBe('token ✓');
  // One letter differs from the text above, within the tag.
  expect(await secure.decrypt('BQUFBQUFBQUFBQUFlp7sTb+9na9za5szmuWeLNFAuyThUu3N6g==')).toBeNull();
});

test('an entry that is out of reach is read again, and one that Android can never read is dropped', async () => {
  mockEntries.set('near', 'kept').set('far', 'kept').set('vast', 'x');
  const busy = 'database is locked (code 5)';
  // The joint read starts three single ones and uses up three errors. Reading each by itself uses
  // the other two, for `near` and `far`, which succeed on their second try.
  mockFailures.push(busy, busy, busy, busy, busy);
  expect(await keyValue.getAll(['near', 'far', 'none'])).toEqual(['kept', 'kept', null]);
  // This message isn't retried: `read` removes the entry and gives null.
  mockFailures.push('Row too big to fit into CursorWindow requiredPos=0, totalRows=1');
  expect(await keyValue.get('vast')).toBeNull();
  expect([...mockEntries.keys()]).toEqual(['near', 'far']);
});
