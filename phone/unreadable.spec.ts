/*
 * Signs in, makes the storage unreadable at a restart, and checks that beginning anew deletes the
 * first user's files and lets another one in.
 */
import { expect, test } from './journey.ts';
import { signIn } from './steps.ts';

test('somebody whose phone can’t read its storage begins anew, and nothing of before is left', async ({ phone }) => {
  const own = /Siti Aminah|8110000111/;
  await signIn(phone);
  await phone.press('Social');
  await phone.press('Chats');
  await phone.offers(/^Budi Santoso/);
  // Shows that there is something to delete; otherwise the empty list further down would prove
  // nothing.
  expect(phone.filesWith(own)).not.toEqual([]);
  await phone.restart({ entries: 1000, secrets: 0 });
  await phone.press('Delete and sign in again');
  await phone.offers(/^Country/);
  await expect.poll(() => phone.filesWith(own)).toEqual([]);
  await signIn(phone, '8110000222');
  await phone.restart();
  await phone.press('Menu');
  await phone.sees('Budi Santoso');
});
