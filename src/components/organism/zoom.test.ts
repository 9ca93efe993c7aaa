import { HOME, settled, turnedTo, zoomed } from './zoom';

const box = { width: 400, height: 800 };

test('the point under the fingers stays there while they zoom, and follows them', () => {
  const finger = { x: 100, y: -50 };
  const near = zoomed(HOME, 2, finger);
  expect(near).toEqual({ scale: 2, x: -100, y: 50 });
  expect(zoomed(near, 1, finger)).toEqual(HOME);
  expect(zoomed(HOME, 2, finger, { x: 110, y: -50 })).toEqual({ scale: 2, x: -90, y: 50 });
});

test('a zoomed photo ends at the screen’s edges, and a low one stays in the middle', () => {
  const wide = { width: 400, height: 200 };
  expect(settled({ scale: 2, x: 900, y: 90 }, wide, box, 5)).toEqual({ scale: 2, x: 200, y: 0 });
  expect(settled({ scale: 9, x: 0, y: -900 }, wide, box, 5)).toEqual({ scale: 5, x: 0, y: -100 });
  expect(settled({ scale: 0.5, x: 30, y: 30 }, wide, box, 5)).toEqual(HOME);
});

test.each([
  ['a short flick', 1, 1.1, -900, 2],
  ['a slow drag past the half', 1, 1.6, 0, 2],
  ['a slow drag that stops before', 1, 1.4, 0, 1],
  ['a drag that is flicked back', 1, 1.6, 900, 0],
  ['beyond the last one', 2, 2.2, -900, 2],
])('%s turns to the right photo', (_, from, at, speed, next) => {
  expect(turnedTo(from, at, speed, 3)).toBe(next);
});
