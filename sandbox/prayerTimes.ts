/*
 * Calculates the prayer times and dates of a day or a month from a place and the app's settings.
 * The settings become parameters for adhan, which returns moments; these are corrected by minutes
 * and only then written in the time zone of the place. That zone comes from a look-up by
 * coordinates with a correction at Indonesia's borders, and `dayAt` uses the same one, so day and
 * times agree. Nothing is kept between calls.
 */
import findZone from '@photostructure/tz-lookup';
import {
  CalculationParameters,
  Coordinates,
  HighLatitudeRule,
  Madhab,
  PolarCircleResolution,
  PrayerTimes,
} from 'adhan';

/** The angles of each calculation method; Isha can also come a fixed time after Maghrib, in minutes. */
const methods: Record<number, { fajr: number; isha?: number; ishaAfter?: number; maghrib?: number }> = {
  0: { fajr: 16, isha: 14, maghrib: 4 },
  1: { fajr: 18, isha: 18 },
  2: { fajr: 15, isha: 15 },
  3: { fajr: 18, isha: 17 },
  4: { fajr: 18.5, ishaAfter: 90 },
  5: { fajr: 19.5, isha: 17.5 },
  7: { fajr: 17.7, isha: 14, maghrib: 4.5 },
  8: { fajr: 19.5, ishaAfter: 90 },
  9: { fajr: 18, isha: 17.5 },
  10: { fajr: 18, ishaAfter: 90 },
  11: { fajr: 20, isha: 18 },
  12: { fajr: 12, isha: 12 },
  13: { fajr: 18, isha: 17 },
  14: { fajr: 16, isha: 15 },
};

/**
 * The method whose angles come from `methodSettings` and not from the table.
 */
const CUSTOM = 99;
const latitudeRules: Record<string, CalculationParameters['highLatitudeRule']> = {
  1: HighLatitudeRule.MiddleOfTheNight,
  2: HighLatitudeRule.SeventhOfTheNight,
  3: HighLatitudeRule.TwilightAngle,
};

/**
 * In calendar order, since the month's number less one is the index: 7 finds Rajab.
 */
const hijriMonths = [
  'Muharram',
  'Safar',
  'Rabi al-Awwal',
  'Rabi al-Thani',
  'Jumada al-Ula',
  'Jumada al-Akhirah',
  'Rajab',
  'Shaban',
  'Ramadan',
  'Shawwal',
  'Dhu al-Qadah',
  'Dhu al-Hijjah',
];

export type Place = { latitude: number; longitude: number };
type CalendarDay = { year: number; month: number; day: number };

/** The fields of the app's `params`. */
type Calculation = URLSearchParams;

const MINUTE = 60_000;
/**
 * A part that is no number becomes NaN and an absent field becomes a single 0: "20,null,18" gives
 * 20, NaN, 18. Callers therefore use `||` to replace both.
 */
const numbers = (value: string | null) => (value ?? '').split(',').map(Number);

/**
 * Turns the app's fields into adhan's parameters. A method that isn't in the table throws, while
 * an unknown latitude rule falls back to the twilight angle and any school but "1" to the earlier
 * Asr.
 */
function parametersOf(calculation: Calculation): CalculationParameters {
  const code = Number(calculation.get('method'));
  const [fajr, , isha] = numbers(calculation.get('methodSettings'));
  const method = code === CUSTOM ? { fajr: fajr || 20, isha: isha || 18 } : methods[code];
  if (!method) throw new RangeError(`There is no calculation method ${calculation.get('method')}`);
  const parameters = new CalculationParameters(null, method.fajr, method.isha, method.ishaAfter, method.maghrib);
  parameters.madhab = calculation.get('school') === '1' ? Madhab.Hanafi : Madhab.Shafi;
  parameters.highLatitudeRule =
    latitudeRules[calculation.get('latitudeAdjustmentMethod') ?? ''] ?? HighLatitudeRule.TwilightAngle;
  // Where the sun doesn't rise or set on the day, the nearest day on which it does is used.
  parameters.polarCircleResolution = PolarCircleResolution.AqrabYaum;
  return parameters;
}

/**
 * In degrees: how far the neighbours' time zones wrongly reach over Indonesia's land borders, since the look-up is
 * coarse.
 */
const beyondBorder: Record<string, Place> = {
  'Asia/Kuching': { latitude: 0.15, longitude: 0 },
  'Pacific/Port_Moresby': { latitude: 0, longitude: 0.4 },
};
const indonesian = new Set(['Asia/Jakarta', 'Asia/Pontianak', 'Asia/Makassar', 'Asia/Jayapura']);

