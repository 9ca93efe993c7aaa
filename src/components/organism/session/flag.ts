import { useSyncExternalStore } from 'react';

/** A yes or no of the whole app, for code and for components. */
export function flag() {
  let on = false;
  const listeners = new Set<() => void>();
  const isOn = () => on;
  const subscribe = (listener: () => void) => {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  };
  return {
    isOn,
    set(next: boolean) {
      on = next;
      for (const listener of listeners) listener();
    },
    useIsOn: () => useSyncExternalStore(subscribe, isOn, isOn),
  };
}
