import type { DialingCountry } from '@/config/countryDialingCodes';

/** A text without accents, capitals and "+", so that it is found however people type it. */
const plain = (text: string) =>
  text
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase()
    .trim();

/** The countries whose name or dialing code contains the text. Those that begin with it come first. */
export function findCountries(countries: readonly DialingCountry[], sought: string): readonly DialingCountry[] {
  const text = plain(sought);
  if (!text) return countries;
  const digits = text.replace(/^\+/, '');
  const places = countries
    .map(country => {
      const byCode = digits ? country.dialingCode.indexOf(digits) : -1;
      return { country, place: byCode === 0 ? 0 : plain(country.name).indexOf(text) };
    })
    .filter(({ place }) => place >= 0);
  return [...places.filter(({ place }) => place === 0), ...places.filter(({ place }) => place > 0)].map(
    ({ country }) => country,
  );
}
