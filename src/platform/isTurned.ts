import { useSyncExternalStore } from 'react';
import { Dimensions } from 'react-native';

function isTurned() {
  const { width, height } = Dimensions.get('window');
  return width > height;
}

function listen(listener: () => void) {
  const listening = Dimensions.addEventListener('change', listener);
  return () => listening.remove();
}

/** Whether the phone lies on its side, and its pages with it. */
export const useIsTurned = (): boolean => useSyncExternalStore(listen, isTurned, isTurned);
