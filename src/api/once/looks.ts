import { forAsker, unlessLeft } from '../asker';

/** The pauses before each look in ms: so long the user waits for a thing to arrive. */
const PAUSES = [0, 1500, 3000];

/** Looks up to three times, until `isIt`. Returns the last answer; `undefined` when there was none. */
export async function lookFor<Now>(look: () => Promise<Now>, isIt: (now: Now) => boolean) {
  let last: { now: Now } | undefined;
  for (const time of PAUSES) {
    await forAsker(new Promise(resolve => setTimeout(resolve, time)));
    last = (await look().then(now => ({ now }), unlessLeft)) ?? last;
    if (last && isIt(last.now)) break;
  }
  return last;
}
