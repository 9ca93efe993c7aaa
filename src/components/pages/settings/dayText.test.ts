/*
 * Builds moments from local time, so the expected day holds in any time zone.
 */
import { dayText } from './dayText';

it.each([
  [new Date(1991, 2, 5, 18).toISOString(), 'Tue Mar 5 1991'],
  [new Date(1991, 2, 5, 0, 30).toISOString(), 'Tue Mar 5 1991'],
  ['', ''],
  ['someday', ''],
])('tells %p as %p', (moment, day) => {
  expect(dayText(moment)).toBe(day);
});
