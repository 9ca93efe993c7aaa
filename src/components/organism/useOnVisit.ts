import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { onAppState } from '@/platform/appState';

/** Runs whenever the user comes to the page, be it from another one or from outside the app. */
export function useOnVisit(come: () => void) {
  const isFocused = useIsFocused();
  const comeNow = useEffectEvent(come);
  useEffect(() => {
    if (!isFocused) return;
    comeNow();
    return onAppState(state => state === 'active' && comeNow());
  }, [isFocused]);
}
