import { act, renderHook } from '@testing-library/react-native';
import { useEffect } from 'react';
import { useBusy } from './useBusy';

test('a task that a page begins with runs once', async () => {
  const task = jest.fn(async () => undefined);
  const { result } = await renderHook(() => {
    const { busy, isBusy } = useBusy();
    useEffect(() => void busy(task), [busy]);
    return isBusy;
  });
  await act(() => new Promise(resolve => setTimeout(resolve, 100)));
  expect(result.current).toBe(false);
  expect(task).toHaveBeenCalledTimes(1);
});
