import { useState } from 'react';
import { AskerLeft } from '@/api/asker';

type Task<Result> = () => Promise<Result>;

function runner(tell: (running: readonly string[]) => void) {
  // Two quick taps come before the state is drawn, so the state can't tell them apart.
  const running = new Set<string>();
  return async <Result>(task: Task<Result>, thing = ''): Promise<Result | undefined> => {
    if (running.has(thing)) return undefined;
    running.add(thing);
    tell([...running]);
    try {
      return await task();
    } catch (error) {
      // What a user had begun ends without a word when they sign out.
      if (!(error instanceof AskerLeft)) throw error;
    } finally {
      running.delete(thing);
      tell([...running]);
    }
  };
}

/**
 * Tells whether a task runs, and clears itself however the task ends. A second start meanwhile does nothing and hands
 * back nothing. Tasks on different things, told apart by `thing`, don't wait for each other. `busy` stays the same, so
 * effects can depend on it.
 */
export function useBusy() {
  const [busyWith, setBusyWith] = useState<readonly string[]>([]);
  const [busy] = useState(() => runner(setBusyWith));
  return { isBusy: busyWith.length > 0, busyWith, busy };
}
