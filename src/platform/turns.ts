import { useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { emitter } from './emitter';

/** A queue of components of which only one can be there at a time: the first one, unless `newestFirst`. */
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

/** Whether it is this component's turn. The turn lasts until it no longer takes part. */
export function useTurn(turns: ReturnType<typeof takingTurns>, takesPart: boolean): boolean {
  const [me] = useState(() => Symbol());
  useLayoutEffect(() => (takesPart ? turns.join(me) : undefined), [takesPart, turns, me]);
  return useSyncExternalStore(turns.listen, () => turns.first() === me);
}
