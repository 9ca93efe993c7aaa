import { alert, pageSeen } from '@/platform/notices';
import { unlessLeft } from '../asker';
import { type Attempt, attempts, canStillArrive } from './attempts';
import { lookAgain } from './later';
import type { End, OnlyRow, Options, Thing, Way } from './row';
import { isSame } from './same';
import { anything, lookFor, type Tools } from './tools';

/** What there can be only one of: the first that comes counts, and every other one is refused. */
export function addingOnly<Said, Found>(row: OnlyRow<Said, Found>, tools: Tools<Said, Found>): Way<Said, Found> {
  const { look, says = () => true } = row;
  const {
    attemptsOn,
    hush,
    isKept,
    leaveOpen,
    leaveToPage,
    newAttempt,
    notSent,
    saidIn,
    tellEnd,
    tellLate,
    unheard,
    untilRead,
  } = tools;

  const theOne = async (said: Said) => (await look?.(said, anything))?.at(-1);

  /** Those that can have made what stands. */
  const makersOf = (found: Thing<Found> | undefined, tries: readonly Attempt[]) =>
    found ? tries.filter(({ before }) => !before.includes(found.id)) : [];

  /** Ends the matter where one stands that these attempts can have made: as done, if it surely is what was said last. */
  async function endWith(
    tries: readonly Attempt[],
    said: Said,
    found?: Thing<Found>,
    isLate = false,
  ): Promise<End<Found> | undefined> {
    const sent = makersOf(found, tries);
    const [first] = sent;
    if (!found || !first) return undefined;
    const alike = sent.filter(attempt => says(found, saidIn(attempt)));
    const could = alike.length > 0 ? alike : sent;
    const [one = first] = could;
    const isIt = could.every(attempt => isSame(attempt.said, said));
    hush();
    if (isIt) await row.arrived?.(said, found);
    if (!isIt) await untilRead(one, row.differs(could.map(saidIn)), text => alert('', text));
    else await (isLate ? tellLate(one, found) : tellEnd('arrived', one, said, pageSeen));
    // First of all, so that an app that is closed in between takes none of them for what stands.
    const others = (await attemptsOn(row.subject(said))).filter(({ mark }) => could.every(each => each.mark !== mark));
    await attempts.drop(...others);
    // Who presses again is told the same.
    for (const attempt of could) await attempts.keep({ ...attempt, is: 'done' });
    lookAgain();
    return isIt ? { is: 'done', reply: undefined, found } : { is: 'differs', isTold: true, found };
  }

  async function send(said: Said, { before: _, ...watch }: Options): Promise<End<Found>> {
    const older = await attemptsOn(row.subject(said));
    const there = await theOne(said).then(found => ({ found }), unlessLeft);
    const last = older.findLast(({ is }) => is === 'open');
    if (!there) return last ? leaveOpen(last) : notSent('noLine');
    const known = await endWith(older, said, there.found);
    if (known) return known;
    const attempt = newAttempt(said, there.found ? [there.found.id] : []);
    if (!(await isKept(attempt))) return notSent('notStored');
    const outcome = await row.send(said, attempt.mark, watch);
    if (outcome.is === 'done') {
      await row.arrived?.(said, undefined);
      // Whatever else comes now is refused.
      await attempts.drop(...older);
      await leaveToPage(attempt);
      return outcome;
    }
    const isRefused = outcome.is === 'refused';
    const tries = [...older, attempt];
    const seen = await lookFor(
      () => theOne(said),
      found => isRefused || makersOf(found, tries).length > 0,
    );
    const end = await endWith(tries, said, seen?.now);
    if (end) return end;
    if (outcome.is === 'unclear' || !seen) return leaveOpen(attempt);
    await attempts.drop(attempt);
    return outcome;
  }

  async function followUp(all: readonly Attempt[]) {
    const open = all.filter(({ is }) => is === 'open');
    const last = open.at(-1);
    if (last) {
      const said = saidIn(last);
      if (await endWith(open, said, await theOne(said), true)) return;
      if (!open.some(canStillArrive)) await tellEnd('lost', last, said);
    }
    const isUnheard = await unheard();
    await attempts.drop(...all.filter(attempt => !canStillArrive(attempt) && !isUnheard(attempt)));
  }

  return { send, followUp };
}
