/*
 * Pins down how loaded times and a given moment yield the coming prayer, the countdown to it and
 * whether its azan sounds. The moments carry no zone, so they and the prayer times are both read
 * as local time. Nothing here reads the real clock: each moment is passed in.
 */
import { prayerTimes as times } from '@/test/prayerTimes';
import { aimedDay, comingPrayer, secondsTo, timeLeft, willSound } from './prayerClock';

const today = { day: '2027-01-01', times };
const tomorrow = { day: '2027-01-02', times: { ...times, Imsak: '04:21' } };

// A prayer counts as coming only while its moment is strictly later than now. At 12:10:59.400 the
// remaining 0.6 seconds round up to 1; at 12:11:00 Zuhur is over and Asar at 15:24 is 11,580
// seconds away.
test.each([
  ['midnight', '2027-01-01T00:00:00', today, 'Imsak', 16_140],
  ['noon', '2027-01-01T12:05:30', today, 'Zuhur', 330],
  ['the last second', '2027-01-01T12:10:59.400', today, 'Zuhur', 1],
  ['the very minute has passed', '2027-01-01T12:11:00', today, 'Asar', 11_580],
  ["tomorrow's times in the evening", '2027-01-01T20:15:30', tomorrow, 'Imsak', 29_130],
  ['the same times after midnight', '2027-01-02T04:21:00', tomorrow, 'Subuh', 1_080],
  ["yesterday's times serve as today's", '2027-01-02T12:00:00', today, 'Zuhur', 660],
  ['the clock was set back by days', '2026-12-24T19:00:00', tomorrow, 'Isya', 1_680],
])('%s', (_, moment, loaded, name, seconds) => {
  const now = new Date(moment);
  const coming = comingPrayer(loaded, now);
  expect(coming?.name).toBe(name);
  expect(coming && secondsTo(coming.at, now)).toBe(seconds);
});

test('no prayer is left from the minute of the last one on', () => {
  expect(comingPrayer(today, new Date('2027-01-01T19:27:59'))?.name).toBe('Isya');
  expect(comingPrayer(today, new Date('2027-01-01T19:28:00'))).toBeUndefined();
});

test('the turn of the year is a tomorrow too', () => {
  expect(aimedDay('2027-01-01', new Date('2026-12-31T20:00:00'))).toBe('2027-01-01');
});

// Leftover seconds are dropped, not rounded: 29,130 seconds are 8 hours and 5.5 minutes, shown as
// 08 and 05.
test.each([
  [59, undefined],
  [60, { hours: '00', minutes: '01' }],
  [3_725, { hours: '01', minutes: '02' }],
  [29_130, { hours: '08', minutes: '05' }],
])('%i seconds', (seconds, words) => expect(timeLeft(seconds)).toEqual(words));

describe('the azan of the coming prayer', () => {
  const asar = { name: 'Asar' as const, at: new Date('2027-01-01T15:10:00') };
  const at = (moment: string) => new Date(moment).getTime();

  // The empty mute counts as 0, which is before any of these prayers. A mute that ends at 15:10
  // still covers the azan of 15:10.
  test.each([
    ['sounds without a mute', ['Asr'], '', true],
    ['sounds after an earlier mute', ['Asr'], at('2027-01-01T15:00:00'), true],
    ['is silent under a later one', ['Asr'], at('2027-01-01T15:20:00'), false],
    ['is silent when the mute ends with it', ['Asr'], at('2027-01-01T15:10:00'), false],
    ['is silent when it is switched off', ['Fajr'], '', false],
  ] as const)('%s', (_, enabled, mute, sounds) => expect(willSound(asar, enabled, mute)).toBe(sounds));

  test("a mute of this evening leaves tomorrow's Imsak alone", () => {
    const coming = comingPrayer(tomorrow, new Date('2027-01-01T20:00:00'));
    expect(willSound(coming, ['Imsak'], at('2027-01-01T23:00:00'))).toBe(true);
  });
});
