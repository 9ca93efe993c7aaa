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

/** What the user chose for the calculation, and where they are. */
export type CalculationPreferences = Record<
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

/** Parts ampersands inside the one query field that carries the calculation. */
const AND = '%26';

/** The calculation as the service reads it; two equal texts give the same times. */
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

const place = ({ prayerLatitude, prayerLongitude }: CalculationPreferences) =>
  `latitude=${prayerLatitude || '-6.2088'}&longitude=${prayerLongitude || '106.8456'}`;

/** Asks for one day's times. Most editions have always put `daily` into quotes. */
export const dayQuery = (
  preferences: CalculationPreferences,
  { moment, daily, appName }: { moment: Date; daily: "'daily'" | 'daily'; appName: string },
): string =>
  `${place(preferences)}&timestamp=${Math.floor(moment.getTime() / 1000)}&params=${calculationText(preferences)}` +
  `&query=${daily}&appName=${encodeURIComponent(appName)}`;

/** Asks for a whole month, numbered from 1. */
export const monthQuery = (
  preferences: CalculationPreferences,
  { month, year, appName }: { month: number; year: number; appName: string },
): string =>
  `${place(preferences)}&timestamp=''&params=${calculationText(preferences)}${AND}month=${month}${AND}year=${year}` +
  `&query=monthly&appName=${encodeURIComponent(appName)}`;
