/*
 * Tests the calendar's functions on plain data. A December with all its days is the starting
 * point, and the months on both sides are added to it, so the turn of the year is crossed in each
 * direction.
 */
import { type Calendar, monthBeside, openedOn, readMonth, turnDay, withMonth } from './calendar';

/**
 * Only Imsak gets a time, so the other prayers must come out as empty texts.
 */
const answer = (days: number, month = 'Jan') => ({
  success: true,
  prayerTimings: {
    data: Array.from({ length: days }, (_, index) => ({
      date: { readable: `${index + 1} ${month}`, hijri: { day: '23', month: { en: 'Rajab' }, year: 1448 } },
      timings: { Imsak: '04:29' },
    })),
  },
});
const shown = ({ days, shown }: Calendar) => days[shown]?.date;
const december = openedOn(new Date(2026, 11, 31), readMonth(answer(31, 'Dec')));

test('it opens on its day, or on the last one of a month that came short', () => {
  expect(shown(december)).toBe('31 Dec');
  // The 31st is asked for but 28 days came: min(31, 28) - 1 = 27, the index of 28 January.
  expect(shown(openedOn(new Date(2027, 0, 31), readMonth(answer(28))))).toBe('28 Jan');
  expect(december.days[0]).toMatchObject({ hijri: '23 Rajab 1448', times: { Imsak: '04:29', Isha: '' } });
});

test('a month is asked for only at the ends, across the turn of the year too', () => {
  expect(turnDay(december, 1)).toBeUndefined();
  expect(monthBeside(december.last, 1)).toEqual({ year: 2027, month: 1 });
  expect(monthBeside({ year: 2027, month: 1 }, -1)).toEqual({ year: 2026, month: 12 });

  // December fills the indexes 0 to 30, so 1 January is shown at 31.
  const january = withMonth(december, 1, readMonth(answer(31)));
  expect(shown(january)).toBe('1 Jan');
  const back = turnDay(january, -1);
  expect(back && shown(back)).toBe('31 Dec');
  expect(back && turnDay(back, 1)).toEqual(january);

  // The 30 days go in front, and the shown index is 30 - 1 = 29.
  const november = withMonth({ ...january, shown: 0 }, -1, readMonth(answer(30, 'Nov')));
  expect(shown(november)).toBe('30 Nov');
  expect(november.first).toEqual({ year: 2026, month: 11 });
  expect(november.last).toEqual({ year: 2027, month: 1 });
});

// The first reply carries 31 days and still yields none, because `success` has to be exactly
// `true`.
test.each([[{ ...answer(31), success: false }], [{ success: true }], ['<html>'], [undefined]])(
  'no days come from %j',
  reply => expect(readMonth(reply)).toEqual([]),
);
