/*
 * Checks the calculated times against fixed clock times and differences, with two minutes of
 * leeway, and the dates exactly. The cases start from one set of settings and change single
 * fields, so a difference comes from that field alone.
 */
import { dayAt, prayerDay, prayerMonth } from './prayerTimes.ts';

const jakarta = { latitude: -6.2088, longitude: 106.8456 };
const newYear = { year: 2027, month: 1, day: 1 };

/** The app's first settings, with some of them changed. */
const calculation = (changes: Record<string, string> = {}) =>
  new URLSearchParams({
    method: '99',
    methodSettings: '20,null,18',
    tune: '2,2,-4,4,3,3,3,3,2',
    midnightMode: '0',
    latitudeAdjustmentMethod: '3',
    school: '0',
    ...changes,
  });

/**
 * Minutes since midnight: "04:18" gives 4 * 60 + 18 = 258.
 */
const minutes = (time: string) => Number(time.slice(0, 2)) * 60 + Number(time.slice(3));

test('Jakarta has the times of its own clocks', () => {
  const { timings, date } = prayerDay(jakarta, newYear, calculation());
  const published = { Imsak: '04:08', Fajr: '04:18', Dhuhr: '11:59', Asr: '15:25', Maghrib: '18:13', Isha: '19:28' };
  for (const [name, time] of Object.entries(published))
    expect(Math.abs(minutes(timings[name as keyof typeof timings]) - minutes(time))).toBeLessThanOrEqual(2);
  expect(date).toMatchObject({ readable: '01 Jan 2027', hijri: { date: '23-07-1448', month: { en: 'Rajab' } } });
});

// The last number is how many minutes later the prayer comes. In the first case the second entry
// of `tune`, Fajr's, goes from 2 to 12, hence 10.
test.each([
  ['a correction', { tune: '2,12,-4,4,3,3,3,3,2' }, 'Fajr', 10],
  ['the later Asr', { school: '1' }, 'Asr', 61],
  ['another method', { method: '2' }, 'Fajr', 22],
] as const)('%s changes the times', (_, changes, name, later) => {
  const difference =
    minutes(prayerDay(jakarta, newYear, calculation(changes)).timings[name]) -
    minutes(prayerDay(jakarta, newYear, calculation()).timings[name]);
  expect(Math.abs(difference - later)).toBeLessThanOrEqual(2);
});

test('the day is the one that the place writes', () => {
  // 18:00 in London is already 01:00 of the next day in Jakarta, seven hours ahead.
  const lateInLondon = new Date('2026-12-31T18:00:00Z');
  expect(dayAt(jakarta, lateInLondon)).toEqual(newYear);
  expect(dayAt({ latitude: 51.5, longitude: -0.12 }, lateInLondon)).toEqual({ year: 2026, month: 12, day: 31 });
});

// Vanimo lies just 0.6 degrees east of Jayapura, where the sun is some two minutes earlier, but
// its clocks are an hour ahead: 11:45 becomes 12:42.
test.each([
  ['Jayapura', -2.5574, 140.7031, '11:45'],
  ['Entikong', 0.966, 110.36, '11:46'],
  ['Vanimo, beyond the border', -2.68, 141.3, '12:42'],
])('%s has noon by its own clocks', (_, latitude, longitude, noon) => {
  const { timings } = prayerDay({ latitude, longitude }, newYear, calculation());
  expect(Math.abs(minutes(timings.Dhuhr) - minutes(noon))).toBeLessThanOrEqual(2);
});

test('a month has all its days in order', () => {
  // February of a leap year, hence 29 days.
  const month = prayerMonth(jakarta, { year: 2028, month: 2 }, calculation());
  expect(month.map(({ date }) => Number(date.gregorian.day))).toEqual(Array.from({ length: 29 }, (_, day) => day + 1));
});

// The table of methods skips 6.
test('a method that nobody knows is refused', () => {
  expect(() => prayerDay(jakarta, newYear, calculation({ method: '6' }))).toThrow('no calculation method 6');
});
