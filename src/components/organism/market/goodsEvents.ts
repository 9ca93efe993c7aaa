import { useEffect, useEffectEvent } from 'react';
import { emitter } from '@/platform/emitter';

/** The user has put something up for sale, changed it or taken it back. */
export const goodsChanged = emitter();

/** Has an open page of the market show it at once. */
export function useGoodsEvents(look: () => void) {
  const lookNow = useEffectEvent(look);
  useEffect(() => goodsChanged.listen(() => lookNow()), []);
}
