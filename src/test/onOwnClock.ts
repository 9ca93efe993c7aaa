import { encryptAtOnce } from './encryptAtOnce';

/** Runs a trial in which waiting takes no time, so that the same chances always bring the same. */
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
