import { lineIsBack } from '../lineNews';
import { shared } from '../shared';
import { attempts, canStillArrive } from './attempts';

/** Looks at the attempts of a row on one subject, and does what is left to do. */
type Look = (subject: string) => Promise<void>;

const looks = new Map<string, Look>();
/** Loads the code of each row: after a start its page may not have been opened yet. */
let places: Readonly<Record<string, () => Promise<unknown>>> | undefined;

export const registerRow = (name: string, look: Look) => void looks.set(name, look);

/** Looks at all attempts. Those that can't be looked up now wait for the next time. */
async function lookAtAll() {
  const all = await attempts.all();
  const open = new Map(all.map(({ row, subject }) => [`${row} ${subject}`, { row, subject }]));
  // A slow service doesn't hold up the others, nor does one that fails.
  await Promise.allSettled(
    Array.from(open.values(), async ({ row, subject }) => {
      if (!looks.has(row)) await places?.[row]?.().catch(() => undefined);
      await looks.get(row)?.(subject);
      // Only an older version of the app had this row.
      if (places && !places[row] && !looks.has(row)) await attempts.drop(...all.filter(other => other.row === row));
    }),
  );
}

/** The pauses between looks in ms; after them, a look every ten minutes while there are attempts. */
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

/** Starts again with short pauses between looks. */
export function lookAgain(pause = PAUSES[0]) {
  step = 0;
  clearTimeout(timer);
  timer = setTimeout(lookNow, pause);
}

/** Before a sign-out: gives requests this many ms to end. */
export async function finishWithin(time: number): Promise<void> {
  const end = Date.now() + time;
  while (Date.now() < end) {
    await lookNow();
    if (!(await attempts.all()).some(attempt => attempt.is === 'open' && canStillArrive(attempt))) return;
    await new Promise(resolve => setTimeout(resolve, 300));
  }
}

lineIsBack.listen(() => lookAgain(0));

/** Looks at the attempts that were stored before this start, and knows from now on where the rows are. */
export function begin(rows: NonNullable<typeof places>): Promise<void> {
  places = rows;
  return lookNow();
}
