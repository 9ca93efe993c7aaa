/*
 * Derives the seconds left from a fixed end time and the last clock reading, which a timer renews
 * until none are left.
 */
import { useEffect, useState } from 'react';
import { twoDigits } from '@/platform/days';

/** Counts down by the clock, so that time in other apps counts too. */
export function useCountdown(seconds: number) {
  const [end, setEnd] = useState(() => Date.now() + seconds * 1000);
  const [now, setNow] = useState(Date.now);
  const left = Math.max(0, Math.round((end - now) / 1000));
  const isRunning = left > 0;

  useEffect(() => {
    if (!isRunning) return;
    const timer = setInterval(() => setNow(Date.now()), 1000);
    return () => clearInterval(timer);
  }, [isRunning]);

  // Both are set, since the last reading may be old: 20 seconds after the end, 60 would otherwise
  // show as 80.
  const restart = (from: number) => {
    setNow(Date.now());
    setEnd(Date.now() + from * 1000);
  };
  return { left, restart };
}

export const clockFace = (seconds: number) => `${twoDigits(seconds / 60)}:${twoDigits(seconds % 60)}`;
