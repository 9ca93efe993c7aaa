import type { ChatClient } from './ChatClient';
import type { Scope } from './Scope';

/** In milliseconds: after a lost answer the app asks again. */
const ASK_AGAIN = 5000;

type Keeper = {
  /** Fetches news at once. */
  now: () => Promise<void>;
  /** Fetches news a little later. */
  later: () => void;
};

/**
 * Keeps something up to date: on a line news come by themselves, without one it asks for them at this interval. `ask`
 * returns false, or fails, when no answer came.
 */
export function keepUp({ line }: ChatClient, scope: Scope, every: number, ask: () => Promise<boolean>): Keeper {
  let cancel = () => {};
  const later = (pause = ASK_AGAIN) => {
    cancel();
    cancel = scope.after(pause, now);
  };
  const now = async () => {
    cancel();
    const isDone = await ask().catch(() => false);
    if (!isDone) later();
    else if (!line.isOpen) later(every);
  };
  return { now, later: () => later() };
}
