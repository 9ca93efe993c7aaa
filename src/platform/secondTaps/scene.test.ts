/*
 * Checks both guards against double taps with made-up times. The judge gets its times with each
 * tap, while a press also reads the clock, so those tests set both. The scene counter and the
 * latest tap live in the module and carry over between tests.
 */
import { newPress, newTapJudge, sceneChanged } from './scene';

const spot = { x: 100, y: 100 };

// The third tap comes `later` milliseconds after the second: 200 is under the limit of 400, and
// 500 is not.
test.each([
  ['the second half of a double tap', 200, spot, true],
  ['a tap elsewhere', 200, { x: 100, y: 150 }, false],
  ['a tap after a look', 500, spot, false],
])('%s on what the first one has brought up', (_what, later, where, isMisled) => {
  const judge = newTapJudge();
  expect(judge({ ...spot, at: 0 })).toBe(false);
  expect(judge({ ...spot, at: 100 })).toBe(false);
  sceneChanged();
  expect(judge({ ...where, at: 100 + later })).toBe(isMisled);
  // A user who goes on tapping hasn't looked yet.
  expect(judge({ ...where, at: 200 + later })).toBe(isMisled);
});

describe('a press on a button whose answer has just come', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  // Each quick repeat extends the wait to 400 past itself: taps at 300, 600 and 900 move the end
  // to 700, 1000 and 1300, so 1400 counts as new. An answer at 2000 holds until 2250.
  test.each([
    ['a quick double tap', 50, [300], spot, [true]],
    ['a tap that was on its way when the answer came', 2000, [2200], spot, [true]],
    ['a tap after a look', 2000, [2300], spot, [false]],
    ['somebody who goes on tapping', 50, [300, 600, 900, 1400], spot, [true, true, true, false]],
    ['a tap on another button', 50, [300], { x: 100, y: 150 }, [false]],
  ])('%s', (_what, answered, taps, where, repeated) => {
    const judge = newTapJudge();
    const goTo = (time: number) => jest.setSystemTime(time);
    goTo(0);
    judge({ ...spot, at: 0 });
    const press = newPress();
    goTo(answered);
    press.over();
    // The end of the task is no tap.
    expect(press.isRepeated()).toBe(false);
    const told = taps.map(at => {
      goTo(at);
      judge({ ...where, at });
      return press.isRepeated();
    });
    expect(told).toEqual(repeated);
  });

  // Position and time would both fit here, but the tap elsewhere starts a new chain with another
  // `first`.
  test('a tap that comes back from another button', () => {
    const judge = newTapJudge();
    judge({ ...spot, at: 0 });
    const press = newPress();
    judge({ x: 100, y: 300, at: 100 });
    judge({ ...spot, at: 200 });
    expect(press.isRepeated()).toBe(false);
  });
});
