import { NavigationContainer } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { call } from '@/api/call';
import { login } from '@/store/session';
import { store } from '@/store/store';
import { saveUser } from '@/store/user';
import { followedBy, keptProfile } from './keptProfile';
import { useOwnProfile } from './useOwnProfile';

jest.mock('@/api/call');

const App = ({ children }: { children: ReactNode }) => (
  <Provider store={store}>
    <NavigationContainer>{children}</NavigationContainer>
  </Provider>
);

test('a visit asks once, however often its page is drawn', async () => {
  store.dispatch(login());
  store.dispatch(saveUser({ username: 'siti' }));
  jest.mocked(call).mockImplementation(async () => ({ success: true, user: { isBlocked: true, following: [] } }));
  const { result } = await renderHook(() => useOwnProfile(), { wrapper: App });
  await act(() => new Promise(resolve => setTimeout(resolve, 500)));
  expect(result.current.isBlocked).toBe(true);
  expect(call).toHaveBeenCalledTimes(1);
});

test('the phone keeps the number of followers, not their names, and shows from it what the answer showed', () => {
  const people = Array.from({ length: 7000 }, (_, id) => ({ username: `u${id}`, data: { name: 'x'.repeat(100) } }));
  const post = { postId: 'p1', user: {}, reactions: { likes: people } };
  const reply = { success: true, user: { username: 'siti', followers: people, following: people, feeds: [post] } };
  const kept = keptProfile(reply);
  expect(kept.user).toMatchObject({ username: 'siti', followers: 7000, following: 7000, feeds: [{ postId: 'p1' }] });
  expect(JSON.stringify(kept).length).toBeLessThan(50_000);
  expect(followedBy(kept)[0]).toEqual(followedBy(reply)[0]);
  expect(keptProfile(kept).user).toMatchObject({ followers: 7000, following: 7000 });
});