/** The time zone of a place; on Indonesia's side of a border it is one of Indonesia's own. */
function zoneAt({ latitude, longitude }: Place): string {
  const zone = findZone(latitude, longitude);
  const reach = beyondBorder[zone];
  // Looks again a little further towards Indonesia: for Kuching's zone, latitude 0.966 becomes
  // 0.816. The second answer counts only if it is one of Indonesia's zones; otherwise the first
  // stands.
  const inland = reach && findZone(latitude - reach.latitude, longitude - reach.longitude);
  return inland && indonesian.has(inland) ? inland : zone;
}

/** The date at a place at a moment. */
export function dayAt(place: Place, moment: Date): CalendarDay {
  const timeZone = zoneAt(place);
  const parts = new Intl.DateTimeFormat('en', { timeZone, year: 'numeric', month: 'numeric', day: 'numeric' });
  // Parts are picked by name, so the order in which the locale writes them doesn't matter.
  const part = (type: string) => Number(parts.formatToParts(moment).find(found => found.type === type)?.value);
  return { year: part('year'), month: part('month'), day: part('day') };
}

const digits = (value: number) => String(value).padStart(2, '0');

function dateOf({ year, month, day }: CalendarDay) {
  // Noon in UTC, also formatted in UTC, so the server's own time zone can't move the date by a
  // day.
  const noon = new Date(Date.UTC(year, month - 1, day, 12));
  const written = (locale: string, options: Intl.DateTimeFormatOptions) =>
    new Intl.DateTimeFormat(locale, { timeZone: 'UTC', ...options });
  const hijri = written('en-u-ca-islamic-umalqura-nu-latn', { year: 'numeric', month: 'numeric', day: 'numeric' });
  const hijriPart = (type: string) => Number(hijri.formatToParts(noon).find(found => found.type === type)?.value);
  const hijriMonth = hijriPart('month');
  return {
    readable: written('en-GB', { day: '2-digit', month: 'short', year: 'numeric' }).format(noon),
    timestamp: String(noon.getTime() / 1000),
    gregorian: {
      date: `${digits(day)}-${digits(month)}-${year}`,
      day: digits(day),
      weekday: { en: written('en', { weekday: 'long' }).format(noon) },
      month: { number: month, en: written('en', { month: 'long' }).format(noon) },
      year: String(year),
    },
    hijri: {
      date: `${digits(hijriPart('day'))}-${digits(hijriMonth)}-${hijriPart('year')}`,
      day: digits(hijriPart('day')),
      month: { number: hijriMonth, en: hijriMonths[hijriMonth - 1] },
      year: String(hijriPart('year')),
    },
  };
}

/** One day's times and dates at a place, as its clocks show them. */
export function prayerDay(place: Place, date: CalendarDay, calculation: Calculation) {
  const timeZone = zoneAt(place);
  const clock = new Intl.DateTimeFormat('en-GB', { timeZone, hour: '2-digit', minute: '2-digit' });
  // adhan reads the local year, month and day of the date, which is why it is built from local
  // parts and not in UTC.
  const found = new PrayerTimes(
    new Coordinates(place.latitude, place.longitude),
    new Date(date.year, date.month - 1, date.day),
    parametersOf(calculation),
  );
  // Midnight is halfway from sunset to the next dawn, for which today's dawn plus 24 hours stands
  // in. Sunset at 18:00 and sunrise at 05:40 give 23:50; mode "1" with Fajr at 04:20 gives 23:10.
  const nextDawn = calculation.get('midnightMode') === '1' ? found.fajr : found.sunrise;
  const midnight = (found.sunset.getTime() + nextDawn.getTime() + 24 * 60 * MINUTE) / 2;
  const tune = numbers(calculation.get('tune'));
  // `correction` is a position in `tune`, where Maghrib (5) comes before Sunset (6). Imsak starts
  // from the uncorrected Fajr, so Fajr's correction doesn't move it.
  const at = (moment: Date | number, correction: number) =>
    clock.format(new Date(Number(moment) + (tune[correction] || 0) * MINUTE));
  return {
    timings: {
      Imsak: at(found.fajr.getTime() - 10 * MINUTE, 0),
      Fajr: at(found.fajr, 1),
      Sunrise: at(found.sunrise, 2),
      Dhuhr: at(found.dhuhr, 3),
      Asr: at(found.asr, 4),
      Sunset: at(found.sunset, 6),
      Maghrib: at(found.maghrib, 5),
      Isha: at(found.isha, 7),
      Midnight: at(midnight, 8),
    },
    date: dateOf(date),
  };
}

/** Every day of a month, numbered from 1. */
export function prayerMonth(place: Place, { year, month }: Omit<CalendarDay, 'day'>, calculation: Calculation) {
  // Day 0 is the last day of the month before. Months count from 0 in `Date` but from 1 here, so
  // 2028 and 2 give 29 February.
  const days = new Date(year, month, 0).getDate();
  return Array.from({ length: days }, (_, index) => prayerDay(place, { year, month, day: index + 1 }, calculation));
}
