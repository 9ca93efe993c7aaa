import { useEffect, useEffectEvent } from 'react';

type Sender<Said> = { arrivedLate: { listen: (listener: (said: Said) => void) => () => void } };

/** Tells a page of what has arrived although it had read that nobody knows: it needn't be sent again. */
export function useArrivedLate<Said>({ arrivedLate }: Sender<Said>, arrive: (said: Said) => void) {
  const arriveNow = useEffectEvent(arrive);
  useEffect(() => arrivedLate.listen(said => arriveNow(said)), [arrivedLate]);
}
