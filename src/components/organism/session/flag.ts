import { useSyncExternalStore } from 'react';
import { signal } from '@/platform/signal';

/** A yes or no of the whole app, for code and for components. */
export function flag() {
  let on = false;
  const changed = signal();
  const isOn = () => on;
  return {
    isOn,
    listen: changed.listen,
    set(next: boolean) {
      on = next;
      changed.send();
    },
    useIsOn: () => useSyncExternalStore(changed.listen, isOn, isOn),
  };
}
