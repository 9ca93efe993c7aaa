/**
 * Each run of a trial tries something new, except where others' changes are judged: there it must not fail for what was
 * wrong before.
 */
const SEED = Number(process.env.SEED ?? (process.env.CI ? 1 : Math.floor(Math.random() * 1e9)));

/** Stands in the names of trials: one that fails tells how to run the same again. */
export const again = `SEED=${SEED}`;

/** What happens by chance in a trial: numbers from 0 to 1 that follow from a seed. */
export function chances(seed = SEED): () => number {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}
