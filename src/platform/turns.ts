import { useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { emitter } from './emitter';

/** Those who can only be there one at a time. Whoever came first goes first, unless told otherwise. */
export function takingTurns({ newestFirst = false } = {}) {
  let waiting: readonly symbol[] = [];
  const changed = emitter();
  const become = (next: readonly symbol[]) => {
    waiting = next;
    changed.send();
  };
  return {
    listen: changed.listen,
    first: () => waiting[0],
    join(me: symbol) {
      become(newestFirst ? [me, ...waiting] : [...waiting, me]);
      return () => become(waiting.filter(other => other !== me));
    },
  };
}

/** Whether it is this component's turn, which lasts until it no longer takes part. */
export function useTurn(turns: ReturnType<typeof takingTurns>, takesPart: boolean): boolean {
  const [me] = useState(() => Symbol());
  useLayoutEffect(() => (takesPart ? turns.join(me) : undefined), [takesPart, turns, me]);
  return useSyncExternalStore(turns.listen, () => turns.first() === me);
}
