/*
 * Checks the session counts and the nearest distance against a fixed clock, so the results don't
 * depend on the day of the run.
 */
import { longDate } from '@/platform/days';
import { nearest, sessionCounters } from './counters';

/**
 * Months count from 0, so this is noon on 2 January.
 */
const now = new Date(2027, 0, 2, 12);
const at = (day: number, hour: number, minute = 0, second = 0) =>
  longDate(new Date(2027, 0, day, hour, minute, second));

it('counts today’s sessions and how long they took, and goes on after a day', () => {
  const sessions = [
    { startedAt: at(1, 23, 50), endAt: at(2, 0, 10) },
    { startedAt: at(2, 9), endAt: at(2, 9, 0, 30) },
    { startedAt: at(2, 10), endAt: at(2, 10, 1, 30) },
    { startedAt: at(2, 11), endAt: '' },
    { startedAt: at(2, 11), endAt: at(2, 9) },
  ];
  // Today has 30 and 90 seconds, hence 00:02:00. The 20 minutes begun yesterday join only the
  // total, and the last two sessions count nowhere.
  const counters = { signalsSent: 2, todaysExposure: '00:02:00', totalExposure: '00:22:00' };
  expect(sessionCounters(sessions, now)).toEqual(counters);
  const long = { startedAt: at(1, 0), endAt: at(2, 2) };
  expect(sessionCounters([long], now).totalExposure).toBe('26:00:00');
  expect(sessionCounters([], now)).toEqual({
    signalsSent: 0,
    todaysExposure: '00:00:00',
    totalExposure: '00:00:00',
  });
});

// Distances are cut, not rounded, and the dot counts as a character, so 123.45 ends as '123.'.
it.each([
  [[0.8765, 2], '0.87'],
  [[12.3456], '12.3'],
  [[123.45], '123.'],
  [[-1], '0'],
  [[], '0'],
])('shows the nearest of %s as %s', (distances, shown) => {
  expect(nearest(distances.map(distance => ({ distance, proximity: 'near' })))).toBe(shown);
  expect(nearest(distances.map(distance => ({ distance, proximity: 'unknown' })))).toBe('0');
});
