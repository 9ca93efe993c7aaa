import * as Location from 'expo-location';
import { isAndroid } from '@/platform/os';
import { type Position, withinLimit } from './patience';

export type { Position } from './patience';

/** The phone's position, at most ten seconds old. Ask for the permission first. */
export async function currentPosition({ highAccuracy }: { highAccuracy: boolean }): Promise<Position> {
  const accuracy = highAccuracy ? Location.Accuracy.High : Location.Accuracy.Low;
  const fix = await withinLimit(
    Location.getLastKnownPositionAsync({ maxAge: 10_000 }).then(
      known => known ?? Location.getCurrentPositionAsync({ accuracy }),
    ),
  );
  return { latitude: fix.coords.latitude, longitude: fix.coords.longitude };
}

/** Whether positioning is switched on; Android first offers to switch it on. */
export async function servicesOn(): Promise<boolean> {
  if (isAndroid) await Location.enableNetworkProviderAsync().catch(() => {});
  return Location.hasServicesEnabledAsync();
}
