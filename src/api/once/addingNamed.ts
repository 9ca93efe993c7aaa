import { unlessLeft } from '../asker';
import { type Attempt, attempts, canStillArrive } from './attempts';
import type { End, NamedRow, Options, Thing, Way } from './row';
import { aborted, lookFor, type Tools } from './tools';

/**
 * What nothing else on its subject looks like. So whatever is there beside it is a copy, also one that the line has made by
 * itself, and goes: as long as another one can come.
 */
export function addingNamed<Said, Found>(row: NamedRow<Said, Found>, tools: Tools<Said, Found>): Way<Said, Found> {
  const { attemptsOn, isKept, leaveOpen, newAttempt, notSent, saidIn, settle, stop, tellEnd, tellLate } = tools;

  async function takeBack(copies: readonly Thing<Found>[]) {
    for (const copy of copies) {
      if ((await row.takeBack(copy)).is === 'unclear') throw new Error('It may still be there');
    }
  }
  /** What was once given up can still go late, so it isn't the one. */
  async function theOne(attempt: Attempt) {
    const there = await row.look(saidIn(attempt), attempt);
    const one = there.find(({ id }) => !attempt.before.includes(id));
    await takeBack(there.filter(thing => thing !== one));
    return one;
  }

  async function send(said: Said, { before: _, ...watch }: Options): Promise<End<Found>> {
    const [former] = await attemptsOn(row.subject(said));
    const attempt: Attempt = { ...(former ?? newAttempt(said)), sentAt: Date.now(), is: 'open' };
    const come = former && (await theOne(former).catch(unlessLeft));
    if (come) return settle(attempt, { found: come, staysKnown: true });
    if (!(await isKept(attempt))) return notSent('notStored');
    const outcome = await row.send(said, attempt.mark, watch);
    const looking = lookFor(
      () => theOne(attempt),
      found => outcome.is !== 'unclear' || found !== undefined,
    );
    const seen = await Promise.race([looking, aborted(watch.signal)]);
    if (watch.signal?.aborted) return stop([attempt]);
    const reply = outcome.is === 'done' ? outcome.reply : undefined;
    if (seen?.now || outcome.is === 'done') return settle(attempt, { reply, found: seen?.now, staysKnown: true });
    if (outcome.is === 'unclear' || !seen) return leaveOpen(attempt);
    // The one before may still arrive.
    if (!former) await attempts.drop(attempt);
    return outcome;
  }

  async function followUp([attempt]: readonly Attempt[], isOvertaken: () => boolean) {
    if (!attempt) return;
    const said = saidIn(attempt);
    const isOpen = attempt.is === 'open';
    if (attempt.is === 'unwanted') {
      const there = await row.look(said, attempt);
      await attempts.keep({ ...attempt, before: there.map(({ id }) => id) });
      await takeBack(there);
    } else {
      const found = await theOne(attempt);
      // Who has pressed again meanwhile goes on from here.
      if (isOvertaken()) return;
      if (isOpen && found) {
        await row.arrived?.(said, found);
        await tellLate(attempt, found);
        await attempts.keep({ ...attempt, is: 'done' });
        return;
      }
      if (isOpen && !canStillArrive(attempt)) {
        await tellEnd('lost', attempt, said);
        await row.lost?.(said);
      }
    }
    if (!canStillArrive(attempt)) await attempts.drop(attempt);
  }

  return { send, followUp };
}
