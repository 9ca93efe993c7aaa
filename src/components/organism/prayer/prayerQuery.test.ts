/*
 * Compares whole query texts, so a change in the order, quoting or encoding of a field fails here.
 */
import { dayQuery, monthQuery } from './prayerQuery';

const fresh = {
  prayerMethod: 99,
  fajrAngle: 20,
  ishaAngle: 18,
  midnightMode: 0,
  latitudeAdjustmentMethod: 3,
  asrCalculation: 0,
  prayerLatitude: '',
  prayerLongitude: '',
  imsakCorrection: 2,
  subuhCorrection: 2,
  sunriseCorrection: -4,
  dzuhurCorrection: 4,
  asarCorrection: 3,
  maghribCorrection: 3,
  sunsetCorrection: 3,
  ishaCorrection: 3,
  MidnightCorrection: 2,
};

test('a day is asked for with the calculation in one field', () => {
  // Jakarta stands in for the empty coordinates. Noon UTC is 1798804800, and 106.8456 degrees
  // times 240 seconds is about 25,643, which leaves 1798779157.
  expect(dayQuery(fresh, { day: '2027-01-01', daily: "'daily'", appName: 'a&b' })).toBe(
    "latitude=-6.2088&longitude=106.8456&timestamp=1798779157&params=method=99%26methodSettings=20,null,18%26tune=2,2,-4,4,3,3,3,3,2%26midnightMode=0%26latitudeAdjustmentMethod=3%26school=0&query='daily'&appName=a%26b",
  );
});

test('a month of a chosen place', () => {
  const preferences = { ...fresh, prayerLatitude: -6.9, prayerLongitude: 107.6 };
  // Month and year belong to the calculation's field, hence %26 before them. The timestamp is a
  // pair of quotes, not a number.
  expect(monthQuery(preferences, { month: 4, year: 2027, appName: 'novaren' })).toBe(
    "latitude=-6.9&longitude=107.6&timestamp=''&params=method=99%26methodSettings=20,null,18%26tune=2,2,-4,4,3,3,3,3,2%26midnightMode=0%26latitudeAdjustmentMethod=3%26school=0%26month=4%26year=2027&query=monthly&appName=novaren",
  );
});
