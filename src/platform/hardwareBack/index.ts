import { BackHandler } from 'react-native';

/** The last handler added is asked first; one that returns true keeps the key from the others. */
export function onHardwareBack(handler: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
}
