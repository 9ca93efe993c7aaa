/**
 * The seed of a trial. Each run gets another one, except in CI: there a change must not fail because of an older fault.
 */
const SEED = Number(process.env.SEED ?? (process.env.CI ? 1 : Math.floor(Math.random() * 1e9)));

/** Part of the names of trials, so that a failed one tells how to repeat it. */
export const again = `SEED=${SEED}`;

/** The random numbers of a trial, from 0 to 1; the same seed gives the same ones. */
export function chances(seed = SEED): () => number {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}
