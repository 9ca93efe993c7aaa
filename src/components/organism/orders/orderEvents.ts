import { useEffect, useEffectEvent } from 'react';
import { signal } from '@/platform/signal';
import { useOnVisit } from '../useOnVisit';

/** An order has changed, says a notification that has just arrived. */
export const orderChanged = signal();

/** Brings a page of orders up to date, without a word, whenever one may have changed. */
export function useOrderEvents(look: () => void) {
  const lookNow = useEffectEvent(look);
  useEffect(() => orderChanged.listen(() => lookNow()), []);
  useOnVisit(look);
}
