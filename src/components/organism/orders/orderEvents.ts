import { useEffect, useEffectEvent } from 'react';
import { emitter } from '@/platform/emitter';
import { useOnVisit } from '../useOnVisit';

/** An order has changed, says a notification that has just arrived. */
export const orderChanged = emitter();

/** Brings a page of orders up to date, without a word, whenever one may have changed. */
export function useOrderEvents(look: () => void) {
  const lookNow = useEffectEvent(look);
  useEffect(() => orderChanged.listen(() => lookNow()), []);
  useOnVisit(look);
}
