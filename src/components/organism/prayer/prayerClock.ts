import { type Day, dayOf, twoDigits } from '@/platform/days';
import { clockTimeOn, dayAfter } from './days';
import { type PrayerName, prayerConversion, prayers, type Times } from './prayers';

export type DayTimes = { day: Day; times: Times };
export type ComingPrayer = { name: PrayerName; at: Date };

/**
 * The day that the loaded times are used for. Tomorrow's times are for tomorrow; all others serve as today's, so that
 * old ones still tell something.
 */
export function aimedDay(day: Day, now: Date): Day {
  const today = dayOf(now);
  const tomorrow = dayAfter(today);
  return day === tomorrow ? tomorrow : today;
}

/** The next prayer of the loaded times; `undefined` after the day's last one. */
export function comingPrayer({ day, times }: DayTimes, now: Date): ComingPrayer | undefined {
  const aimed = aimedDay(day, now);
  return prayers
    .map(({ name, api }) => ({ name, at: clockTimeOn(aimed, times[api]) }))
    .find(({ at }) => at.getTime() > now.getTime());
}

export const secondsTo = (moment: Date, now: Date) => Math.max(0, Math.ceil((moment.getTime() - now.getTime()) / 1000));

/** The time left, in the words of the countdown; `undefined` below a minute. */
export function timeLeft(seconds: number): { hours: string; minutes: string } | undefined {
  if (seconds < 60) return undefined;
  return {
    hours: twoDigits((seconds / 3600) % 24),
    minutes: twoDigits((seconds / 60) % 60),
  };
}

/** Whether the coming prayer's azan will be heard. `muteUntil` is a moment in milliseconds, or empty. */
export function willSound(
  coming: ComingPrayer | undefined,
  enabled: readonly string[],
  muteUntil: number | '',
): boolean {
  if (!coming) return false;
  return enabled.includes(prayerConversion(coming.name)) && Number(muteUntil) < coming.at.getTime();
}
