/*
 * Drives the news store and the passing notes through changes of user, with the notices mocked so
 * that no real note is shown. News is stored under its owner but counted as told per sign-in, so
 * the first test switches token and phone number separately. The second works with fake timers,
 * because a note that wasn't seen waits before it is shown again.
 */
import { toast } from '@/platform/notices';
import { entries } from '@/store/storage';
import { store } from '@/store/store';
import { savePhoneNumber, saveUserToken } from '@/store/user';
import { AskerLeft } from './asker';
import { say, unread } from './unread';

jest.mock('@/platform/notices');

const signIn = (phone: string, token: string) => {
  store.dispatch(savePhoneNumber(phone));
  store.dispatch(saveUserToken(token));
};

test('news is told once, stays until its newest words were read, and is forgotten if its user doesn’t come back', async () => {
  signIn('0811', 'first');
  const [before, after] = ['It isn’t known yet', 'It has arrived'].map(text => ({ id: 'payment', text }));
  if (!before || !after) return;
  await unread.note(before);
  await unread.note(after);
  await unread.read(before);
  expect(await unread.take()).toEqual([]);
  // Another token for the same number: what was told before no longer counts, but the stored news
  // is still this user's.
  signIn('0811', 'second');
  expect(await unread.take()).toMatchObject([after]);

  signIn('0822', 'other');
  await unread.note(before);
  expect(await entries.get('unread')).toContain(after.text);
  // With the clock 31 days ahead, the next note drops the absent user's old news, even though
  // somebody else writes it.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 31 * 24 * 60 * 60_000);
  await unread.note(before);
  expect(await entries.get('unread')).not.toContain(after.text);
  jest.restoreAllMocks();
});

test('a passing note that nobody could see comes again, but not for the next user', async () => {
  jest.useFakeTimers();
  jest.mocked(toast).mockImplementation((_text, _length, ended) => {
    // False means that the note was replaced unseen, so it is shown at 0 and 3500 ms; the try at
    // 7000 ms finds another user.
    ended?.(false);
    return 0;
  });
  const end = say('Your post has arrived.').catch(error => error);
  await jest.advanceTimersByTimeAsync(4000);
  expect(toast).toHaveBeenCalledTimes(2);
  signIn('0822', 'next');
  await jest.advanceTimersByTimeAsync(4000);
  expect(toast).toHaveBeenCalledTimes(2);
  expect(await end).toBeInstanceOf(AskerLeft);
  jest.useRealTimers();
});
