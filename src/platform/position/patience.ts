/**
 * Races a search against a timer, which is cleared either way; a search that loses isn't stopped,
 * but its result is ignored.
 */
export type Position = { latitude: number; longitude: number };

/** In milliseconds: the longest search for the position. */
const LIMIT = 15_000;

export function withinLimit<Found>(search: Promise<Found>): Promise<Found> {
  let timer: ReturnType<typeof setTimeout>;
  const over = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('The position was not found in time')), LIMIT);
  });
  return Promise.race([search, over]).finally(() => clearTimeout(timer));
}
