import { useRef, useState } from 'react';
import { AskerLeft } from '@/api/asker';

/** Tells whether a task runs, and clears itself however the task ends. A second start meanwhile does nothing and hands back nothing. */
export function useBusy() {
  const [isBusy, setBusy] = useState(false);
  const running = useRef(false);
  const busy = async <Result>(task: () => Promise<Result>): Promise<Result | undefined> => {
    // Two quick taps come before the state is drawn, so the state can't tell them apart.
    if (running.current) return undefined;
    running.current = true;
    setBusy(true);
    try {
      return await task();
    } catch (error) {
      // What a user had begun ends without a word when they sign out.
      if (!(error instanceof AskerLeft)) throw error;
    } finally {
      running.current = false;
      setBusy(false);
    }
  };
  return { isBusy, busy };
}
