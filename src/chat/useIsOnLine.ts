import { useSyncExternalStore } from 'react';
import { store } from '@/store/store';
import { currentClient } from './currentClient';

/** Whether the realtime line is open. When it opens again, work that has failed without it can be tried again. */
export const useIsOnLine = (): boolean =>
  // The store hears of each change of the line, though no slice keeps it.
  useSyncExternalStore(store.subscribe, () => currentClient()?.line.isOpen ?? false);
