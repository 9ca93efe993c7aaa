import { NavigationContext } from '@react-navigation/native';
import { createContext, useContext, useSyncExternalStore } from 'react';

/** Tells it for what isn't drawn on its page. */
export const InFront = createContext(true);

/** Whether the page that something belongs to is in front. What belongs to no page always is. */
export function useIsInFront(): boolean {
  const isToldSo = useContext(InFront);
  const navigation = useContext(NavigationContext);
  const listen = (changed: () => void) => {
    const stops = [navigation?.addListener('focus', changed), navigation?.addListener('blur', changed)];
    return () => {
      for (const stop of stops) stop?.();
    };
  };
  const isFocused = useSyncExternalStore(listen, () => navigation?.isFocused() ?? true);
  return isToldSo && isFocused;
}
