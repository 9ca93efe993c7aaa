/*
 * Checks which alarms `alarmPlan` gives for fixed prayer times around 1 January 2027. Each case
 * goes through `plan`, which fills in what the case leaves out and turns every alarm into a line
 * of name, repetition, day of the month and time. The moments have no time zone, so they are read
 * and printed in local time. The order of the lines counts too, and follows that of `enabled`.
 */
import dayjs from 'dayjs';
import { prayerTimes } from '@/test/prayerTimes';
import { alarmPlan } from './alarmPlan';
import { prayers } from './prayers';

/**
 * Sunset has a time here but is not among `prayers`, so a time alone must not lead to an alarm.
 */
const timings = { ...prayerTimes, Sunset: '18:14' };
const all = prayers.map(({ api }) => api);
const at = (moment: string) => new Date(moment);

type Case = { enabled?: string[]; mute?: string; nextDay?: boolean; now?: string; oneEach?: boolean };

/**
 * Without a mute, `muteUntil` is '', which `alarmPlan` turns into 0, so `now` decides. `daysAhead`
 * matters only with `oneEach`.
 */
const plan = ({ enabled = all, mute, nextDay = false, now = '2027-01-01T12:05:30', oneEach = false }: Case) =>
  alarmPlan({ timings, enabled, muteUntil: mute ? at(mute).getTime() : '', nextDay }, at(now), {
    repeatsFromLaterDay: !oneEach,
    daysAhead: 3,
  }).map(alarm => `${alarm.prayer.name} ${alarm.repeats} ${dayjs(alarm.at).format('D HH:mm')}`);

// At 12:05:30 Sunrise (05:52) is over and gets only its daily alarm from the 2nd. Zuhur (12:11) is
// still ahead, so it also rings once on the 1st.
test('at noon: seven repeat from tomorrow, four are still to come today', () => {
  expect(plan({})).toEqual([
    'Imsak daily 2 04:29',
    'Subuh daily 2 04:39',
    'Sunrise daily 2 05:52',
    'Zuhur daily 2 12:11',
    'Zuhur none 1 12:11',
    'Asar daily 2 15:24',
    'Asar none 1 15:24',
    'Magrib daily 2 18:17',
    'Magrib none 1 18:17',
    'Isya daily 2 19:28',
    'Isya none 1 19:28',
  ]);
});

// An azan must come strictly later than the end of the mute: with both at 15:24:00, Asar first
// rings on the 2nd.
test.each<[string, Case, string[]]>([
  ['a switched-off prayer has no alarm', { enabled: ['Isha'] }, ['Isya daily 2 19:28', 'Isya none 1 19:28']],
  ['nothing enabled', { enabled: [] }, []],
  ['a name without a time, or that is no prayer', { enabled: ['Midnight', 'Sunset'] }, []],
  [
    'a mute silences the azans within it, and none of the next days',
    { enabled: ['Fajr', 'Asr', 'Maghrib'], mute: '2027-01-01T15:30:00' },
    ['Subuh daily 2 04:39', 'Asar daily 2 15:24', 'Magrib daily 2 18:17', 'Magrib none 1 18:17'],
  ],
  ['a mute that ends with the azan', { enabled: ['Asr'], mute: '2027-01-01T15:24:00' }, ['Asar daily 2 15:24']],
  [
    'a mute of this evening, with the times of tomorrow',
    { enabled: ['Fajr'], mute: '2027-01-01T23:00:00', nextDay: true, now: '2027-01-01T20:00:00' },
    ['Subuh daily 3 04:39', 'Subuh none 2 04:39'],
  ],
  [
    "tomorrow's times, loaded this evening",
    { enabled: ['Fajr'], nextDay: true, now: '2027-01-01T19:28:10' },
    ['Subuh daily 3 04:39', 'Subuh none 2 04:39'],
  ],
  [
    'one alarm each: from today where it is still to come, else from tomorrow',
    { enabled: ['Fajr', 'Isha'], oneEach: true },
    ['Subuh daily 2 04:39', 'Isya daily 1 19:28'],
  ],
])('%s', (_, options, expected) => expect(plan(options)).toEqual(expected));

test('one alarm each never rings before its first date', () => {
  // Tomorrow's Isya comes a minute later than today's, and that minute is still ahead.
  const planned = plan({ enabled: ['Fajr', 'Isha'], nextDay: true, now: '2027-01-01T19:27:10', oneEach: true });
  // Today's 04:39 is long over at 19:27:10, so a daily alarm can't ring before the 2nd.
  expect(planned[0]).toBe('Subuh daily 2 04:39');
  // Single alarms cover `daysAhead` days, counted from the first one allowed: 3 days from the 2nd
  // are the 2nd, 3rd and 4th.
  const fromTomorrow = (name: string, time: string) => [2, 3, 4].map(day => `${name} none ${day} ${time}`);
  expect(planned.slice(1)).toEqual(fromTomorrow('Isya', '19:28'));
  // It is muted only today, and its hour is still to come: a daily alarm would ring today too.
  const muted = plan({ enabled: ['Fajr', 'Asr'], mute: '2027-01-01T15:30:00', oneEach: true });
  expect(muted).toEqual(['Subuh daily 2 04:39', ...fromTomorrow('Asar', '15:24')]);
});
