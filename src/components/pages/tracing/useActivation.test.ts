/*
 * Runs the activation hook with the real store to follow a guest: pressing start brings up the
 * login prompt, and signing in takes it away.
 */
import { act, renderHook } from '@testing-library/react-native';
import { createElement, type PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { login } from '@/store/session';
import { store } from '@/store/store';
import { useActivation } from './useActivation';

const withStore = ({ children }: PropsWithChildren) => createElement(Provider, { store, children });

it('asks a guest to sign in, and no more once they come back signed in', async () => {
  const onDone = jest.fn();
  const { result } = await renderHook(() => useActivation(onDone), { wrapper: withStore });
  await act(async () => result.current.start());
  expect(result.current.loginPrompt).toBeTruthy();
  await act(async () => void store.dispatch(login()));
  expect(result.current.loginPrompt).toBeFalsy();
  // Signing in alone must not count as success; onDone is for tracing that has actually started.
  expect(onDone).not.toHaveBeenCalled();
});
