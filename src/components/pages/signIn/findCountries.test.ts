/*
 * Checks the country list itself, then what a search in it finds and in which order.
 */
import { countryDialingCodes } from '@/config/countryDialingCodes';
import { findCountries } from './findCountries';

const names = (sought: string) => findCountries(countryDialingCodes, sought).map(({ name }) => name);

it('offers every country in its order', () => {
  expect(countryDialingCodes).toHaveLength(232);
  expect(new Set(countryDialingCodes.map(({ code }) => code)).size).toBe(232);
  expect(names('')).toEqual(countryDialingCodes.map(({ name }) => name));
  // A second country with 62 would also turn up in the search for "+62" below.
  expect(countryDialingCodes.filter(({ dialingCode }) => dialingCode === '62')).toEqual([
    { code: 'ID', name: 'Indonesia', dialingCode: '62', emoji: '🇮🇩' },
  ]);
});

// Names that begin with the text come first, so "Equatorial Guinea" follows "Guinea-Bissau".
it.each([
  ['indo', ['Indonesia']],
  ['+62', ['Indonesia']],
  [' REUN', ['Réunion']],
  ['guinea', ['Guinea', 'Guinea-Bissau', 'Equatorial Guinea', 'Papua New Guinea']],
  ['atlantis', []],
])('finds for %p: %j', (sought, found) => {
  expect(names(sought)).toEqual(found);
});
