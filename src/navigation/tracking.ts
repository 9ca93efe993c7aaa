import { setCurrentScreen } from '@/platform/analytics';
import { firstDrawing } from '@/platform/firstDrawing';
import { navigationRef } from './go';

/** Tells the analytics which page is in front. */
export async function trackScreen() {
  await firstDrawing();
  const name = navigationRef.isReady() && navigationRef.getCurrentRoute()?.name;
  if (name) setCurrentScreen(name);
}
