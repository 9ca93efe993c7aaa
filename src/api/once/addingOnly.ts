import { alert } from '@/platform/notices';
import { unlessLeft } from '../asker';
import { type Attempt, attempts, isLate } from './attempts';
import { type Desk, LOOKS, nothing, rest } from './desk';
import { lookAgain } from './later';
import type { End, Options, Row, Way } from './row';
import { isSame } from './same';

/** What there can be only one of: the first that comes counts, and every other one is refused. */
export function addingOnly<Said, Found extends { id: string }>(
  row: Row<Said, Found>,
  desk: Desk<Said, Found>,
): Way<Said, Found> {
  const { look, says = () => true } = row;
  const { begin, hush, isKept, notSent, openOn, saidIn, tell, tellLate, unclear } = desk;

  /** Only one can be there, the first that came. Once it is, this tells what it says, as far as anybody can know. */
  async function judge(tries: readonly Attempt[], said: Said, found?: Found): Promise<End<Found> | undefined> {
    const able = found ? tries.filter(({ before }) => !before.includes(found.id)) : [];
    if (!found || able.length === 0) return undefined;
    const alike = able.filter(attempt => says(found, saidIn(attempt)));
    const could = alike.length > 0 ? alike : able;
    const isIt = could.every(attempt => isSame(attempt.said, said));
    hush();
    if (isIt) await row.arrived?.(said, found);
    else alert('', row.differs?.(could.map(saidIn)));
    // Who presses again is told the same.
    for (const attempt of could) await attempts.keep({ ...attempt, isDone: true });
    const others = (await openOn(row.subject(said))).filter(({ mark }) => could.every(each => each.mark !== mark));
    await attempts.drop(...others);
    lookAgain();
    return isIt ? { is: 'done', reply: undefined, found } : { is: 'differs', isTold: true, found };
  }
  const only = async (said: Said) => (await look?.(said, nothing))?.at(-1);

  async function send(said: Said, { before: _, ...watch }: Options): Promise<End<Found>> {
    const open = await openOn(row.subject(said));
    const there = await only(said).then(found => ({ found }), unlessLeft);
    const last = open.findLast(({ isDone }) => !isDone);
    if (!there) return last ? unclear(last) : notSent();
    const before = await judge(open, said, there.found);
    if (before) return before;
    const attempt = begin(said, there.found ? [there.found.id] : []);
    if (!(await isKept(attempt))) return notSent();
    const outcome = await row.send(said, attempt.mark, watch);
    if (outcome.is === 'done') {
      await row.arrived?.(said, undefined);
      // Whatever else comes now is refused.
      await attempts.drop(...open, attempt);
      return outcome;
    }
    // What was refused isn't what stands. By itself it is: then a copy of it was.
    const isOut = outcome.is === 'refused' && open.length > 0;
    for (const time of outcome.is === 'refused' ? [0] : LOOKS) {
      await rest(time);
      const found = await only(said).catch(unlessLeft);
      const end = await judge(isOut ? open : [...open, attempt], said, found);
      if (end) return end;
    }
    if (outcome.is === 'unclear') return unclear(attempt);
    await attempts.drop(attempt);
    return outcome;
  }

  async function keep(open: readonly Attempt[]) {
    const tries = open.filter(({ isDone }) => !isDone);
    const last = tries.at(-1);
    if (last) {
      const said = saidIn(last);
      const end = await judge(tries, said, await only(said));
      if (end?.is === 'done') tellLate(said, end.found);
      if (end) return;
      if (tries.every(isLate)) {
        tell('lost', said);
        await row.lost?.(said);
      }
    }
    await attempts.drop(...open.filter(isLate));
  }

  return { send, keep };
}
