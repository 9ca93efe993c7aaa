import dayjs from 'dayjs';
import type { Day } from '@/platform/days';

export const dayAfter = (day: Day, days = 1): Day => dayjs(`${day}T12:00`).add(days, 'day').format('YYYY-MM-DD');

/** The moment of a clock time on a day; whatever stands behind its "HH:mm" is ignored. */
export const clockTimeOn = (day: Day, time: string): Date => new Date(`${day}T${time.slice(0, 5)}:00`);

/** Whether a text begins with a time of day, as "04:29" does. */
export const isClockTime = (value: unknown): value is string =>
  typeof value === 'string' && /^([01]\d|2[0-3]):[0-5]\d/.test(value);
