import { NavigationContext } from '@react-navigation/native';
import { createContext, useContext, useSyncExternalStore } from 'react';

/** Whether the page is in front, for parts that are drawn outside of it. */
export const InFront = createContext(true);

/** Whether the component's page is in front. A component without a page always counts as in front. */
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
