import type { SentrovaSessionRecord, SentrovaSightingRecord } from '@/database/tables';
import { readLongDate, twoDigits } from '@/platform/days';

const HOUR = 3600;

/** A duration as hh:mm:ss. The hours go on beyond 24. */
function elapsedText(milliseconds: number): string {
  const seconds = milliseconds / 1000;
  return [seconds / HOUR, (seconds / 60) % 60, seconds % 60].map(twoDigits).join(':');
}

type Session = Pick<SentrovaSessionRecord, 'startedAt' | 'endAt'>;

/** How often and how long this phone has looked for others, today and in all. */
export function sessionCounters(sessions: readonly Session[], now: Date) {
  const known = sessions
    .map(({ startedAt, endAt }) => ({
      start: readLongDate(startedAt),
      time: readLongDate(endAt) - readLongDate(startedAt),
    }))
    .filter(({ time }) => time >= 0);
  const today = known.filter(({ start }) => new Date(start).toDateString() === now.toDateString());
  const sum = (list: typeof known) => elapsedText(list.reduce((all, { time }) => all + time, 0));
  return { signalsSent: today.length, todaysExposure: sum(today), totalExposure: sum(known) };
}

const isKnown = ({ proximity }: Pick<SentrovaSightingRecord, 'proximity'>) =>
  ['immediate', 'near', 'far'].includes(proximity);

/** The smallest distance so far, cut to four characters. */
export function nearest(sightings: readonly Pick<SentrovaSightingRecord, 'proximity' | 'distance'>[]): string {
  const smallest = Math.min(...sightings.filter(isKnown).map(({ distance }) => distance));
  return Number.isFinite(smallest) && smallest > 0 ? String(smallest).slice(0, 4) : '0';
}
