import { emitter } from '../emitter';

/** In milliseconds. */
const FIRST_PAUSE = 50;
const LONGEST_PAUSE = 2000;
const LONG = 10_000;

let isGivenUp = false;

/** For the user of a phone whose storage can't be read for a long time. */
export const unreadable = {
  /** Sent again and again while a reading fails for long. */
  ...emitter(),
  isGivenUp: () => isGivenUp,
  /** Treats unreadable entries as missing until the next start. Only the user may decide that. */
  giveUp() {
    isGivenUp = true;
  },
};

/**
 * Reads again until it works: the database may be busy, or the key store closed while the phone is locked. An entry
 * that can't be read now must not count as missing, since something else would be written in its place.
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
