/*
 * Checks menuGeometry in a window of 360 by 640: with thirty lines, 486 high at 36 a line, 13.5
 * lines are in sight.
 */
import { menuGeometry } from './SubMenuOverlay';

const window = { width: 360, height: 640 };

test.each([
  ['three entries share their room', 3, 4, 154.3, 4],
  ['twelve fill the most of it', 12, 13, 512, 13],
  ['one entry with five below it grows until all can be read', 1, 7, 252, 7],
  ['of more than fit, the next one is half in sight', 4, 30, 486, 13.5],
])('%s', (_, entries, lines, height, seen) => {
  const menu = menuGeometry(window, entries, lines);
  expect(menu.height).toBeCloseTo(height, 1);
  expect(menu.height / menu.line).toBeCloseTo(seen);
});
