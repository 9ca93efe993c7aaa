import type { emitter } from '@/platform/emitter';
import { useNews } from '@/platform/useNews';
import type { Late } from './row';

type Sender<Said, Found> = { arrivedLate: ReturnType<typeof emitter<Late<Said, Found>>> };

/** Tells a page of what has arrived although it had read that nobody knows: it needn't be sent again. */
export const useArrivedLate = <Said, Found>(by: Sender<Said, Found>, arrive: (said: Said, found?: Found) => void) =>
  useNews(by.arrivedLate, ({ said, found }) => arrive(said, found));
