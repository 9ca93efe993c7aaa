import { forAsker, unlessLeft } from '../asker';

/** The pauses before each look in ms: so long the user waits for a thing to arrive. */
const PAUSES = [0, 1500, 3000];
/** In ms: a look that ends later than this is the last one. On a silent line, each takes 20 seconds. */
const LONGEST = 10_000;

/** Looks up to three times, until `isIt`. Returns the last answer; `undefined` when there was none. */
export async function lookFor<Now>(look: () => Promise<Now>, isIt: (now: Now) => boolean) {
  const began = Date.now();
  let last: { now: Now } | undefined;
  for (const time of PAUSES) {
    await forAsker(new Promise(resolve => setTimeout(resolve, time)));
    last = (await look().then(now => ({ now }), unlessLeft)) ?? last;
    if ((last && isIt(last.now)) || Date.now() - began > LONGEST) break;
  }
  return last;
}
