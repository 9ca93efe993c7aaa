import { call } from '@/api/call';
import { at } from '@/api/read';
import { mapsKey } from '@/components/organism/mapsKey';
import { coordinatesOf, type GeocodedPlace, placesAt } from '@/components/organism/prayer/places';
import type { Position } from '@/platform/position';

/** Where the maps find a text first. */
async function positionOf(sought: string, key: string): Promise<Position | undefined> {
  const reply = await call('social.searchByname', {
    rawQuery: `key=${encodeURIComponent(key)}&address=${encodeURIComponent(sought)}&components=city&sensor=false`,
  });
  return coordinatesOf(at(reply, 'results', 0));
}

type Listener = {
  /** What the newest search has found; a search that finds nothing tells nothing. */
  onPlaces: (places: GeocodedPlace[]) => void;
  onSearching: (searching: boolean) => void;
};

/** Looks for places around what is typed or where the phone is. Each search takes the place of the one before. */
export function placeSearch({ onPlaces, onSearching }: Listener) {
  let newest = 0;

  async function search(find: () => Promise<Position | undefined>) {
    newest += 1;
    const own = newest;
    onSearching(true);
    try {
      const position = await find();
      if (!position || own !== newest) return;
      const places = (await placesAt(position, await mapsKey())).filter(coordinatesOf);
      if (places.length > 0 && own === newest) onPlaces(places);
    } catch {
      // What was found before stays.
    } finally {
      if (own === newest) onSearching(false);
    }
  }

  return {
    byText: (sought: string) => search(async () => (sought.trim() ? positionOf(sought, await mapsKey()) : undefined)),
    around: search,
    /** Asks for the maps' key, so that the first search needn't wait for it. */
    prepare: () => void mapsKey(),
    /** Nothing is told any more. */
    end: () => {
      newest += 1;
    },
  };
}
