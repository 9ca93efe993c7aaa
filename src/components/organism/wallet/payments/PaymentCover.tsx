import { ModaLoading } from '@/components/organism/ModaLoading';
import { useLate } from '@/components/organism/useLate';
import { underWay } from './underWay';

/** Covers the page while its payment runs, though not the pad that opens over it. A quick one needs no cover. */
export function PaymentCover({ isPaying, after = 0 }: { isPaying: boolean; after?: number }) {
  const isRunning = underWay.useIsOn();
  return <ModaLoading isVisible={useLate(isPaying && isRunning, after)} desc="Processing..." />;
}
