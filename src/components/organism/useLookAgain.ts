import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

/** The pauses between the looks, in ms. */
const PAUSES = [3000, 5000, 10_000, 30_000];
const LAST = 60_000;

/**
 * Calls `look` again and again, with longer and longer pauses, while something may still arrive and the user is on the
 * page.
 */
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
