import { type Day, dayOf } from '@/platform/days';
import { clockTimeOn, dayAfter, isClockTime } from './days';
import { type Prayer, prayers } from './prayers';

export type PlannedAlarm = { prayer: Prayer; time: string; at: Date; repeats: 'none' | 'daily' };

type Wishes = {
  /** The prayer times by API name, as the service told them. Only the seven prayers get an alarm. */
  timings: Readonly<Record<string, unknown>>;
  enabled: readonly string[];
  muteUntil: number | '';
  /** Whether the times are tomorrow's. */
  nextDay: boolean;
};

type Phone = {
  /** Whether a daily alarm can begin on a later day. */
  repeatsFromLaterDay: boolean;
  /** For how many days a prayer gets single alarms, where a daily one can't be used. */
  daysAhead: number;
};

/** The first day whose time comes later than `silentUntil`. */
function firstDay(day: Day, time: string, silentUntil: Date): Day {
  const silentDay = dayOf(silentUntil);
  const first = silentDay > day ? silentDay : day;
  return clockTimeOn(first, time) > silentUntil ? first : dayAfter(first);
}

type Times = { day: Day; time: string; first: Day; now: Date; daysAhead: number };
type Rings = Pick<PlannedAlarm, 'at' | 'repeats'>[];

/** Two alarms: one for the day of the times, unless that is over or muted, and a daily one from the next day on. */
function onceAndDaily({ day, time, first }: Times): Rings {
  const daily = (from: Day) => ({ at: clockTimeOn(from, time), repeats: 'daily' as const });
  return first === day ? [daily(dayAfter(day)), { at: clockTimeOn(day, time), repeats: 'none' }] : [daily(first)];
}

/** One daily alarm, for phones where it rings from the next time that the clock shows its hour. */
function daily({ time, first, now, daysAhead }: Times): Rings {
  const ringsTooEarly = clockTimeOn(dayAfter(first, -1), time) > now;
  if (!ringsTooEarly) return [{ at: clockTimeOn(first, time), repeats: 'daily' }];
  const days = Array.from({ length: daysAhead }, (_, days) => dayAfter(first, days));
  return days.map(day => ({ at: clockTimeOn(day, time), repeats: 'none' }));
}

/** The alarms for the loaded times. Those within the mute are left out; on later days they ring as always. */
export function alarmPlan(
  { timings, enabled, muteUntil, nextDay }: Wishes,
  now: Date,
  { repeatsFromLaterDay, daysAhead }: Phone,
): PlannedAlarm[] {
  const today = dayOf(now);
  const day = nextDay ? dayAfter(today) : today;
  const silentUntil = new Date(Math.max(now.getTime(), Number(muteUntil)));
  const planned = repeatsFromLaterDay ? onceAndDaily : daily;
  return enabled.flatMap(name => {
    const prayer = prayers.find(({ api }) => api === name);
    const time = timings[name];
    if (!prayer || !isClockTime(time)) return [];
    const rings = planned({ day, time, first: firstDay(day, time, silentUntil), now, daysAhead });
    return rings.map(ring => ({ prayer, time, ...ring }));
  });
}
