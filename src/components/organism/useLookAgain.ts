import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

/** In milliseconds, one after the other. */
const PAUSES = [3000, 5000, 10_000, 30_000];
const LAST = 60_000;

/** As long as something may still arrive, the page that the user is on looks for it again, and less and less often. */
export function useLookAgain(isOpen: boolean, look: () => Promise<unknown>) {
  const isFocused = useIsFocused();
  const lookNow = useEffectEvent(look);
  useEffect(() => {
    if (!isOpen || !isFocused) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const wait = (step: number) => {
      timer = setTimeout(async () => {
        await lookNow().catch(() => undefined);
        if (timer) wait(step + 1);
      }, PAUSES[step] ?? LAST);
    };
    wait(0);
    return () => {
      clearTimeout(timer);
      timer = undefined;
    };
  }, [isOpen, isFocused]);
}
