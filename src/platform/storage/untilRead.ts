import { emitter } from '../emitter';

/** In milliseconds. */
const FIRST_PAUSE = 50;
const LONGEST_PAUSE = 2000;
const LONG = 10_000;

let isGivenUp = false;

/** For the user of a phone whose storage can't be read for a long time. */
export const unreadable = {
  /** Hears of a reading that has failed for long, again and again. */
  ...emitter(),
  isGivenUp: () => isGivenUp,
  /** Until the next start, what can't be read counts as missing: only the user may want that. */
  giveUp() {
    isGivenUp = true;
  },
};

/**
 * Reads again until it works: the database may be busy, and the key store closed while the phone is locked. Nobody may
 * take for missing what is only out of reach, and write something else in its place.
 */
export async function untilRead<Value>(read: () => Promise<Value>): Promise<Value | undefined> {
  const since = Date.now();
  for (let pause = FIRST_PAUSE; ; pause = Math.min(2 * pause, LONGEST_PAUSE)) {
    try {
      return await read();
    } catch {
      if (isGivenUp) return undefined;
      if (Date.now() - since > LONG) unreadable.send();
      await new Promise(resolve => setTimeout(resolve, pause));
    }
  }
}
