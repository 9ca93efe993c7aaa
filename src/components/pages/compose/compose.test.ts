/*
 * Checks how photos are chosen for a post, how a video's length is written, and how the crop frame
 * reacts to a finger or a fixed shape.
 */
import type { GalleryItem } from '@/platform/photoLibrary';
import { dragged, gripAt, shaped } from './editor/cropBox';
import { durationText, toggled } from './selection';

const photo = (uri: string): GalleryItem => ({
  node: { type: 'image/jpeg', image: { uri, filename: uri, width: 4, height: 3, playableDuration: 0 } },
});

// Each letter stands for one photo. Four are the limit, so a fifth gives `undefined`, while
// touching a chosen one at the limit still removes it.
test.each([
  ['', 'a', 'a'],
  ['abc', 'b', 'ac'],
  ['abc', 'd', 'abcd'],
  ['abcd', 'd', 'abc'],
  ['abcd', 'e', undefined],
])('of the photos "%s" and "%s" are chosen: %s', (chosen, touched, next) => {
  const result = toggled([...chosen].map(photo), photo(touched));
  expect(result?.map(({ node }) => node.image.uri).join('')).toBe(next);
});

test.each([
  [8, '0:8'],
  [65, '1:5'],
  [3725, '1:2:5'],
])('%d seconds read %s', (seconds, text) => {
  expect(durationText(seconds)).toBe(text);
});

const room = { width: 300, height: 400 };
const box = { x: 50, y: 100, width: 200, height: 200 };
// The frame spans 50 to 250 across and 100 to 300 down. Pulling its top left corner by -30 and 50
// moves those sides to 20 and 150, and the opposite ones stay: 230 by 150.
test.each([
  ['inside follows the finger', [150, 200], [20, -30], { x: 70, y: 70, width: 200, height: 200 }],
  ['inside stays on the photo', [150, 200], [999, 999], { x: 100, y: 200, width: 200, height: 200 }],
  ['at a corner moves two sides', [52, 103], [-30, 50], { x: 20, y: 150, width: 230, height: 150 }],
  ['at an edge moves that one', [249, 200], [20, 80], { x: 50, y: 100, width: 220, height: 200 }],
  ['past its other side keeps a little', [249, 200], [-999, 0], { x: 50, y: 100, width: 48, height: 200 }],
] as const)('a frame that is dragged %s', (_, [x, y], [right, down], after) => {
  expect(dragged(box, gripAt({ x, y }, box), { x: right, y: down }, room)).toEqual(after);
});

// At 3 to 8 the full height of 400 allows a width of 150, and (300 - 150) / 2 = 75 centres it.
test('a shape gets as much of the photo as it can', () => {
  expect(shaped(1, room)).toEqual({ x: 0, y: 50, width: 300, height: 300 });
  expect(shaped(3 / 8, room)).toEqual({ x: 75, y: 0, width: 150, height: 400 });
});
