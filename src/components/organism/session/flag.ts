import { useSyncExternalStore } from 'react';
import { emitter } from '@/platform/emitter';

/** A yes or no for the whole app, readable in code and in components. */
export function flag() {
  let on = false;
  const changed = emitter();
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
