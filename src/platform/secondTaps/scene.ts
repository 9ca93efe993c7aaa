let scene = 0;

/**
 * Call this when something else lies under the finger now: another page or dialog, the next step of a page, or moved
 * rows.
 */
export const sceneChanged = () => {
  scene += 1;
};

/** The greatest distance between the two halves of a double tap, in milliseconds and in points. */
const NEAR = { time: 400, way: 30 };

/** The time that users need to see a change, in milliseconds. */
const SIGHT = 250;

type Spot = { x: number; y: number };
type Tap = Spot & { at: number };

const isNear = (one: Spot, other: Spot) => Math.hypot(one.x - other.x, one.y - other.y) < NEAR.way;

/** The latest tap, and the first one of all that hit the same spot without a tap elsewhere in between. */
let latest: (Tap & { first: Tap }) | undefined;

/**
 * Makes a function that judges each tap: true for the second half of a double tap whose first half has changed the
 * screen. It would press something that the user hasn't even seen.
 */
export function newTapJudge() {
  let last: (Tap & { scene: number }) | undefined;
  return (tap: Tap): boolean => {
    latest = { ...tap, first: latest && isNear(tap, latest) ? latest.first : tap };
    const isClose = last && tap.at - last.at < NEAR.time && isNear(tap, last);
    const isMisled = Boolean(isClose && last?.scene !== scene);
    // Further quick taps still belong to the first one.
    last = { ...tap, scene: isMisled && last ? last.scene : scene };
    return isMisled;
  };
}

/**
 * Remembers the press that starts a task. `over` is called when the task has ended. From then on `isRepeated` tells whether
 * the user has pressed the same spot again before they could see what the task has changed.
 */
export function newPress() {
  const tap = latest;
  let until = Date.now() + NEAR.time;
  return {
    over() {
      until = Math.max(until, Date.now() + SIGHT);
    },
    isRepeated(): boolean {
      const isAgain = tap !== latest && tap?.first === latest?.first && Date.now() < until;
      if (isAgain) until = Date.now() + NEAR.time;
      return isAgain;
    },
  };
}
