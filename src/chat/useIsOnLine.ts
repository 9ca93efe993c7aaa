import { useSyncExternalStore } from 'react';
import { store } from '@/store/store';
import { currentClient } from './currentClient';

/** Whether the realtime line stands. When it comes back, what failed without it is worth another try. */
export const useIsOnLine = (): boolean =>
  // The store hears of each change of the line, though no slice keeps it.
  useSyncExternalStore(store.subscribe, () => currentClient()?.line.isOpen ?? false);
