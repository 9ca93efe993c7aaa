import type { ChatClient } from './ChatClient';
import type { Scope } from './Scope';

/** An answer that got lost is asked for again after this time. */
const ASK_AGAIN = 5000;

type Keeper = {
  /** Fetches the news at once. */
  now: () => Promise<void>;
  /** Fetches them a little later. */
  later: () => void;
};

/**
 * On a line news come by themselves; without one they have to be asked for, every so often. `ask` tells by false, or by
 * failing, that no answer came.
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
