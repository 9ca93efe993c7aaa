import { useRef, useState } from 'react';
import { AskerLeft } from '@/api/asker';

/**
 * Tells whether a task runs, and clears itself however the task ends. A second start meanwhile does nothing and hands
 * back nothing. Tasks on different things, told apart by `thing`, don't wait for each other.
 */
export function useBusy() {
  const [busyWith, setBusyWith] = useState<readonly string[]>([]);
  const running = useRef(new Set<string>());
  const busy = async <Result>(task: () => Promise<Result>, thing = ''): Promise<Result | undefined> => {
    // Two quick taps come before the state is drawn, so the state can't tell them apart.
    if (running.current.has(thing)) return undefined;
    running.current.add(thing);
    setBusyWith([...running.current]);
    try {
      return await task();
    } catch (error) {
      // What a user had begun ends without a word when they sign out.
      if (!(error instanceof AskerLeft)) throw error;
    } finally {
      running.current.delete(thing);
      setBusyWith([...running.current]);
    }
  };
  return { isBusy: busyWith.length > 0, busyWith, busy };
}
