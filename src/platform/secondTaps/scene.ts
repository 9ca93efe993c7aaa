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

type Tap = { at: number; x: number; y: number };

/**
 * Makes a function that judges each tap: true for the second half of a double tap whose first half has changed the
 * screen. It would press something that the user hasn't even seen.
 */
export function newTapJudge() {
  let last: (Tap & { scene: number }) | undefined;
  return ({ at, x, y }: Tap): boolean => {
    const isClose = last && at - last.at < NEAR.time && Math.hypot(x - last.x, y - last.y) < NEAR.way;
    const isMisled = Boolean(isClose && last?.scene !== scene);
    // Further quick taps still belong to the first one.
    last = { at, x, y, scene: isMisled && last ? last.scene : scene };
    return isMisled;
  };
}
