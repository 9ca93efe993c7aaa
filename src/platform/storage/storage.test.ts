/*
 * Encrypts and stores through the app's storage modules, with no mocks set up here.
 */
import { keyValue, secure } from '@/platform/storage';

test('a secret comes back whole, looks different each time, and a damaged one is nothing', async () => {
  const text = JSON.stringify({ token: 'pesan ✓ 🙂', long: 'x'.repeat(100_000) });
  const hidden = await secure.encrypt(text);
  expect(hidden).not.toBe(await secure.encrypt(text));
  expect(await secure.decrypt(hidden)).toBe(text);
  // The end of the Base64 belongs to the tag, so other letters there make decryption fail.
  expect(await secure.decrypt(`${hidden.slice(0, -8)}AAAAAAA=`)).toBeNull();
  expect(await secure.decrypt('{"plain":"value"}')).toBeNull();
  expect(await secure.decrypt('')).toBeNull();
});

test('clearing the entries leaves secrets readable', async () => {
  const hidden = await secure.encrypt('token');
  await keyValue.set('userdata', hidden);
  // An empty list removes every entry, but the key lies in another store.
  await keyValue.keep([]);
  expect(await keyValue.get('userdata')).toBeNull();
  expect(await secure.decrypt(hidden)).toBe('token');
});
