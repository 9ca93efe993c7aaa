const MINUTE = 60;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;
const MONTH = 30.44 * DAY;
const YEAR = 365.25 * DAY;

type Amount =
  'aSeconds' | 'minute' | 'minutes' | 'hour' | 'hours' | 'day' | 'days' | 'month' | 'months' | 'year' | 'years';

/** The words for an amount of time: below so many seconds, which text, and the unit in which it is counted. */
const amounts: [below: number, text: Amount, unit?: number][] = [
  [45, 'aSeconds'],
  [1.5 * MINUTE, 'minute'],
  [45 * MINUTE, 'minutes', MINUTE],
  [1.5 * HOUR, 'hour'],
  [22 * HOUR, 'hours', HOUR],
  [1.5 * DAY, 'day'],
  [26 * DAY, 'days', DAY],
  [46 * DAY, 'month'],
  [11 * MONTH, 'months', MONTH],
  [1.5 * YEAR, 'year'],
  [Number.POSITIVE_INFINITY, 'years', YEAR],
];

/** A time from a service; without an offset it is meant as UTC. */
export const readServiceTime = (written: string) =>
  Date.parse(/(Z|[+-]\d\d:?\d\d)$/i.test(written) ? written : `${written.replace(' ', 'T')}Z`);

/** The time since something, such as "5 minutes ago"; empty if it can't be read. */
export function relativeTime(written: string, now: number, text: (key: Amount | 'in' | 'ago') => string): string {
  const seconds = (now - readServiceTime(written)) / 1000;
  const age = Math.abs(seconds);
  const [, amount, unit] = amounts.find(([below]) => age < below) ?? [];
  if (!amount) return '';
  const said = unit ? `${Math.round(age / unit)} ${text(amount)}` : text(amount);
  return seconds < 0 ? `${text('in')} ${said}` : `${said} ${text('ago')}`;
}
