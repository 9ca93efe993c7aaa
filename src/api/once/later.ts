import { unlessLeft } from '../asker';
import { lineIsBack } from '../lineNews';
import { shared } from '../shared';
import { attempts } from './attempts';

/** Looks at the open attempts of a row on one subject, and does what is left to do. */
type Look = (subject: string) => Promise<void>;

const looks = new Map<string, Look>();
/** Where the code of each row is: an app that starts has attempts whose pages nobody has opened yet. */
let places: Readonly<Record<string, () => Promise<unknown>>> | undefined;

export const registerRow = (name: string, look: Look) => void looks.set(name, look);

/** Looks at everything that may still arrive. What can't be read now is looked at next time. */
async function lookAtAll() {
  const all = await attempts.all();
  const open = new Map(all.map(({ row, subject }) => [`${row} ${subject}`, { row, subject }]));
  // A service that is slow to answer holds up none of the others.
  await Promise.all(
    Array.from(open.values(), async ({ row, subject }) => {
      if (!looks.has(row)) await places?.[row]?.().catch(() => undefined);
      await looks.get(row)?.(subject).catch(unlessLeft);
      // An older version of the app had this row.
      if (places && !places[row] && !looks.has(row)) await attempts.drop(...all.filter(other => other.row === row));
    }),
  );
}

/** In milliseconds, one after the other; then a look every ten minutes, as long as there is anything open. */
const PAUSES = [3000, 5000, 10_000, 20_000, 30_000, 60_000, 60_000];

let step = 0;
let timer: ReturnType<typeof setTimeout> | undefined;
export const lookNow = shared(async (): Promise<void> => {
  await lookAtAll().catch(() => undefined);
  if ((await attempts.all().catch(() => [])).length === 0) return;
  clearTimeout(timer);
  timer = setTimeout(lookNow, PAUSES[step] ?? 600_000);
  step += 1;
});

/** Something new may still arrive: the looks begin anew, closely. */
export function lookAgain(pause = PAUSES[0]) {
  step = 0;
  clearTimeout(timer);
  timer = setTimeout(lookNow, pause);
}

/** For who is about to leave: tries as often as the time allows to bring everything to its service. */
export async function finishWithin(time: number): Promise<void> {
  const end = Date.now() + time;
  while (Date.now() < end) {
    await lookNow();
    if ((await attempts.all()).every(({ is }) => is !== 'open')) return;
    await new Promise(resolve => setTimeout(resolve, 300));
  }
}

lineIsBack.listen(() => lookAgain(0));

/** What the last start left open is looked at, and from now on whatever is. */
export function begin(rows: NonNullable<typeof places>): Promise<void> {
  places = rows;
  return lookNow();
}
