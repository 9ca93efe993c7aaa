import { useEffect, useEffectEvent } from 'react';
import { signal } from '@/platform/signal';

/** The user has put something up for sale, changed it or taken it back. */
export const goodsNews = signal();

/** Has an open page of the market show it at once. */
export function useGoodsNews(look: () => void) {
  const lookNow = useEffectEvent(look);
  useEffect(() => goodsNews.listen(() => lookNow()), []);
}
