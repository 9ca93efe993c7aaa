import type { Emitter } from '@/platform/emitter';
import { useNews } from '@/platform/useNews';
import type { Late } from './row';

type Sender<Said, Found> = { arrivedLate: Emitter<Late<Said, Found>> };

/** Calls `arrive` when something has arrived late, so that its page doesn't offer to send it again. */
export const useArrivedLate = <Said, Found>(by: Sender<Said, Found>, arrive: (said: Said, found?: Found) => void) =>
  useNews(by.arrivedLate, ({ said, found }) => arrive(said, found));
