import { emitter } from '@/platform/emitter';

/** Several rows in a row, which are drawn and measured together. */
export type Chunk<Row> = { key: string; rows: readonly Row[] };

/** The most rows in a chunk: more would take longer than a frame to draw. */
const LONGEST = 6;

/**
 * Cuts a list into chunks. The rows' keys alone decide where a chunk begins, so new rows before or behind don't change
 * the others' chunks. A chunk with the same rows stays the same object.
 */
export function chunkMaker<Row>(keyOf: (row: Row) => string) {
  let known = new Map<string, Chunk<Row>>();
  return (rows: readonly Row[]): Chunk<Row>[] => {
    const made = new Map<string, Chunk<Row>>();
    let from = 0;
    for (let to = 1; to <= rows.length; to += 1) {
      const next = rows[to];
      if (next !== undefined && to - from < LONGEST && keyOf(next).charCodeAt(keyOf(next).length - 1) % 3) continue;
      const first = rows[from];
      if (first === undefined) break;
      const key = keyOf(first);
      const before = known.get(key);
      const isSame = before?.rows.length === to - from && before.rows.every((row, place) => row === rows[from + place]);
      made.set(key, isSame ? before : { key, rows: rows.slice(from, to) });
      from = to;
    }
    known = made;
    return [...made.values()];
  };
}

/** The heights of chunks. Those that weren't drawn yet are estimated. */
export class Heights {
  readonly #known = new Map<string, number>();

  of = ({ key, rows }: Chunk<unknown>): number => this.#known.get(key) ?? rows.length * 60;

  readonly changed = emitter();

  note(key: string, height: number) {
    if (this.#known.get(key) === height) return;
    this.#known.set(key, height);
    this.changed.send();
  }

  all = (chunks: readonly Chunk<unknown>[]) => chunks.reduce((sum, chunk) => sum + this.of(chunk), 0);

  /** The distance from the lower edge of a chunk to that of the last one; `undefined` if the chunk isn't there. */
  below(chunks: readonly Chunk<unknown>[], key: string): number | undefined {
    let sum = 0;
    for (let place = chunks.length - 1; place >= 0; place -= 1) {
      const chunk = chunks[place];
      if (!chunk || chunk.key === key) return chunk && sum;
      sum += this.of(chunk);
    }
    return undefined;
  }
}

/** A part of a list, by the distances of its two edges from the list's end. */
type Stretch = { low: number; high: number };

/** The chunks that are drawn, from one index to another, and the height of those above and below. */
export type Part = { from: number; to: number; above: number; below: number };

/** Finds the chunks that touch a stretch of the list. */
export function partOf(chunks: readonly Chunk<unknown>[], heights: Heights, { low, high }: Stretch): Part {
  const part = { from: 0, to: 0, above: 0, below: 0 };
  let edge = 0;
  for (let place = chunks.length - 1; place >= 0; place -= 1) {
    const chunk = chunks[place];
    if (!chunk) continue;
    const height = heights.of(chunk);
    if (edge + height <= low) part.below += height;
    else if (edge >= high) part.above += height;
    else {
      part.from = place;
      part.to = Math.max(part.to, place + 1);
    }
    edge += height;
  }
  return part;
}

/** In points: rows are drawn this far beyond the screen, and dropped at twice the distance. */
const AHEAD = 800;

/** In points: how much is drawn at a time. Many rows cost little more than a few. */
const STEP = 700;

/** In points: how much is drawn around missing rows on the screen. It is little, since the user waits for it. */
const AROUND = 200;

/**
 * The stretch to draw next, when `seen` is on the screen and `drawn` is there. The same as `drawn` if nothing is
 * missing.
 */
export function nextStretch(drawn: Stretch, seen: Stretch): Stretch {
  if (seen.low < drawn.low || seen.high > drawn.high) return { low: seen.low - AROUND, high: seen.high + AROUND };
  const step = (room: number) => (room < AHEAD ? STEP : room > 2 * AHEAD ? -STEP : 0);
  const up = step(drawn.high - seen.high);
  // Below the end there is nothing to draw.
  const down = drawn.low < 0 && seen.low < AHEAD ? 0 : step(seen.low - drawn.low);
  // Rows that are too far away are dropped only together with the drawing of new ones, since each change is a drawing.
  return up > 0 || down > 0 ? { low: drawn.low - down, high: drawn.high + up } : drawn;
}
