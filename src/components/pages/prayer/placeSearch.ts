import { call } from '@/api/call';
import { at } from '@/api/read';
import { mapsKey } from '@/components/organism/mapsKey';
import { coordinatesOf, type GeocodedPlace, placesAt } from '@/components/organism/prayer/places';
import type { Position } from '@/platform/position';

/** The position of the maps' first result for a text. */
async function positionOf(sought: string, key: string): Promise<Position | undefined> {
  const reply = await call('social.searchByname', {
    rawQuery: `key=${encodeURIComponent(key)}&address=${encodeURIComponent(sought)}&components=city&sensor=false`,
  });
  return coordinatesOf(at(reply, 'results', 0));
}

type Listener = {
  /** Called with the results of the newest search, unless it found nothing. */
  onPlaces: (places: GeocodedPlace[]) => void;
  onSearching: (searching: boolean) => void;
};

/** Searches for places around a typed text or the phone. Each search replaces the one before. */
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
      // If a search fails, the former results stay.
    } finally {
      if (own === newest) onSearching(false);
    }
  }

  return {
    byText: (sought: string) => search(async () => (sought.trim() ? positionOf(sought, await mapsKey()) : undefined)),
    around: search,
    /** Loads the maps' key, so that the first search needn't wait for it. */
    prepare: () => void mapsKey(),
    /** Ends the search: nothing is reported any more. */
    end: () => {
      newest += 1;
    },
  };
}
