import { unlessLeft } from '../asker';
import { type Attempt, attempts, isLate } from './attempts';
import { type Desk, LOOKS, nothing, rest } from './desk';
import type { End, Options, Row, Way } from './row';
import { isSame } from './same';

/** What is there once more each time it comes, unless its service knows it by its mark. */
export function adding<Said, Found extends { id: string }>(
  row: Row<Said, Found>,
  desk: Desk<Said, Found>,
): Way<Said, Found> {
  const { look, repeat, says = () => true, isAgain = () => true } = row;
  const { begin, choose, isKept, notSent, openOn, saidIn, settle, tell, tellLate, unclear } = desk;

  const corrected = (attempt: Attempt, said: Said): Attempt =>
    isSame(attempt.said, said)
      ? { ...attempt, sentAt: Date.now() }
      : { ...attempt, sentAt: Date.now(), said, former: [...attempt.former, attempt.said], isDone: false };

  /** What has come since an attempt began, and isn't known to be another one. */
  async function newSince(attempt: Attempt, there?: readonly Found[]): Promise<readonly Found[]> {
    const all = there ?? (await look?.(saidIn(attempt), attempt)) ?? [];
    // A copy of what was taken back already comes under its mark, but as a new thing.
    if (attempt.id && !(attempt.isGivenUp && repeat === 'marked')) return all.filter(({ id }) => id === attempt.id);
    const others = (await openOn(attempt.subject)).filter(({ mark }) => mark !== attempt.mark).map(({ id }) => id);
    return all.filter(({ id }) => !attempt.before.includes(id) && !others.includes(id));
  }
  async function find(attempt: Attempt, there?: readonly Found[]): Promise<Found | undefined> {
    const found = await newSince(attempt, there);
    const said = [attempt.said, ...attempt.former.toReversed()];
    const isIt = said.flatMap(
      each =>
        found
          .filter(thing => says(thing, each as Said))
          .slice(attempt.twins)
          .at(-1) ?? [],
    );
    // A thing's mark or id alone tells it too.
    const only = repeat === 'marked' || attempt.id ? found.at(-1) : undefined;
    if (isIt[0] || !only || !attempt.isSecond) return isIt[0] ?? only;
    // This can be what went before it. Its service tells, which takes the same mark only once.
    return (await row.send(saidIn(attempt), attempt.mark, {})).is === 'done' ? only : undefined;
  }
  /** Where nothing else was ever said, it is what was said, however its service writes it. */
  const isAsSaid = (found: Found, { said, former }: Attempt) => former.length === 0 || says(found, said as Said);
  /** What was sent may still be on its way, so there are a few looks, until it says what it should. */
  async function search(attempt: Attempt): Promise<Found | undefined> {
    let found: Found | undefined;
    for (const time of look ? LOOKS : []) {
      await rest(time);
      found = (await find(attempt).catch(unlessLeft)) ?? found;
      if (found && isAsSaid(found, attempt)) break;
    }
    return found;
  }

  /** What stands becomes what was said last. */
  async function become(former: Attempt, found: Found, isNews = true): Promise<End<Found>> {
    const attempt = { ...former, id: found.id, sentAt: Date.now() };
    const said = saidIn(attempt);
    if (isAsSaid(found, attempt)) return settle(attempt, undefined, found);
    await attempts.keep(attempt);
    const outcome = await row.correct?.(found, said);
    if (outcome?.is === 'done') return settle(attempt, outcome.reply, found);
    if (outcome?.is === 'unclear') {
      const now = await search(attempt);
      return now && isAsSaid(now, attempt) ? settle(attempt, undefined, now) : unclear(attempt, isNews);
    }
    await attempts.drop(attempt);
    tell('differs', former.former.at(-1) as Said);
    return outcome ?? { is: 'differs', isTold: true, found };
  }

  /** Whether the user wants to send something although what was said before may still arrive. */
  const insists = (said: Said) => choose('held', said, 'wait', 'sendNow');
  async function send(said: Said, { before: known, ...watch }: Options): Promise<End<Found>> {
    const open = await openOn(row.subject(said));
    const last = open.findLast(
      other => !other.isGivenUp && !(other.isDone && !row.isOne) && isAgain(said, saidIn(other)),
    );
    // Under its mark a service keeps what came first. So what was changed goes under another, unless it can be corrected.
    const isRepeated = last && repeat === 'marked' && (row.correct !== undefined || isSame(last.said, said));
    if (last) {
      const looked = await find(last).then(found => ({ found }), unlessLeft);
      // The thing is there already, and nobody can see how.
      if (!looked && last.id)
        return last.isDone && isSame(last.said, said) ? { is: 'done', reply: undefined } : notSent();
      const found = looked?.found;
      if (found && (row.correct || !row.takeBack || says(found, said))) return become(corrected(last, said), found);
      const isOpen = !found && !last.isDone && !isRepeated && !row.takeBack;
      if (isOpen && row.what) {
        if (!(await insists(saidIn(last)))) return { is: 'unclear', isTold: true, isHeld: true };
        // It can have come while its user was thinking.
        const come = await find(last).catch(unlessLeft);
        if (come && says(come, said)) return become(corrected(last, said), come);
      }
    }
    const there = known || isRepeated ? [] : look ? await look(said, nothing).catch(unlessLeft) : [];
    // Nothing is sent now, but what went before can still come.
    if (!there) return last && !last.isDone ? unclear(last) : notSent();
    // It can have come between the two looks. Taken for something older, it would stay beside the next.
    const came = last && row.takeBack && (await find(last, there));
    if (came && says(came, said)) return become(corrected(last, said), came);
    const before = known ?? there.map(({ id }) => id);
    // What else is still on its way can be taken for it.
    const isSecond = !row.takeBack && (last !== undefined || open.some(({ isDone }) => !isDone));
    // None of them is known by one new thing alone any more.
    const twins = open.filter(
      other => !other.isDone && !isAgain(said, saidIn(other)) && row.looksLike?.(said, saidIn(other)),
    );
    const attempt = isRepeated ? corrected(last, said) : { ...begin(said, before), isSecond, twins: twins.length };
    const former = [
      ...twins.map(twin => ({ ...twin, twins: twin.twins + 1 })),
      ...(last && !isRepeated ? [{ ...last, isDone: false, isGivenUp: true }] : []),
    ];
    if (!(await isKept(attempt, ...former))) return notSent();
    const outcome = await row.send(said, attempt.mark, watch);
    if (outcome.is === 'done' && attempt.former.length === 0) {
      // Where a copy of another can come that has to go, this one is to be known from it.
      const isNameless = last && row.takeBack && !row.idIn?.(outcome.reply);
      return settle(attempt, outcome.reply, isNameless ? await find(attempt).catch(unlessLeft) : undefined);
    }
    // After an open attempt a no proves nothing: what it sent may be the very reason.
    const found = outcome.is === 'refused' && !last ? undefined : await search(attempt);
    if (found) return become(attempt, found);
    if (outcome.is === 'unclear') return unclear(attempt);
    if (outcome.is === 'done') return settle(attempt, outcome.reply);
    await attempts.drop(attempt);
    if (last) await attempts.keep(last);
    return outcome;
  }

  /** Takes back what came although something else went in its place, once that is there. */
  async function undoCopies({ said, ...attempt }: Attempt, open: readonly Attempt[]) {
    const hasCome = (other: Attempt) =>
      other.isDone && Number(other.mark) > Number(attempt.mark) && isAgain(saidIn(other), said as Said);
    if (!open.some(hasCome)) return;
    const copies = (await newSince({ said, ...attempt })).filter(each => says(each, said as Said));
    // Of some nobody knows which they are: then one that says the same may be it. What is known by its id is this one.
    const isIt = ({ isDone, id, said: other }: Attempt) =>
      isDone && !id && copies.some(each => says(each, other as Said));
    const wanted = attempt.id ? 0 : open.filter(isIt).length;
    for (const copy of copies.slice(wanted)) await row.takeBack?.(copy);
  }

  /** Finds what came late, and sees to it that it is there once, as it was said last. */
  async function keep(open: readonly Attempt[], isOvertaken: () => boolean) {
    for (const attempt of open) {
      const said = saidIn(attempt);
      if (attempt.isGivenUp) await undoCopies(attempt, open);
      else if (!attempt.isDone || attempt.former.length > 0) {
        const found = await find(attempt);
        // Who has pressed again meanwhile goes on from here, and doesn't begin anew.
        if (isOvertaken()) return;
        // What is neither this nor an older form of it was changed elsewhere since.
        const hasLost = found && !says(found, said) && attempt.former.some(each => says(found, each as Said));
        if (found && (hasLost || !attempt.isDone)) {
          const end = await become({ ...attempt, wasUnclear: true }, found, false);
          if (end.is === 'done' && !attempt.isDone) tellLate(said, found);
          continue;
        }
        if (!attempt.isDone && isLate(attempt) && look) {
          tell(attempt.twins ? 'unknown' : 'lost', said);
          await row.lost?.(said);
          // What it was to replace stays.
          const before = open.findLast(
            other => Number(other.mark) < Number(attempt.mark) && isAgain(said, saidIn(other)),
          );
          if (before?.isGivenUp) await attempts.keep({ ...before, isGivenUp: false, isDone: before.id !== undefined });
        }
      }
      // What was to be replaced stays known until something has taken its place, and that as long as it can still come.
      const isNeeded = attempt.isGivenUp
        ? open.some(({ isDone, isGivenUp, mark }) => !isDone && !isGivenUp && Number(mark) > Number(attempt.mark))
        : attempt.isDone && open.some(({ isGivenUp }) => isGivenUp);
      if (isLate(attempt) && !isNeeded) await attempts.drop(attempt);
    }
  }

  return { send, keep };
}
