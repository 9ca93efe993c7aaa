import { createContext, useContext, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { signal } from '../signal';

/** Dialogs that would open side by side. */
export function newLine() {
  let waiting: readonly symbol[] = [];
  const changed = signal();
  const become = (next: readonly symbol[]) => {
    waiting = next;
    changed.send();
  };
  return {
    listen: changed.listen,
    first: () => waiting[0],
    join(me: symbol) {
      become([...waiting, me]);
      return () => become(waiting.filter(other => other !== me));
    },
  };
}

export const Line = createContext(newLine());

/** Whether it is this dialog's turn. Who came first stays until it no longer takes part. */
export function useTurn(takesPart: boolean): boolean {
  const line = useContext(Line);
  const [me] = useState(() => Symbol());
  useLayoutEffect(() => (takesPart ? line.join(me) : undefined), [takesPart, line, me]);
  return useSyncExternalStore(line.listen, () => line.first() === me);
}
