import { useEffect, useEffectEvent } from 'react';
import { signal } from '@/platform/signal';

/** The user has put something up for sale, changed it or taken it back. */
export const goodsChanged = signal();

/** Has an open page of the market show it at once. */
export function useGoodsEvents(look: () => void) {
  const lookNow = useEffectEvent(look);
  useEffect(() => goodsChanged.listen(() => lookNow()), []);
}
