/*
 * Checks the day and month sums where they easily slip: leap days, clock changes and the turn of
 * the year.
 */
import { daysBetween, monthAfter, weeksOf } from './days';

test.each([
  ['over midnight', '2027-03-05', '2027-03-06', 1],
  ['over a leap day', '2028-02-28', '2028-03-01', 2],
  ['while clocks go back', '2027-10-29', '2027-11-02', 4],
  ['for a whole month', '2027-03-01', '2027-04-01', 31],
])('a trip %s counts its calendar days', (_what, first, last, days) => expect(daysBetween(first, last)).toBe(days));

test('a month stands in its weeks', () => {
  // 1 February 2027 is a Monday and weeks begin on Sunday, so the 28th opens a fifth row.
  const weeks = weeksOf('2027-02');
  expect([weeks.length, weeks[0]?.[0], weeks[0]?.[1], weeks[4]?.[0]]).toEqual([
    ...[5, '2027-01-31', '2027-02-01', '2027-02-28'],
  ]);
  expect([monthAfter('2027-12', 1), monthAfter('2027-01', -1)]).toEqual(['2028-01', '2026-12']);
});
