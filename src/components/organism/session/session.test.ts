import { act, renderHook } from '@testing-library/react-native';
import { say, unread } from '@/api/unread';
import { ChatService } from '@/chat/ChatService';
import { replaceRoot } from '@/navigation/go';
import { alert, useNotices } from '@/platform/notices';
import { login } from '@/store/session';
import { entries } from '@/store/storage';
import { store } from '@/store/store';
import { savePhoneNumber, saveUserToken } from '@/store/user';
import { checkSession, sessionRejected } from './sessionCheck';
import { signOut } from './signOut';

jest.mock('@/chat/ChatService', () => ({ ChatService: { logoutChat: jest.fn(), validateToken: jest.fn() } }));
jest.mock('@/navigation/go', () => ({ replaceRoot: jest.fn() }));

const chat = jest.mocked(ChatService);

beforeEach(() => {
  jest.spyOn(console, 'warn').mockImplementation();
  sessionRejected.set(false);
  store.dispatch(login());
  store.dispatch(saveUserToken('mine'));
});

it('signs out to the end, whatever fails on the way', async () => {
  await entries.set('quorinToken', 'secret');
  chat.logoutChat.mockRejectedValue(new Error('No line'));

  await Promise.all([signOut(), signOut()]);

  expect(chat.logoutChat).toHaveBeenCalledTimes(1);
  expect(await entries.get('quorinToken')).toBeNull();
  expect(store.getState()).toMatchObject({ auth: { isLoggedIn: false }, userData: { userToken: [] } });
  expect(replaceRoot).toHaveBeenCalledWith('Auth');
});

it.each<[string, () => Promise<Record<string, unknown>>, boolean]>([
  ['a plain no', async () => ({ success: false }), true],
  ['a yes', async () => ({ success: true }), false],
  ['a broken reply', async () => ({ error: 'Internal' }), false],
  ['no answer', () => Promise.reject(new Error('No line')), false],
  [
    'a no to an older sign-in',
    async () => {
      store.dispatch(saveUserToken('newer'));
      return { success: false };
    },
    false,
  ],
])('tells the user after %s', async (_what, answer, told) => {
  chat.validateToken.mockImplementation(answer);
  await checkSession();
  expect(sessionRejected.isOn()).toBe(told);
});

it('shows nobody else what its user had yet to read, and tells them when they are back', async () => {
  const { result: notices } = await renderHook(useNotices);
  const signIn = (phone: string, token: string) => {
    store.dispatch(savePhoneNumber(phone));
    store.dispatch(saveUserToken(token));
  };
  signIn('+628110000111', 'first');
  const news = { id: 'payment', text: 'Rp 40.000 has reached Agus.' };
  await unread.note(news);
  const isRead = jest.fn();
  await act(async () => {
    void alert('', news.text).then(isRead);
    void say('Your post has arrived.').then(isRead, () => {});
  });
  expect(notices.current).toHaveLength(2);

  await act(signOut);
  // A message that goes by itself comes again until it was read.
  await act(() => new Promise(resolve => setTimeout(resolve, 600)));
  expect(notices.current).toEqual([]);
  expect(isRead).not.toHaveBeenCalled();

  signIn('+628110000222', 'other');
  expect(await unread.take()).toEqual([]);
  signIn('+628110000111', 'second');
  expect(await unread.take()).toMatchObject([news]);
});
