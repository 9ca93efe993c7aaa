import { call } from '@/api/call';
import { at, list, record, text } from '@/api/read';

/** A place of one level, with those that lie in it. */
export type AreaPlace = { id: string; name: string; places: AreaPlace[] };

/** The area where somebody lives, as the courier knows it. */
export type Area = Record<'provId' | 'provinsi' | 'kotaId' | 'kota' | 'receiver_area_code' | 'kecamatan', string>;

/** The levels, from the largest; each is chosen within the one before. */
export const areaLevels = [
  { id: 'provId', name: 'provinsi', label: 'Provinsi' },
  { id: 'kotaId', name: 'kota', label: 'Kota' },
  { id: 'receiver_area_code', name: 'kecamatan', label: 'Kecamatan' },
] as const satisfies readonly { id: keyof Area; name: keyof Area; label: string }[];

/** The service's names for these fields, level by level. */
const fields = [
  { id: 'provId', name: 'provinsi', places: 'kotas' },
  { id: 'KotaId', name: 'Kota', places: 'kecamatans' },
  { id: 'KecId', name: 'Kecamatan', places: '' },
];

const placesOf = (value: unknown, [level, ...below]: typeof fields): AreaPlace[] =>
  level
    ? list(value).flatMap(item => {
        const from = record(item);
        const [id, name] = [text(from[level.id]), text(from[level.name])];
        return id && name ? { id, name, places: placesOf(from[level.places], below) } : [];
      })
    : [];

let tree: Promise<AreaPlace[]> | undefined;

/** All provinces with what lies in them; they are fetched once, and again after a failure. */
export function loadPlaces(): Promise<AreaPlace[]> {
  tree ??= call('market.getSubDistricts').then(reply => {
    const places = placesOf(at(reply, 'data'), fields);
    if (!places.length) throw new Error('No areas came');
    return places;
  });
  tree.catch(() => {
    tree = undefined;
  });
  return tree;
}

/** The places to choose from at each level, after the choices above it. */
export function placesToChoose(places: readonly AreaPlace[], { provId, kotaId }: Pick<Area, 'provId' | 'kotaId'>) {
  const cities = places.find(({ id }) => id === provId)?.places ?? [];
  return [places, cities, cities.find(({ id }) => id === kotaId)?.places ?? []];
}

export const noArea: Area = { provId: '', provinsi: '', kotaId: '', kota: '', receiver_area_code: '', kecamatan: '' };

/** The area after a choice at one level: what was chosen below it no longer fits. */
export function withPlace(area: Area, level: number, { id, name }: Pick<AreaPlace, 'id' | 'name'>): Area {
  const next = { ...area };
  for (const below of areaLevels.slice(level)) Object.assign(next, { [below.id]: '', [below.name]: '' });
  const own = areaLevels[level];
  return own ? { ...next, [own.id]: id, [own.name]: name } : next;
}

/**
 * The part of an area that still exists, with its present names. From the first missing level on, nothing is chosen.
 */
export function stillKnown(places: readonly AreaPlace[], area: Area): Area {
  let found = noArea;
  for (const [level, { id }] of areaLevels.entries()) {
    const place = placesToChoose(places, found)[level]?.find(each => each.id === area[id]);
    if (!place) break;
    found = withPlace(found, level, place);
  }
  return found;
}
