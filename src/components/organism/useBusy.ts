import { useState } from 'react';
import { AskerLeft } from '@/api/asker';
import { newPress } from '@/platform/secondTaps/scene';

type Task<Result> = () => Promise<Result>;

function runner(tell: (running: readonly string[]) => void) {
  // Two quick taps come before the state is drawn, so it can't tell them apart.
  const running = new Set<string>();
  const presses = new Map<string, ReturnType<typeof newPress>>();
  return async <Result>(task: Task<Result>, thing = ''): Promise<Result | undefined> => {
    // A second tap right after the end of the task would undo it, or press what has moved there.
    if (running.has(thing) || presses.get(thing)?.isRepeated()) return undefined;
    const press = newPress();
    presses.set(thing, press);
    running.add(thing);
    tell([...running]);
    try {
      return await task();
    } catch (error) {
      // A task that the user had begun ends silently when they sign out.
      if (!(error instanceof AskerLeft)) throw error;
    } finally {
      running.delete(thing);
      press.over();
      tell([...running]);
    }
  };
}

/**
 * Runs a task and tells whether it still runs. A second start meanwhile does nothing and returns `undefined`, and so does
 * a quick second tap right after it. Tasks with different `thing`s don't wait for each other. `busy` stays the same
 * function, so effects can depend on it.
 */
export function useBusy() {
  const [busyWith, setBusyWith] = useState<readonly string[]>([]);
  const [busy] = useState(() => runner(setBusyWith));
  return { isBusy: busyWith.length > 0, busyWith, busy };
}
