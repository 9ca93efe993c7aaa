import { useEffect } from 'react';
import { asker } from '@/api/asker';
import { useIsDrawn } from '@/platform/firstDrawing';
import { useAppSelector } from '@/store/store';

type Service = typeof import('@/tracing/service');

/** The service's code loads after the page is drawn: nobody sees what it does. */
function useTracing(work: (service: Service) => Promise<void>) {
  const isDrawn = useIsDrawn();
  // Another user may have signed in, who takes part or not.
  const who = useAppSelector(asker);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the work is always the same
  useEffect(() => {
    if (!isDrawn) return;
    import('@/tracing/service').then(work).catch(() => undefined);
  }, [isDrawn, who]);
}

/** Starts contact tracing, and gives the phone its id and key. It draws nothing. */
export function SentrovaTracker() {
  useTracing(({ track }) => track());
  return null;
}

/** Resumes contact tracing for users who take part, whatever page they begin on. It draws nothing. */
export function TracingGoesOn() {
  const takesPart = useAppSelector(({ sentrova }) => sentrova.sentrovaUser);
  return takesPart && <Resumed />;
}

function Resumed() {
  useTracing(({ resumeTracing }) => resumeTracing());
  return null;
}

/** Uploads the contacts that wait for it. It draws nothing. */
export function SentrovaContactUploader() {
  useTracing(({ upload }) => upload());
  return null;
}
