/*
 * Checks the order of the queue by itself, with symbols in place of components.
 */
import { takingTurns } from './turns';

test('the oldest comes first, or the newest, and when it leaves the next one follows', () => {
  const [a, b] = [Symbol('a'), Symbol('b')];
  const oldest = takingTurns();
  const leaveOldest = oldest.join(a);
  oldest.join(b);
  expect(oldest.first()).toBe(a);
  leaveOldest();
  expect(oldest.first()).toBe(b);

  const newest = takingTurns({ newestFirst: true });
  newest.join(a);
  // The newest joins in front, giving b, a; its leaving puts a first again.
  const leaveNewest = newest.join(b);
  expect(newest.first()).toBe(b);
  leaveNewest();
  expect(newest.first()).toBe(a);
});
