import type { Day } from '@/platform/days';

type Value = string | number;

/** The minutes added to each time, in the order that the service reads them. */
export const corrections = [
  'imsakCorrection',
  'subuhCorrection',
  'sunriseCorrection',
  'dzuhurCorrection',
  'asarCorrection',
  'maghribCorrection',
  'sunsetCorrection',
  'ishaCorrection',
  'MidnightCorrection',
] as const;

/** The user's choices for the calculation, and their place. */
type CalculationPreferences = Record<
  | 'prayerMethod'
  | 'fajrAngle'
  | 'ishaAngle'
  | 'midnightMode'
  | 'latitudeAdjustmentMethod'
  | 'asrCalculation'
  | 'prayerLatitude'
  | 'prayerLongitude'
  | (typeof corrections)[number],
  Value
>;

/** The ampersand between the parts of the calculation, which all stand in one query field. */
const AND = '%26';

/** The calculation, as the service reads it. Two equal texts give the same times. */
export function calculationText(preferences: CalculationPreferences): string {
  const { prayerMethod, fajrAngle, ishaAngle, midnightMode, latitudeAdjustmentMethod, asrCalculation } = preferences;
  return [
    `method=${prayerMethod}`,
    `methodSettings=${fajrAngle},null,${ishaAngle}`,
    `tune=${corrections.map(name => preferences[name]).join(',')}`,
    `midnightMode=${midnightMode}`,
    `latitudeAdjustmentMethod=${latitudeAdjustmentMethod}`,
    `school=${asrCalculation}`,
  ].join(AND);
}

const JAKARTA = { latitude: '-6.2088', longitude: '106.8456' };

const place = ({ prayerLatitude, prayerLongitude }: CalculationPreferences) =>
  `latitude=${prayerLatitude || JAKARTA.latitude}&longitude=${prayerLongitude || JAKARTA.longitude}`;

/** In seconds: the time that the sun takes from one degree of longitude to the next. */
const DEGREE = 240;

/**
 * Noon of a day at the place, in seconds. The service answers for the day that the place has at this moment. The
 * phone's own clock may differ by hours: around midnight it would get the day before, or the one after.
 */
const noonOf = (day: Day, { prayerLongitude }: CalculationPreferences) =>
  Math.round(Date.parse(`${day}T12:00:00Z`) / 1000 - Number(prayerLongitude || JAKARTA.longitude) * DEGREE);

/** Asks for one day's times. Most editions have always put `daily` into quotes. */
export const dayQuery = (
  preferences: CalculationPreferences,
  { day, daily, appName }: { day: Day; daily: "'daily'" | 'daily'; appName: string },
): string =>
  `${place(preferences)}&timestamp=${noonOf(day, preferences)}&params=${calculationText(preferences)}` +
  `&query=${daily}&appName=${encodeURIComponent(appName)}`;

/** Asks for a whole month, numbered from 1. */
export const monthQuery = (
  preferences: CalculationPreferences,
  { month, year, appName }: { month: number; year: number; appName: string },
): string =>
  `${place(preferences)}&timestamp=''&params=${calculationText(preferences)}${AND}month=${month}${AND}year=${year}` +
  `&query=monthly&appName=${encodeURIComponent(appName)}`;
