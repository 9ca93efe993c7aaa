import { call } from '@/api/call';
import { at, isRecord, list, number, text } from '@/api/read';
import { pageInFront } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { isAndroid, isIOS } from '@/platform/os';
import { askPermission, openSettings } from '@/platform/permissions';
import { currentPosition, type Position, servicesOn } from '@/platform/position';
import { setPrayerLat, setPrayerLocation, setPrayerLong } from '@/store/preferences';
import { type RootState, store } from '@/store/store';
import type { PrayerPlace } from '@/store/user';

/** A place, as the geocoder sends it. */
export type GeocodedPlace = Record<string, unknown>;

const hasPostalCode = (place: unknown): boolean =>
  list(at(place, 'address_components')).some(part => list(at(part, 'types')).includes('postal_code'));

/** The position of a place, if it has one. */
export function coordinatesOf(place: unknown): Position | undefined {
  const latitude = number(at(place, 'geometry', 'location', 'lat'));
  const longitude = number(at(place, 'geometry', 'location', 'lng'));
  return latitude === undefined || longitude === undefined ? undefined : { latitude, longitude };
}

/** The places around a position that have a postal code. */
export async function placesAt({ latitude, longitude }: Position, key: string): Promise<GeocodedPlace[]> {
  const reply = await call('social.searchByname', {
    rawQuery: `key=${encodeURIComponent(key)}&latlng=${latitude},${longitude}&sensor=false`,
  });
  return list(at(reply, 'results')).filter(isRecord).filter(hasPostalCode);
}

type Located =
  | { is: 'found'; position: Position }
  /** `forever`: only the phone's settings can change the refusal. */
  | { is: 'refused'; forever: boolean }
  /** The phone's position services stay off. */
  | { is: 'off' }
  | { is: 'lost'; message: string };

/** Finds the phone's position. */
async function locatePhone(): Promise<Located> {
  const answer = await askPermission('location');
  if (answer !== 'granted') return { is: 'refused', forever: answer === 'never' };
  if (!(await servicesOn())) return { is: 'off' };
  try {
    return { is: 'found', position: await currentPosition({ highAccuracy: isIOS }) };
  } catch (error) {
    return { is: 'lost', message: error instanceof Error ? error.message : '' };
  }
}

type Reason = { title: string; message: string };

/** Finds the phone's position. A user who has refused is told the reason, and can change their mind. */
export async function locateWithReason(reason: Reason, page = pageInFront()): Promise<Position | undefined> {
  const located = await locatePhone();
  if (located.is === 'found') return located.position;
  if (located.is === 'lost' && isAndroid) alert(located.message);
  if (located.is !== 'refused') return undefined;
  if (!(await page.ask({ title: reason.title, text: reason.message, yes: 'OK', no: 'Cancel' }))) return undefined;
  if (!located.forever && !isIOS) return locateWithReason(reason, page);
  await openSettings();
}

/** The place for which prayer times are asked. Until one is chosen, the service sends Jakarta's. */
export const chosenPlace = ({ prefrences }: RootState = store.getState()): PrayerPlace => ({
  name: text(at(prefrences.prayerLocation, 'formatted_address')) || 'Jakarta',
  spot: `${prefrences.prayerLatitude},${prefrences.prayerLongitude}`,
});

/**
 * Chooses the place for the prayer times. Its parts are stored at the same moment, so that nothing reads half of it.
 */
export function choosePrayerPlace(place: GeocodedPlace) {
  const position = coordinatesOf(place);
  if (!position) return;
  store.dispatch(setPrayerLocation(place));
  store.dispatch(setPrayerLat(position.latitude));
  store.dispatch(setPrayerLong(position.longitude));
}

/** Sets the place for the prayer times to the phone's position. If anything fails, the place stays as it is. */
export async function followPhone(key: string): Promise<void> {
  const located = await locatePhone();
  if (located.is !== 'found') return;
  const [place] = await placesAt(located.position, key);
  // The search takes a while, and the user may have chosen a place by hand meanwhile.
  if (place && store.getState().prefrences.useCurrentLocation) choosePrayerPlace(place);
}
