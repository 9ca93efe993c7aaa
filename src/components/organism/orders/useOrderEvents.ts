import { useEffect, useEffectEvent } from 'react';
import { useOnVisit } from '../useOnVisit';
import { orderChanged } from './orderChanged';

/** Brings a page of orders up to date, without a word, whenever one may have changed. */
export function useOrderEvents(look: () => void) {
  const lookNow = useEffectEvent(look);
  useEffect(() => orderChanged.listen(() => lookNow()), []);
  useOnVisit(look);
}
