/*
 * Runs `debounce` on fake timers, so each pause is exact and takes no real time.
 */
import { debounce } from './debounce';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('usually the last of close calls runs, once they have stopped', () => {
  const action = jest.fn();
  const limited = debounce(action, 300);
  for (const each of [1, 2, 3]) {
    limited(each);
    // 200 ms is short of 300, so each call restarts the wait; the 100 ms after the loop complete
    // the last one.
    jest.advanceTimersByTime(200);
  }
  expect(action).not.toHaveBeenCalled();
  jest.advanceTimersByTime(100);
  expect(action.mock.calls).toEqual([[3]]);
});

test('an immediate one runs the first call, and again after a pause', () => {
  const action = jest.fn();
  const limited = debounce(action, 300, true);
  limited(1);
  limited(2);
  jest.advanceTimersByTime(300);
  limited(3);
  expect(action.mock.calls).toEqual([[1], [3]]);
});

test('a waiting call can be stopped, or run early', () => {
  const action = jest.fn();
  const limited = debounce(action, 300);
  limited(1);
  limited.stop();
  // `stop` has cleared the timer, so this runs nothing and 1 is lost.
  limited.finish();
  limited(2);
  limited.finish();
  jest.runAllTimers();
  expect(action.mock.calls).toEqual([[2]]);
});
