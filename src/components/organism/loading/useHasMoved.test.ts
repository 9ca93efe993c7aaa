/*
 * Renders the hook with rows a, b and c, gives it other rows, and expects the moved state to
 * follow the kind of change and then to end.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useHasMoved } from './useHasMoved';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  ['a row is removed', ['b', 'c'], true],
  ['a row comes on top', ['x', 'a', 'b', 'c'], true],
  ['rows come at the end', ['a', 'b', 'c', 'd'], false],
])('when %s, the others count as moved for a moment if they are', async (_what, next, moves) => {
  const { result, rerender } = await renderHook(useHasMoved, { initialProps: ['a', 'b', 'c'] });
  expect(result.current).toBe(false);
  await rerender(next);
  expect(result.current).toBe(moves);
  // 500 ms is past the hook's pause of 400, so its timer has fired.
  await act(() => jest.advanceTimersByTimeAsync(500));
  expect(result.current).toBe(false);
});
