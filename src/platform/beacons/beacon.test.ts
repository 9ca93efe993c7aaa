/*
 * Checks readFrame against a frame of 23 bytes built by hand, and against bytes that it must
 * refuse.
 */
import { readFrame } from './beacon';

const id = [0x38, 0x6d, 0x25, 0x69, 0x88, 0x92, 0x43, 0xd8, 0xb2, 0x29, 0x25, 0x2f, 0x35, 0x63, 0x73, 0x68];
/** A beacon's frame, heard with -59 dBm at one metre. */
const frame = [2, 21, ...id, 1, 2, 0, 7, 256 - 59];

// The bytes 1 and 2 make 1 * 256 + 2 = 258. Heard at -79, which is 20 below the loudness at one
// metre, the distance is 10 ** (20 / 20) = 10; at -49 it is 10 ** -0.5, rounded to 0.32.
it('reads a beacon’s id, its numbers and how far it is', () => {
  const beacon = { uuid: '386d2569-8892-43d8-b229-252f35637368', major: 258, minor: 7 };
  expect(readFrame(frame, -59)).toEqual({ ...beacon, rssi: -59, distance: 1, proximity: 'near' });
  expect(readFrame(frame, -79)).toMatchObject({ distance: 10, proximity: 'far' });
  expect(readFrame(frame, -49)).toMatchObject({ distance: 0.32, proximity: 'immediate' });
});

// An empty frame, one that ends before the loudness at index 22, and one with a wrong first byte.
it.each([[[]], [frame.slice(0, 20)], [[16, ...frame.slice(1)]]])('takes nothing else for a beacon: %j', bytes => {
  expect(readFrame(bytes, -59)).toBeUndefined();
});
