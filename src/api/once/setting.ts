import { unlessLeft } from '../asker';
import { type Attempt, attempts, isLate, LATEST } from './attempts';
import { type Desk, LOOKS, nothing, rest } from './desk';
import { lookAgain } from './later';
import type { End, Options, Row, Way } from './row';
import { isSame } from './same';

/** What is set: a second copy changes nothing, but an older one can win over what was said since. */
export function setting<Said, Found extends { id: string }>(
  row: Row<Said, Found>,
  desk: Desk<Said, Found>,
): Way<Said, Found> {
  const { look, says = () => true } = row;
  const { begin, isKept, notSent, openOn, saidIn, settle, tell, tellLate, unclear } = desk;

  /** Whether the service has it as it was said. */
  async function stands(said: Said, times = look ? LOOKS : []): Promise<boolean> {
    for (const time of times) {
      await rest(time);
      const found = await look?.(said, nothing).catch(unlessLeft);
      if (found?.some(each => says(each, said))) return true;
    }
    return false;
  }

  async function send(said: Said, { before: _, ...watch }: Options): Promise<End<Found>> {
    const older = await openOn(row.subject(said));
    const attempt = begin(said);
    if (!(await isKept(attempt))) return notSent();
    const outcome = await row.send(said, attempt.mark, watch);
    if (outcome.is === 'done') return settle(attempt, outcome.reply);
    // After an open attempt a no proves nothing.
    const mayStand = outcome.is === 'unclear' || older.length > 0;
    if (mayStand && (await stands(said))) {
      // This attempt's own copy could still win over what is said next.
      await attempts.keep({ ...attempt, isDone: true });
      lookAgain();
      await row.arrived?.(said, undefined);
      return { is: 'done', reply: undefined };
    }
    // What its user has stopped isn't sent again by itself.
    if (outcome.is === 'unclear' && !watch.signal?.aborted) return unclear(attempt);
    await attempts.drop(attempt);
    return outcome.is === 'unclear' ? { is: 'unclear', isTold: true } : outcome;
  }

  /** Sends again what got no answer, or what an older copy has won over. */
  async function keep(open: readonly Attempt[]) {
    const newest = open.at(-1);
    if (!newest) return;
    const said = saidIn(newest);
    const isIn = (found: readonly Found[] | undefined) => found?.some(each => says(each, said)) ?? false;
    const found = await look?.(said, newest);
    // Where nobody can look, an older copy may always have won.
    const hasWon = ({ said: older }: Attempt) =>
      !isSame(older, said) && (!found || found.some(each => says(each, older as Said)));
    let last = newest;
    if (!isIn(found) && (!newest.isDone || open.some(hasWon))) {
      // Later on it may have been changed elsewhere.
      const isOver = !row.isFinal && Date.now() - Number(newest.mark) > LATEST;
      if (!isOver) {
        last = { ...newest, sentAt: Date.now() };
        await attempts.keep(last);
      }
      const outcome = isOver ? undefined : await row.send(said, newest.mark, {}, found?.[0]);
      if (outcome?.is === 'unclear') return;
      // A quicker copy can be the very reason for a no.
      const isRefused = outcome?.is === 'refused' && !isIn(await look?.(said, newest));
      if (isRefused || (isOver && !newest.isDone)) {
        await attempts.drop(newest);
        return tell('lost', said);
      }
    }
    if (!newest.isDone) {
      await attempts.keep({ ...last, isDone: true });
      await row.arrived?.(said, undefined);
      tellLate(said);
    }
    await attempts.drop(...[...open.slice(0, -1), last].filter(isLate));
  }

  return { send, keep };
}
