/*
 * Tests the three parts of a long list that is drawn piecemeal: cutting it into stable chunks,
 * finding those that touch a stretch, and moving that stretch along with scrolling. Distances
 * count from the list's lower end.
 */
import { chunkMaker, Heights, nextStretch, partOf } from './chunks';

/**
 * Fixed but scattered keys, all different. Their last digits vary, and these decide where chunks
 * begin.
 */
const ids = Array.from({ length: 300 }, (_, place) => `m${((place + 7) * 48_271) % 99_991}`);

test('new and removed rows leave the others in their chunks', () => {
  const chunksOf = chunkMaker((id: string) => id);
  const before = chunksOf(ids.slice(50, 250));
  const after = chunksOf(ids.filter((_, place) => place !== 120));
  expect(after.flatMap(({ rows }) => rows)).toHaveLength(299);
  expect(Math.max(...after.map(({ rows }) => rows.length))).toBeLessThan(7);
  // At most seven old chunks may change, around both ends of the old part and the removed row.
  expect(before.filter(chunk => after.includes(chunk)).length).toBeGreaterThan(before.length - 8);
});

test('a stretch is drawn whole, and the room of the rest adds up', () => {
  const chunks = chunkMaker((id: string) => id)(ids);
  const heights = new Heights();
  for (const [place, { key }] of chunks.entries()) heights.note(key, 40 + (place % 7) * 30);
  // The last value lies beyond the whole list: nothing is drawn then, and all the height counts as
  // below.
  for (const low of [0, 500, 3333, 99_999]) {
    const { from, to, above, below } = partOf(chunks, heights, { low, high: low + 900 });
    const drawn = chunks.slice(from, to).reduce((sum, chunk) => sum + heights.of(chunk), 0);
    expect(above + drawn + below).toBe(heights.all(chunks));
    expect(below).toBeLessThanOrEqual(low);
    expect(below + drawn).toBeGreaterThanOrEqual(Math.min(low + 900, heights.all(chunks)));
  }
});

test('the drawn stretch goes ahead of what is seen in steps, stays small, and comes to rest', () => {
  let drawn = { low: -1, high: 900 };
  for (let low = 0; low < 20_000; low += 67) {
    const seen = { low, high: low + 800 };
    const next = nextStretch(drawn, seen);
    expect(next.high - drawn.high).toBeLessThanOrEqual(700);
    drawn = next;
    expect(drawn.low).toBeLessThanOrEqual(seen.low);
    expect(drawn.high).toBeGreaterThanOrEqual(seen.high);
    expect(drawn.high - drawn.low).toBeLessThan(5000);
  }
  const seen = { low: 50, high: 850 };
  let steps = 0;
  // `nextStretch` returns the same object once nothing is missing, which ends the loop. The limit
  // of 20 stops a stretch that would swing to and fro forever.
  for (let next = nextStretch(drawn, seen); next !== drawn; next = nextStretch(drawn, seen)) {
    drawn = next;
    steps += 1;
    expect(steps).toBeLessThan(20);
  }
});
