import { act, renderHook } from '@testing-library/react-native';
import { call } from '@/api/call';
import { useProfile } from './useProfile';

jest.mock('@/api/call');

test('an answer that was on its way does not take back what was saved meanwhile', async () => {
  const reply = (bio: string) => ({ success: true, user: { username: 'siti', bio, feeds: [] } });
  jest.mocked(call).mockResolvedValueOnce(reply('Lama'));
  const { result } = await renderHook(() => useProfile('siti'));
  expect(result.current.profile?.bio).toBe('Lama');

  let answer = (_reply: unknown) => {};
  jest.mocked(call).mockReturnValueOnce(new Promise(done => (answer = done)));
  await act(async () => void result.current.posts.refresh());
  await act(async () => result.current.edit({ bio: 'Baru' }));
  await act(async () => answer(reply('Lama')));
  expect(result.current.profile?.bio).toBe('Baru');

  jest.mocked(call).mockResolvedValueOnce(reply('Terbaru'));
  await act(async () => void result.current.posts.refresh());
  expect(result.current.profile?.bio).toBe('Terbaru');
});
