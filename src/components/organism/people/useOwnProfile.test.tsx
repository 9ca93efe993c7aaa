import { NavigationContainer } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { call } from '@/api/call';
import { login } from '@/store/session';
import { store } from '@/store/store';
import { saveUser } from '@/store/user';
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
