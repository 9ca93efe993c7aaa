import { type Day, dayAfter, dayOf, isClockTime, momentOf } from './days';
import { type Prayer, prayers } from './prayers';

export type PlannedAlarm = { prayer: Prayer; time: string; at: Date; repeats: 'none' | 'daily' };

type Wishes = {
  /** The times by API name, as the service told them; others than the seven get no alarm. */
  timings: Readonly<Record<string, unknown>>;
  enabled: readonly string[];
  muteUntil: number | '';
  /** The times are tomorrow's. */
  nextDay: boolean;
};

/** For how many days a prayer is planned one by one where no repeat can be used. */
const WEEK = 7;

/** Two alarms: today's (or, with `nextDay`, tomorrow's) and a daily one from the day after. */
function onceAndDaily(day: Day, time: string, now: Date) {
  const at = momentOf(day, time);
  const daily = { at: momentOf(dayAfter(day), time), repeats: 'daily' as const };
  return at > now ? [daily, { at, repeats: 'none' as const }] : [daily];
}

/** One alarm where a daily one rings from the next time that the clock shows its hour. */
function daily(day: Day, time: string, now: Date) {
  const at = momentOf(day, time);
  if (at <= now) return [{ at: momentOf(dayAfter(day), time), repeats: 'daily' as const }];
  const ringsTooEarly = momentOf(dayAfter(day, -1), time) > now;
  if (!ringsTooEarly) return [{ at, repeats: 'daily' as const }];
  return Array.from({ length: WEEK }, (_, days) => ({
    at: momentOf(dayAfter(day, days), time),
    repeats: 'none' as const,
  }));
}

/**
 * The alarms of the loaded times. A prayer that the mute reaches gets none at all, also not for the days after: the
 * next load brings it back.
 */
export function alarmPlan(
  { timings, enabled, muteUntil, nextDay }: Wishes,
  now: Date,
  { repeatsFromLaterDay }: { repeatsFromLaterDay: boolean },
): PlannedAlarm[] {
  const today = dayOf(now);
  const day = nextDay ? dayAfter(today) : today;
  const planned = repeatsFromLaterDay ? onceAndDaily : daily;
  return enabled.flatMap(name => {
    const prayer = prayers.find(({ api }) => api === name);
    const time = timings[name];
    if (!prayer || !isClockTime(time)) return [];
    if (Number(muteUntil) >= momentOf(day, time).getTime()) return [];
    return planned(day, time, now).map(alarm => ({ prayer, time, ...alarm }));
  });
}
