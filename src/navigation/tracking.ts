import { setCurrentScreen } from '@/platform/analytics';
import { navigationRef } from './go';

/** Tells the analytics which page is in front. */
export function trackScreen() {
  const name = navigationRef.isReady() && navigationRef.getCurrentRoute()?.name;
  if (name) setCurrentScreen(name);
}
