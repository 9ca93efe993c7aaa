/*
 * Checks that a search reports its places only while it is the newest one, and that unknown texts,
 * blank texts and a closed page report nothing. The api's call is replaced by fake maps, which
 * hold back the answer to a text until the test releases it, so that a test can choose the order
 * of the answers. Lookups by position are answered at once. Between the steps the tests wait for
 * the pending promises, since a text can be answered only after it has been asked for.
 */
import * as api from '@/api/call';
import type { GeocodedPlace } from '@/components/organism/prayer/places';
import { placeSearch } from './placeSearch';

const place = (address: string, latitude: number, ...types: string[]) => ({
  formatted_address: address,
  address_components: [{ short_name: '40111', types }],
  geometry: { location: { lat: latitude, lng: 107 } },
});

/** The maps. They know each text at a latitude of its own, and answer when the test allows it. */
function maps(latitudes: Record<string, number>) {
  // Holds the resolver of each text asked for. Answering a text before its request has come does
  // nothing, so the tests wait first.
  const waiting: Record<string, () => void> = {};
  const asked: string[] = [];
  jest.spyOn(api, 'call').mockImplementation(async (name, { rawQuery = '' } = {}) => {
    if (name === 'social.getGlobalKeys') return { googleAPIKey: 'k' };
    asked.push(rawQuery);
    const query = new URLSearchParams(rawQuery);
    const sought = query.get('address');
    // A request without an address is the second step, which asks for the places around a
    // position. For "2,107", parseFloat stops at the comma and gives 2.
    if (!sought) {
      const latitude = Number.parseFloat(query.get('latlng') ?? '');
      return { results: [place('city', latitude, 'locality'), place(`at ${latitude}`, latitude, 'postal_code')] };
    }
    await new Promise<void>(resolve => {
      waiting[sought] = resolve;
    });
    // A text without a latitude gets an empty list, so the search ends without a position.
    const latitude = latitudes[sought];
    return { results: latitude === undefined ? [] : [place(sought, latitude)] };
  });
  return { asked, answer: (sought: string) => waiting[sought]?.() };
}

/**
 * A timer fires after the promise callbacks already queued, so the chain of awaits in a search can
 * run on meanwhile.
 */
const settled = () => new Promise(resolve => setTimeout(resolve, 5));

function start() {
  const found: string[] = [];
  const onPlaces = (places: GeocodedPlace[]) =>
    found.push(places.map(({ formatted_address }) => formatted_address).join());
  const searching: boolean[] = [];
  return { found, searching, ...placeSearch({ onPlaces, onSearching: value => searching.push(value) }) };
}

afterEach(() => jest.restoreAllMocks());

test('an older answer never takes the place of a newer one', async () => {
  const { answer, asked } = maps({ Band: 1, 'Kota Bandung': 2 });
  const { byText, found, searching } = start();
  void byText('Band');
  void byText('Kota Bandung');
  await settled();
  answer('Kota Bandung');
  await settled();
  // This search has number 1 while the newest is 2. It returns after its first step, without a
  // lookup by position.
  answer('Band');
  await settled();
  expect(found).toEqual(['at 2']);
  expect(searching.at(-1)).toBe(false);
  expect(asked).toContain('key=k&address=Kota%20Bandung&components=city&sensor=false');
  expect(asked).toContain('key=k&latlng=2,107&sensor=false');
});

test('a text that nothing is found for leaves the list, and an empty one asks nobody', async () => {
  const { answer, asked } = maps({ Bandung: 1 });
  const { byText, found } = start();
  void byText('Bandung');
  await settled();
  answer('Bandung');
  await settled();
  void byText('Bandungx');
  await settled();
  answer('Bandungx');
  await byText('  ');
  expect(found).toEqual(['at 1']);
  // The three are Bandung, the places around its position, and Bandungx. Requests for the key
  // aren't recorded.
  expect(asked).toHaveLength(3);
});

test('a position that comes after the page has closed tells nothing', async () => {
  maps({});
  const { around, end, found } = start();
  const late = around(async () => {
    await settled();
    return { latitude: 3, longitude: 107 };
  });
  // Raises the search's counter while the position is still awaited, so the late position no
  // longer belongs to the newest search.
  end();
  await late;
  expect(found).toEqual([]);
});
