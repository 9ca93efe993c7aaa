import { useEffect, useEffectEvent } from 'react';
import type { Late } from './row';

type Sender<Said, Found> = { arrivedLate: { listen: (listener: (late: Late<Said, Found>) => void) => () => void } };

/** Tells a page of what has arrived although it had read that nobody knows: it needn't be sent again. */
export function useArrivedLate<Said, Found>(
  { arrivedLate }: Sender<Said, Found>,
  arrive: (said: Said, found?: Found) => void,
) {
  const arriveNow = useEffectEvent(arrive);
  useEffect(() => arrivedLate.listen(({ said, found }) => arriveNow(said, found)), [arrivedLate]);
}
