import { call } from '@/api/call';
import { signOut } from '@/components/organism/session/signOut';
import { keyValue } from '@/platform/storage';
import { login } from '@/store/session';
import { inTurn } from '@/store/storage';
import { store } from '@/store/store';
import { feedSource } from './feedSource';

jest.mock('@/api/call');
jest.mock('@/chat/ChatService', () => ({ ChatService: { logoutChat: jest.fn() } }));
jest.mock('@/navigation/go', () => ({ replaceRoot: jest.fn() }));

test('the first page is kept for its user alone', async () => {
  store.dispatch(login());
  const post = { postId: 'p', username: '628120000001', user: { data: { name: 'Budi Santoso' } } };
  jest.mocked(call).mockResolvedValue({ success: true, feeds: [post] });
  const { ask, stored } = feedSource('normal', () => undefined);

  await ask(1, [], new AbortController().signal);
  expect(await stored?.()).toMatchObject([{ user: { data: { name: 'Budi Santoso' } } }]);
  const kept = await inTurn(() => keyValue.get('feeds'));
  expect(kept).toBeTruthy();
  expect(kept).not.toMatch(/628120000001|Budi/);

  await signOut();
  expect(await stored?.()).toBeUndefined();
});
