import { useEffect, useEffectEvent } from 'react';
import type { emitter } from './emitter';

/** Has a component hear of what happens, for as long as it is there. */
export function useNews<News>(
  { listen }: Pick<ReturnType<typeof emitter<News>>, 'listen'>,
  hear: (news: News) => void,
) {
  const hearNow = useEffectEvent(hear);
  useEffect(() => listen(news => hearNow(news)), [listen]);
}
