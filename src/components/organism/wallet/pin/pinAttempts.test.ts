/*
 * Checks the rules for counting PIN tries as plain functions from one state to the next. Tables
 * give the state before and after, and a fixed time takes the place of the clock, so the edges of
 * the one-day wait can be tested exactly.
 */
import { attemptsAfterRefusal, attemptsAfterRightPin, attemptsOnOpening } from './pinAttempts';

const now = new Date('2027-01-02T10:00:00Z');
const time = now.getTime();
const hoursAgo = (hours: number) => now.getTime() - hours * 3_600_000;
/**
 * Without a second argument no warning time is stored, which the code marks with an empty string.
 */
const left = (pinAttempt: number, pinReset: number | '' = '') => ({ pinAttempt, pinReset });

// The wait ends at exactly 24 hours, because only a shorter distance keeps the old state. With no
// try left, even 48 hours give nothing back.
it.each([
  ['a day after the warning', left(1, hoursAgo(24)), left(3)],
  ['an hour short of a day', left(1, hoursAgo(23)), left(1, hoursAgo(23))],
  ['when none is left', left(0, hoursAgo(48)), left(0, hoursAgo(48))],
  ['without a warning', left(2), left(2)],
])('opening the pad %s', (_when, before, after) => {
  expect(attemptsOnOpening(before, now)).toEqual(after);
});

// With no try left, a stored time decides: with it all three tries return and the time is cleared,
// without it the state stays. From one try the count returns to three, but the time is kept.
it.each([
  [left(0, time), left(3)],
  [left(0), left(0)],
  [left(1, time), left(3, time)],
  [left(2), left(2)],
])('a right PIN turns %j into %j', (before, after) => {
  expect(attemptsAfterRightPin(before)).toEqual(after);
});

// Only the step from two tries to one under 4024 stores the time. The step from one to none keeps
// the earlier time, and 4002 takes a try without storing any.
it.each([
  ['4024', left(3), left(2)],
  ['4024', left(2), left(1, time)],
  ['4024', left(1, hoursAgo(1)), left(0, hoursAgo(1))],
  ['4002', left(2), left(1)],
  ['4002', left(0), left(0)],
  ['5000', left(3), left(3)],
])('the refusal %s turns %j into %j', (code, before, after) => {
  expect(attemptsAfterRefusal(before, code, now)).toEqual(after);
});
