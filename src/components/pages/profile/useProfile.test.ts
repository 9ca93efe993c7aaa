import { act, renderHook } from '@testing-library/react-native';
import { ask } from '@/api/call';
import { useProfile } from './useProfile';

jest.mock('@/api/call');

test('an answer that was on its way does not take back what was saved meanwhile', async () => {
  const reply = (bio: string) => ({
    status: 200,
    reply: { success: true, user: { username: 'siti', bio, feeds: [] } },
  });
  jest.mocked(ask).mockResolvedValueOnce(reply('Lama'));
  const { result } = await renderHook(() => useProfile('siti'));
  expect(result.current.profile?.bio).toBe('Lama');

  let answer = (_reply: ReturnType<typeof reply>) => {};
  jest.mocked(ask).mockReturnValueOnce(new Promise(done => (answer = done)));
  await act(async () => void result.current.posts.refresh());
  await act(async () => result.current.edit({ bio: 'Baru' }));
  await act(async () => answer(reply('Lama')));
  expect(result.current.profile?.bio).toBe('Baru');

  jest.mocked(ask).mockResolvedValueOnce(reply('Terbaru'));
  await act(async () => void result.current.posts.refresh());
  expect(result.current.profile?.bio).toBe('Terbaru');
});

test.each<[string, number, object, boolean]>([
  ['nobody has that name', 200, { success: false, message: 'User not found' }, true],
  ['the session is over', 401, { success: false }, false],
  ['the service fails', 500, { success: false }, false],
])('a profile is gone only if its service says so: %s', async (_, status, reply, isGone) => {
  jest.mocked(ask).mockResolvedValueOnce({ status, reply });
  const { result } = await renderHook(() => useProfile('nobody'));
  expect([result.current.isGone, result.current.posts.failed]).toEqual([isGone, 'first']);
});
