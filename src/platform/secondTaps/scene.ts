let scene = 0;

/** What lies under the finger has changed: another page, another dialog, or the next step of the same page. */
export const sceneChanged = () => {
  scene += 1;
};

/** How close a second tap follows, in milliseconds and in points, that was still meant for what the first one hit. */
const NEAR = { time: 400, way: 30 };

type Tap = { at: number; x: number; y: number };

/**
 * Tells of each tap whether it is the second half of a double one whose first half has already brought up something
 * else: it would press what the user hasn't even seen.
 */
export function newTapJudge() {
  let last: (Tap & { scene: number }) | undefined;
  return ({ at, x, y }: Tap): boolean => {
    const isClose = last && at - last.at < NEAR.time && Math.hypot(x - last.x, y - last.y) < NEAR.way;
    const isMisled = Boolean(isClose && last?.scene !== scene);
    // Whoever goes on tapping is still tapping at what was there first.
    last = { at, x, y, scene: isMisled && last ? last.scene : scene };
    return isMisled;
  };
}
