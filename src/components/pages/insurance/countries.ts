import rows from '@/resource/countries.json';

export type Country = { code: string; name: string };

/** Letters without their accents, so that "turkiye" finds "Türkiye". */
const plain = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();

const countries = rows.map(([code = '', name = '']) => ({ code, name, plain: plain(name) }));

/** The index of a country's flag in the picture of all flags. */
export const flagPlace = (code: string) => countries.findIndex(country => country.code === code);

export function countriesWith(typed: string): Country[] {
  const sought = plain(typed);
  return countries.filter(country => country.plain.includes(sought));
}

export const popularDestinations: readonly Country[] = [
  { code: 'BF', name: 'Burkina Fano' },
  { code: 'BR', name: 'Brazil' },
  { code: 'BW', name: 'Botswana' },
  { code: 'GM', name: 'Gambia' },
  { code: 'GN', name: 'Guinea' },
  { code: 'GQ', name: 'Equatorial Guinea' },
  { code: 'GH', name: 'Ghana' },
  { code: 'IO', name: 'British Indian Ocean Territory' },
  { code: 'IN', name: 'India' },
  { code: 'LR', name: 'Liberia' },
  { code: 'CA', name: 'Canada' },
  { code: 'JP', name: 'Japan' },
  { code: 'SG', name: 'Singapore' },
  { code: 'TH', name: 'Thailand' },
  { code: 'KR', name: 'South Korea' },
  { code: 'MY', name: 'Malaysia' },
  { code: 'AU', name: 'Australia' },
  { code: 'FR', name: 'France' },
  { code: 'US', name: 'United States of America' },
];
