import { useState } from 'react';
import { AskerLeft } from '@/api/asker';

type Task<Result> = () => Promise<Result>;

function runner(tell: (running: readonly string[]) => void) {
  // Two quick taps come before the state is drawn, so it can't tell them apart.
  const running = new Set<string>();
  return async <Result>(task: Task<Result>, thing = ''): Promise<Result | undefined> => {
    if (running.has(thing)) return undefined;
    running.add(thing);
    tell([...running]);
    try {
      return await task();
    } catch (error) {
      // A task that the user had begun ends silently when they sign out.
      if (!(error instanceof AskerLeft)) throw error;
    } finally {
      running.delete(thing);
      tell([...running]);
    }
  };
}

/**
 * Runs a task and tells whether it still runs. A second start meanwhile does nothing and returns `undefined`. Tasks
 * with different `thing`s don't wait for each other. `busy` stays the same function, so effects can depend on it.
 */
export function useBusy() {
  const [busyWith, setBusyWith] = useState<readonly string[]>([]);
  const [busy] = useState(() => runner(setBusyWith));
  return { isBusy: busyWith.length > 0, busyWith, busy };
}
