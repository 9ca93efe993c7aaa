import { useEffect, useEffectEvent } from 'react';
import type { Emitter } from './emitter';

/** Calls `hear` for each event, as long as the component is there. */
export function useNews<News>({ listen }: Pick<Emitter<News>, 'listen'>, hear: (news: News) => void) {
  const hearNow = useEffectEvent(hear);
  useEffect(() => listen(news => hearNow(news)), [listen]);
}
