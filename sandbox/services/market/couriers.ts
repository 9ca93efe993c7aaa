import { number, text } from '../../../src/api/read.ts';
import { areaAt, areaTree } from './areas.ts';

/** What the courier offers, in the words of its own service. */
export type Service = { Service: string; Etd: string; TotalPrice: number };
export type Quote = { code: string; data: Service[] };

type Parcel = { weight: unknown; quantity: number; from: { city?: unknown; region?: unknown } };

/** By how far the parcel goes: its first kilogram, each further one, and the days that it takes. */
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

/** No plane takes more kilograms. */
const HEAVIEST_FLIGHT = 25;
/** No road leads into the highlands of Papua. */
const outOfReach = ['94', '95'];

/** A place's bare name: offices put "Kota Administrasi" in front, people don't. */
const bare = (name: unknown) =>
  text(name)
    .replace(/\b(Kota|Kabupaten|Administrasi|DKI|Daerah|Khusus|Istimewa|Ibukota)\b/gi, '')
    .trim()
    .toLowerCase();

const provinceIds = new Map(areaTree.map(({ provinsi, provId }) => [bare(provinsi), provId]));

/** Codes of provinces begin with their island's digit. */
const islandOf = (provId = '') => provId.charAt(0);

/** What it costs to bring a parcel to a sub-district; code "200" when the courier goes there. */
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
  // Up to half a kilogram more comes along.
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
