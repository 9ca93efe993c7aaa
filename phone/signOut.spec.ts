/*
 * Follows one user's data through a restart with storage that fails for a while, and through
 * signing out. First it makes sure that the data is on the phone and where it lies, then that
 * signing out removes it and that the next user sees none of it.
 */
import { expect, test } from './journey.ts';
import { signIn } from './steps.ts';

/** More data than Android can read in one entry. */
const followers = Array.from({ length: 7000 }, (_, n) => ({
  username: `6281500${n}`,
  name: `Pengikut ${n}`,
  profile_picture: `https://files.example/${'a'.repeat(300)}/${n}.jpg`,
}));

test('somebody with many followers stays signed in while the phone can’t be read, and leaves nothing to the next user', async ({
  phone,
  control,
  log,
  sandbox,
}) => {
  const user = { username: '628110000111', name: 'Siti Aminah', followers, following: [], feeds: [] };
  await control('faults', { match: 'GET /social/user', do: { reply: { success: true, user } } });
  await signIn(phone);
  await phone.press('Social');
  // The page may ask for the user a little after the press, so the test waits for the request
  // before it goes on.
  await expect.poll(async () => (await log()).some(({ path }) => path === '/social/user')).toBe(true);
  await phone.glance();
  await phone.press('Chats');
  await phone.press(/^Rina Wulandari/);
  await phone.type(/^Type your message/, 'Rahasia kita');
  await phone.press('Send');
  await phone.offers(/^You, Rahasia kita, .*Sent/);
  await phone.glance();
  await phone.restart({ entries: 4, secrets: 2 });
  await phone.offers('Home');
  await phone.visit('WebViewScreen', { url: `${sandbox.url}/pages/codes`, title: '' });
  await phone.press('Back');

  // The number stands without its country code, so it is found both as it was typed and as
  // 628110000111.
  const own = /Siti Aminah|8110000111|Rahasia kita/;
  // Only the database is unencrypted.
  const lying = phone.filesWith(own);
  expect(lying.filter(file => file.includes('/SQLite/'))).toEqual(lying);
  // Without this, the check above would also pass if no file had been found at all.
  expect(lying).not.toEqual([]);
  await phone.press('Menu');
  await phone.press('Logout');
  await phone.offers(/^Country/);
  // Polled, as the files may still be on their way out when the first page is back.
  await expect.poll(() => phone.filesWith(own)).toEqual([]);

  await control('faults', { do: 'nothing' });
  await signIn(phone, '8110000222');
  await phone.press('Menu');
  await phone.sees('Budi Santoso');
  expect(await phone.words()).not.toContain('Siti Aminah');
  expect(phone.filesWith(/Rahasia kita/)).toEqual([]);
});
