import { ModaLoading } from '@/components/organism/ModaLoading';
import { useLate } from '@/components/organism/useLate';
import { underWay } from './underWay';

/**
 * Covers the page while its payment runs, except while the PIN pad is open. A payment that ends within `after` ms needs
 * no cover.
 */
export function PaymentCover({ isPaying, after = 0 }: { isPaying: boolean; after?: number }) {
  const isRunning = underWay.useIsOn();
  return <ModaLoading isVisible={useLate(isPaying && isRunning, after)} desc="Processing..." />;
}
