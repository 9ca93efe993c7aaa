import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { underWay } from './underWay';

/** Covers the page while its payment runs, though not the pad that opens over it. A quick one needs no cover. */
export function PaymentCover({ isPaying, after = 0 }: { isPaying: boolean; after?: number }) {
  const isRunning = underWay.useIsOn();
  const isFocused = useIsFocused();
  const isDue = isPaying && isRunning && isFocused;
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    if (!isDue) return;
    const timer = setTimeout(() => setLate(true), after);
    return () => {
      clearTimeout(timer);
      setLate(false);
    };
  }, [isDue, after]);
  return <ModaLoading isVisible={isDue && isLate} />;
}
