import { useRef, useState } from 'react';

/** Tells whether a task runs, and clears itself however the task ends. A second start meanwhile does nothing. */
export function useBusy() {
  const [isBusy, setBusy] = useState(false);
  const running = useRef(false);
  const busy = async (task: () => Promise<unknown>) => {
    // Two quick taps come before the state is drawn, so the state can't tell them apart.
    if (running.current) return;
    running.current = true;
    setBusy(true);
    try {
      await task();
    } finally {
      running.current = false;
      setBusy(false);
    }
  };
  return { isBusy, busy };
}
