import { encryptAtOnce } from './encryptAtOnce';

/** Runs a trial on a simulated clock: waiting takes no time, and the same seed always gives the same result. */
export async function onOwnClock(trial: () => Promise<void>): Promise<void> {
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick'] });
  encryptAtOnce();
  let isOver = false;
  const end = trial().finally(() => {
    isOver = true;
  });
  end.catch(() => undefined);
  while (!isOver) {
    jest.advanceTimersToNextTimer();
    await new Promise(resolve => setImmediate(resolve));
  }
  jest.useRealTimers();
  return end;
}
