import { number, text } from '../../../src/api/read.ts';
import { areaAt, areaTree } from './areas.ts';

/** One of the courier's services, in the fields of its own answers. */
export type Service = { Service: string; Etd: string; TotalPrice: number };
export type Quote = { code: string; data: Service[] };

type Parcel = { weight: unknown; quantity: number; from: { city?: unknown; region?: unknown } };

/** By distance: the price of the first kilogram, that of each further one, and the days of the journey. */
const zones = {
  city: [11_000, 2_000, '1-2'],
  province: [14_000, 3_000, '2-3'],
  island: [18_000, 5_000, '2-4'],
  country: [34_000, 21_000, '4-8'],
} as const;

const speeds = [
  { Service: 'Reguler', factor: 1 },
  { Service: 'Kilat', factor: 1.75 },
];

/** In kilograms: the most that a plane takes. */
const HEAVIEST_FLIGHT = 25;
/** Provinces in the highlands of Papua, which no road reaches. */
const outOfReach = ['94', '95'];

/** A place's name alone: officially it begins with "Kota Administrasi", which people leave out. */
const bare = (name: unknown) =>
  text(name)
    .replace(/\b(Kota|Kabupaten|Administrasi|DKI|Daerah|Khusus|Istimewa|Ibukota)\b/gi, '')
    .trim()
    .toLowerCase();

const provinceIds = new Map(areaTree.map(({ provinsi, provId }) => [bare(provinsi), provId]));

/** The island of a province: the first digit of its code. */
const islandOf = (provId = '') => provId.charAt(0);

/** The price of sending a parcel to a sub-district; the code is "200" when the courier goes there. */
export function quoteFor({ weight, quantity, from }: Parcel, destination: string): Quote {
  const area = areaAt(destination);
  if (!area || outOfReach.includes(area.provId)) return { code: '404', data: [] };
  const zone =
    bare(from.city) === bare(area.kota)
      ? 'city'
      : bare(from.region) === bare(area.provinsi)
        ? 'province'
        : islandOf(provinceIds.get(bare(from.region))) === islandOf(area.provId)
          ? 'island'
          : 'country';
  // Up to half a further kilogram costs nothing.
  const kilograms = Math.max(1, Math.round((number(weight) ?? 1) * quantity));
  if (zone === 'country' && kilograms > HEAVIEST_FLIGHT) return { code: '413', data: [] };
  const [first, further, days] = zones[zone];
  const price = first + further * (kilograms - 1);
  return {
    code: '200',
    data: speeds.map(({ Service, factor }) => ({
      Service,
      Etd: factor === 1 ? `${days} hari` : '1 hari',
      TotalPrice: Math.ceil((price * factor) / 500) * 500,
    })),
  };
}
