import { forAsker, unlessLeft } from '../asker';

/** In milliseconds, one after the other. What takes no longer than this to arrive is waited for. */
const PAUSES = [0, 1500, 3000];

/** Looks a few times, until it finds what was just sent. Answers what the last look has found; nothing when none got through. */
export async function lookFor<Now>(look: () => Promise<Now>, isIt: (now: Now) => boolean) {
  let last: { now: Now } | undefined;
  for (const time of PAUSES) {
    await forAsker(new Promise(resolve => setTimeout(resolve, time)));
    last = (await look().then(now => ({ now }), unlessLeft)) ?? last;
    if (last && isIt(last.now)) break;
  }
  return last;
}
