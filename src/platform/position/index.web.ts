/*
 * Answers with preset coordinates after a preset delay, under the shared time limit.
 */
import { phone } from '@/platform/device/phone';
import { type Position, withinLimit } from './patience';

export type { Position } from './patience';

/** The simulated phone's position, from `device.position`. */
export async function currentPosition(_wish: { highAccuracy: boolean }): Promise<Position> {
  const { latitude, longitude, delay = 0 } = phone.position.get();
  // A delay of 20000 exceeds the limit of 15000, so this throws.
  await withinLimit(new Promise(resolve => setTimeout(resolve, delay)));
  return { latitude, longitude };
}

export const servicesOn = async (): Promise<boolean> => true;
