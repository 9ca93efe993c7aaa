import { forAsker, unlessLeft } from '../asker';

/** In milliseconds, one after the other. What takes no longer than this to arrive is waited for. */
const PAUSES = [0, 1500, 3000];

/** Looks a few times whether something is there: what was just sent may still be on its way. */
export async function waitFor<Found>(look: () => Promise<Found | undefined>): Promise<Found | undefined> {
  for (const time of PAUSES) {
    await forAsker(new Promise(resolve => setTimeout(resolve, time)));
    const found = await look();
    if (found) return found;
  }
  return undefined;
}

/** The same for who has to know how it stands, also where that isn't it: nothing when no look got an answer. */
export async function lookFor<Now>(look: () => Promise<Now>, isIt: (now: Now) => boolean) {
  let last: { now: Now } | undefined;
  const found = await waitFor(async () => {
    last = (await look().then(now => ({ now }), unlessLeft)) ?? last;
    return last && isIt(last.now) ? last : undefined;
  });
  return found ?? last;
}
