import { useEffect } from 'react';
import { asker } from '@/api/asker';
import { useIsDrawn } from '@/platform/firstDrawing';
import { useAppSelector } from '@/store/store';

type Service = typeof import('@/tracing/service');

/** The service's code comes when the page is there: nobody sees what it does. */
function useTracing(work: (service: Service) => Promise<void>) {
  const isDrawn = useIsDrawn();
  // Somebody else has signed in: they may take part, or not.
  const who = useAppSelector(asker);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the work is always the same
  useEffect(() => {
    if (!isDrawn) return;
    import('@/tracing/service').then(work).catch(() => undefined);
  }, [isDrawn, who]);
}

/** Wakes contact tracing where it stands, and gives the phone its id and key. It draws nothing. */
export function SentrovaTracker() {
  useTracing(({ track }) => track());
  return null;
}

/** Goes on with tracing for who takes part, on whatever page they begin. It draws nothing. */
export function TracingGoesOn() {
  const takesPart = useAppSelector(({ sentrova }) => sentrova.sentrovaUser);
  return takesPart && <Resumed />;
}

function Resumed() {
  useTracing(({ resumeTracing }) => resumeTracing());
  return null;
}

/** Has what waits for its upload sent. It draws nothing. */
export function SentrovaContactUploader() {
  useTracing(({ upload }) => upload());
  return null;
}
