/*
 * Checks the crop frame's arithmetic: the place where the finger comes down becomes a grip, which
 * goes straight into the drag.
 */
import { dragged, gripAt, shaped } from './cropBox';

const room = { width: 300, height: 400 };
/**
 * Ends at 250 across and 300 down, so it can move at most 50 to the right and 100 down.
 */
const box = { x: 50, y: 100, width: 200, height: 200 };
test.each([
  ['inside follows the finger', [150, 200], [20, -30], { x: 70, y: 70, width: 200, height: 200 }],
  ['inside stays on the photo', [150, 200], [999, 999], { x: 100, y: 200, width: 200, height: 200 }],
  ['at a corner moves two sides', [52, 103], [-30, 50], { x: 20, y: 150, width: 230, height: 150 }],
  ['at an edge moves that one', [249, 200], [20, 80], { x: 50, y: 100, width: 220, height: 200 }],
  ['past its other side keeps a little', [249, 200], [-999, 0], { x: 50, y: 100, width: 48, height: 200 }],
] as const)('a frame that is dragged %s', (_, [x, y], [right, down], after) => {
  expect(dragged(box, gripAt({ x, y }, box), { x: right, y: down }, room)).toEqual(after);
});

test('a shape gets as much of the photo as it can', () => {
  expect(shaped(1, room)).toEqual({ x: 0, y: 50, width: 300, height: 300 });
  // The height is the limit: 400 × 3/8 is 150 wide, and half of the 150 left over gives x = 75.
  expect(shaped(3 / 8, room)).toEqual({ x: 75, y: 0, width: 150, height: 400 });
});
