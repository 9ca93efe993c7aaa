import { useRef, useState } from 'react';
import { AskerLeft } from '@/api/asker';

type Task<Result> = () => Promise<Result>;

async function runOnce<Result>(
  running: Set<string>,
  thing: string,
  task: Task<Result>,
  tell: (running: readonly string[]) => void,
): Promise<Result | undefined> {
  // Two quick taps come before the state is drawn, so the state can't tell them apart.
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
}

/**
 * Tells whether a task runs, and clears itself however the task ends. A second start meanwhile does nothing and hands
 * back nothing. Tasks on different things, told apart by `thing`, don't wait for each other.
 */
export function useBusy() {
  const [busyWith, setBusyWith] = useState<readonly string[]>([]);
  const running = useRef(new Set<string>());
  // React's compiler keeps this function only where it has no `finally` of its own.
  const busy = <Result>(task: Task<Result>, thing = '') => runOnce(running.current, thing, task, setBusyWith);
  return { isBusy: busyWith.length > 0, busyWith, busy };
}
