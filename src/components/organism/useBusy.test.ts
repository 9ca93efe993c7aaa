/*
 * Tests the guard that `useBusy` puts around tasks: when a start is dropped, when the guard opens
 * again, and which errors reach the caller.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useEffect } from 'react';
import { AskerLeft } from '@/api/asker';
import { newTapJudge } from '@/platform/secondTaps/scene';
import { useBusy } from './useBusy';

test('a task that a page begins with runs once', async () => {
  const task = jest.fn(async () => undefined);
  const { result } = await renderHook(() => {
    const { busy, isBusy } = useBusy();
    // Running the task changes the state and draws again. If `busy` were a new function each time,
    // this effect would start the task again.
    useEffect(() => void busy(task), [busy]);
    return isBusy;
  });
  await act(() => new Promise(resolve => setTimeout(resolve, 100)));
  expect(result.current).toBe(false);
  expect(task).toHaveBeenCalledTimes(1);
});

test.each([
  ['follows once', '', 1],
  ['counts where each press is a thing of its own, as on "+"', 'own', 2],
])('a quick second tap %s', async (_what, thing, times) => {
  const tap = newTapJudge();
  const task = jest.fn(async () => undefined);
  const { result } = await renderHook(useBusy);
  for (const at of [1, 2]) {
    tap({ at, x: 10, y: 10 });
    // The first task has ended before the second tap, so only the remembered press can stop it. An
    // empty `thing` stays the same for both taps; "own 1" and "own 2" are separate.
    await act(() => result.current.busy(task, thing && `${thing} ${at}`));
  }
  expect(task).toHaveBeenCalledTimes(times);
});

test('one task runs at a time, and a failure frees the button', async () => {
  const { result } = await renderHook(useBusy);
  const task = jest.fn(() => Promise.reject(new Error('No memory')));
  // The second start finds the first still running and resolves to `undefined`; only the first
  // passes on the error.
  const ends = await act(() => Promise.allSettled([result.current.busy(task), result.current.busy(task)]));
  expect(ends.map(({ status }) => status)).toEqual(['rejected', 'fulfilled']);
  expect(task).toHaveBeenCalledTimes(1);
  expect(result.current.isBusy).toBe(false);
});

test('a task ends without a word when its user has signed out', async () => {
  const { result } = await renderHook(useBusy);
  const end = await act(() => result.current.busy(() => Promise.reject(new AskerLeft())));
  expect(end).toBeUndefined();
});
