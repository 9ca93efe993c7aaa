import { unlessLeft } from '../asker';
import { type Attempt, attempts, canStillArrive } from './attempts';
import type { End, Options, SetRow, Way } from './row';
import { isSame } from './same';
import { lookFor, type Tools } from './tools';

/** In milliseconds: whoever has waited longer than this for an answer isn't kept waiting for a second one. */
const QUICK = 5000;

/** What is set: a second copy changes nothing, but an older one can win over what was said since. */
export function setting<Said, Found>(row: SetRow<Said, Found>, tools: Tools<Said, Found>): Way<Said, Found> {
  const { look, says = now => now === true, shows } = row;
  const { attemptsOn, isKept, leaveOpen, newAttempt, notSent, saidIn, settle, tellEnd, tellLate } = tools;

  const shownIn = (now: Found) => (shows ? JSON.stringify(shows(now)) : '');

  async function send(said: Said, { before: _, ...watch }: Options): Promise<End<Found>> {
    const older = await attemptsOn(row.subject(said));
    const attempt = newAttempt(said);
    if (!(await isKept(attempt))) return notSent('notStored');
    const begun = Date.now();
    let outcome = await row.send(said, attempt.mark, watch);
    if (outcome.is === 'done') return settle(attempt, outcome);
    let shown = '';
    const isOpen = outcome.is === 'unclear' && !watch.signal?.aborted;
    if (isOpen && Date.now() - begun < QUICK) {
      // The same goes once more, rather than have its user wait for the first. Who could look, but can't, has no line.
      const seen = await look?.(said).then(now => ({ now }), unlessLeft);
      if (seen) shown = shownIn(seen.now);
      const isThere = seen !== undefined && says(seen.now, said);
      if (!isThere && (seen || !look)) outcome = await row.send(said, attempt.mark, watch, seen?.now);
      // The first copy can still win over what is said next.
      if (outcome.is === 'done') return settle(attempt, { reply: outcome.reply, staysKnown: true });
      if (isThere) return settle(attempt, { staysKnown: true });
    }
    // A no proves nothing: the line can have brought it twice by itself. Where something else is on its way, one look isn't enough.
    const mayCome = outcome.is === 'unclear' || isOpen || older.length > 0;
    const seen =
      look &&
      (await lookFor(
        () => look(said),
        now => !mayCome || says(now, said),
      ));
    if (seen && says(seen.now, said)) return settle(attempt, { staysKnown: true });
    const isUnclear = outcome.is === 'unclear' || (look && !seen);
    // What its user has stopped isn't sent again by itself.
    if (isUnclear && !watch.signal?.aborted) return leaveOpen({ ...attempt, before: [shown] });
    // After a no the first copy can still arrive. Then its user hears of it.
    await (isOpen ? attempts.keep({ ...attempt, is: 'refused' }) : attempts.drop(attempt));
    return outcome.is === 'unclear' ? { is: 'unclear', isTold: true } : outcome;
  }

  /** Sends again what got no answer, or what an older copy has won over. */
  async function followUp(all: readonly Attempt[], isOvertaken: () => boolean): Promise<void> {
    const newest = all.at(-1);
    if (!newest) return;
    const said = saidIn(newest);
    const isOpen = newest.is === 'open';
    const seen = look && { now: await look(said) };
    // Whatever is said now is the last word.
    if (isOvertaken()) return;
    const isSo = seen !== undefined && says(seen.now, said);
    if (newest.is === 'refused' && !isSo) {
      if (!canStillArrive(newest)) await attempts.drop(newest);
      // What was said before counts again.
      return followUp(all.slice(0, -1), isOvertaken);
    }
    // Where nobody can look, an older copy may always have won.
    const hasOlderWon = all.some(
      older => !isSame(older.said, said) && (seen === undefined || says(seen.now, saidIn(older))),
    );
    let last = newest;
    if (!isSo && (isOpen || hasOlderWon)) {
      // Later on it may have been changed elsewhere.
      const isOver = !row.isFinal && !canStillArrive({ sentAt: Number(newest.mark) });
      const [before] = newest.before;
      const isSetElsewhere = isOpen && before && seen && shownIn(seen.now) !== before && !hasOlderWon;
      if (isSetElsewhere && !isOver) return;
      if (!isOver) {
        last = { ...newest, sentAt: Date.now() };
        await attempts.keep(last);
      }
      const outcome = isOver ? undefined : await row.send(said, newest.mark, {}, seen?.now);
      if (outcome?.is === 'unclear') return;
      // A quicker copy can be the very reason for a no.
      const isRefused = outcome?.is === 'refused' && !(look && says(await look(said), said));
      if (isRefused || (isOver && isOpen)) {
        await tellEnd(isRefused || look ? 'lost' : 'unsure', newest, said);
        return void (await attempts.drop(...(isOver ? all : [newest])));
      }
    }
    if (newest.is !== 'done') {
      await row.arrived?.(said, undefined);
      await tellLate(last);
      await attempts.keep({ ...last, is: 'done' });
    }
    await attempts.drop(...[...all.slice(0, -1), last].filter(attempt => !canStillArrive(attempt)));
  }

  return { send, followUp };
}
