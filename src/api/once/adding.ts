import { unlessLeft } from '../asker';
import type { Outcome } from '../outcome.ts';
import type { Watch } from '../request';
import { type Attempt, attempts, canStillArrive } from './attempts';
import { findingFor } from './finding';
import type { AddRow, End, Options, Thing, Way } from './row';
import { isSame } from './same';
import { aborted, anything, lookFor, type Tools } from './tools';

const isNewer = (one: Attempt, other: Attempt) => Number(one.mark) > Number(other.mark);

/** What is there once more each time it comes, unless its service knows it by its mark. */
export function adding<Said, Found>(row: AddRow<Said, Found>, tools: Tools<Said, Found>): Way<Said, Found> {
  const { look, repeat, says = () => true, isAgain = () => true } = row;
  const {
    attemptsOn,
    choose,
    isKept,
    isShown,
    leaveOpen,
    newAttempt,
    notSent,
    saidIn,
    settle,
    stop,
    tellEnd,
    tellLate,
    unheard,
  } = tools;
  const { find, isAsSaid, newSince, othersOf, readFor, search, unknownAlike } = findingFor(row, tools);
  const isMarked = repeat === 'marked';

  /** The same attempt, sent again, perhaps with other words. */
  const again = (attempt: Attempt, said: Said): Attempt => ({
    ...attempt,
    sentAt: Date.now(),
    is: 'open',
    ...(!isSame(attempt.said, said) && { said, earlier: [...attempt.earlier, attempt.said] }),
  });

  /** Forgets what has arrived once its user knows, unless something older can still come; hands back the others. */
  async function stillNeeded(all: readonly Attempt[], isUnheard: (attempt: Attempt) => boolean) {
    if (all.some(({ is }) => is !== 'done')) return all;
    // Who reads later on that their form has arrived may still stand before it.
    const isKnown = (attempt: Attempt) => (row.isForm ? isShown(attempt) : !isUnheard(attempt));
    const over = all.filter(attempt => attempt.earlier.length === 0 && isKnown(attempt));
    if (over.length > 0) await attempts.drop(...over);
    return all.filter(attempt => !over.includes(attempt));
  }

  /** What stands becomes what was said last. `isFollowUp`: its user hasn't asked, and may still be on its page. */
  async function become(former: Attempt, found: Thing<Found>, isFollowUp = false): Promise<End<Found>> {
    const attempt = { ...former, id: found.id, sentAt: Date.now() };
    const said = saidIn(attempt);
    // What nobody has asked for is told first, and settled then.
    const end = async (now: Thing<Found>, reply?: unknown): Promise<End<Found>> =>
      isFollowUp ? { is: 'done', reply, found: now } : settle(attempt, { reply, found: now });
    if (isAsSaid(found, attempt)) return end(found);
    await attempts.keep(attempt);
    const outcome = await row.correct?.(found, said);
    if (outcome?.is === 'done') return end(found, outcome.reply);
    if (outcome?.is === 'unclear') {
      const now = (await search(attempt))?.now;
      return now && isAsSaid(now, attempt) ? end(now) : leaveOpen(attempt, !isFollowUp);
    }
    const stands = attempt.earlier.at(-1);
    await tellEnd('differs', attempt, stands as Said);
    // Who presses again before they have read that hears it once more.
    await attempts.keep({ ...attempt, said: stands, earlier: [], is: 'done' });
    return outcome ?? { is: 'differs', isTold: true, found };
  }

  /** The line can have brought it twice by itself. Where the reply names the one that stays, the other goes. */
  async function dropTwin(attempt: Attempt) {
    if (!attempt.id || !row.takeBack) return;
    const others = await othersOf(attempt);
    if (unknownAlike(attempt, others) > 0) return;
    const seen = await lookFor(
      () => readFor(attempt),
      () => true,
    );
    const twins = newSince(attempt, seen?.now ?? [], [...others, attempt]).filter(thing =>
      says(thing, saidIn(attempt)),
    );
    for (const twin of twins) await row.takeBack(twin);
  }

  /** What a press finds of the same matter, and how its user can stop it. */
  type Press = {
    said: Said;
    watch: Watch;
    /** All that may still arrive on the subject. */
    all: readonly Attempt[];
    /** The newest that this says again. */
    last?: Attempt;
  };

  /** Under its mark a service keeps what came first. So what was changed goes under another, unless it can be corrected. */
  const isRepeated = ({ said, last }: Press) =>
    last !== undefined && isMarked && (row.correct !== undefined || isSame(last.said, said));
  /** Goes on with what is there now, if that is what its user means, or the only one that there can be. */
  async function goOnWith(found: Thing<Found> | undefined, { said, watch, last }: Press) {
    const isMeant =
      !row.takeBack || (!watch.signal?.aborted && (row.correct !== undefined || (found && says(found, said))));
    return found && last && isMeant ? become(again(last, said), found) : undefined;
  }

  /** Ends a press that needn't be sent: the last one has come, or its user would rather wait for it. */
  async function endWithLast(last: Attempt, press: Press, isUnheard: boolean): Promise<End<Found> | undefined> {
    const looked = await find(last).then(found => ({ found }), unlessLeft);
    const found = looked?.found;
    const isThere = isUnheard || (last.is === 'done' && !looked);
    if (isThere && !found && isSame(last.said, press.said)) return { is: 'done', reply: undefined };
    // The thing is there already, and nobody can see how.
    if (!looked && last.id) return notSent('noLine');
    const end = await goOnWith(found, press);
    const couldDouble = !found && last.is === 'open' && !isRepeated(press) && !row.takeBack;
    if (end || !couldDouble || !row.what) return end;
    const insists = await choose('held', saidIn(last), 'wait', 'sendNow');
    if (!insists) return { is: 'unclear', isTold: true, isHeld: true };
    // It can have come while its user was thinking, and what their page knows is older.
    return goOnWith(await find(last).catch(unlessLeft), press);
  }

  /** What is sent now, and what that changes in the others. */
  function begin(press: Press, before: readonly string[]): [Attempt, ...Attempt[]] {
    const { said, all, last } = press;
    const isAlike = (other: Attempt) =>
      other.is !== 'done' && !isAgain(said, saidIn(other)) && row.looksLike?.(said, saidIn(other));
    const lookalikes = all.filter(isAlike);
    const attempt =
      last && isRepeated(press)
        ? again(last, said)
        : { ...newAttempt(said, before), lookalikes: lookalikes.map(({ mark }) => mark) };
    const others = lookalikes.map(other => ({ ...other, lookalikes: [...other.lookalikes, attempt.mark] }));
    return [attempt, ...others, ...(last && !isRepeated(press) ? [{ ...last, is: 'replaced' as const }] : [])];
  }

  /** What its service's answer means, beside all that may have come meanwhile. */
  async function endWith(outcome: Outcome, attempt: Attempt, press: Press): Promise<End<Found>> {
    const { said, all, watch } = press;
    if (outcome.is === 'done' && !watch.signal?.aborted) {
      // Where a copy of another can come that has to go, this one is to be known from it.
      const id = attempt.id || row.idIn?.(outcome.reply);
      const found = all.length > 0 && row.takeBack && !id ? await find(attempt).catch(unlessLeft) : undefined;
      await dropTwin({ ...attempt, id });
      return settle({ ...attempt, id: id || found?.id }, { reply: outcome.reply, found });
    }
    // A no proves nothing: what came before may be the very reason, be it only the line's own first copy.
    const seen = await Promise.race([search(attempt, outcome.is === 'refused'), aborted(watch.signal)]);
    if (watch.signal?.aborted) {
      // What had come before stays.
      const isStopped = (each: Attempt) => row.takeBack && each.is !== 'done' && isAgain(said, saidIn(each));
      return stop(
        [...all, attempt].filter(isStopped),
        all.filter(each => !isStopped(each)),
      );
    }
    if (seen?.now) return become(attempt, seen.now);
    if (outcome.is === 'unclear' || !seen) return leaveOpen(attempt);
    // All is as it was before.
    if (!isRepeated(press)) await attempts.drop(attempt);
    await attempts.keep(...all);
    return outcome;
  }

  async function send(said: Said, { before: known, ...watch }: Options, pressedAt: number): Promise<End<Found>> {
    const isUnheard = await unheard(pressedAt);
    const all = await stillNeeded(await attemptsOn(row.subject(said)), isUnheard);
    const isStillMeant = (other: Attempt) =>
      other.is === 'open' || isUnheard(other) || (other.is === 'done' && row.isForm);
    const last = all.findLast(other => isStillMeant(other) && isAgain(said, saidIn(other)));
    const press: Press = { said, watch, all, last };
    const end = last && (await endWithLast(last, press, isUnheard(last)));
    if (end) return end;
    const there = known || isRepeated(press) || !look ? [] : await look(said, anything).catch(unlessLeft);
    // Nothing is sent now, but what went before can still come.
    if (!there) return last?.is === 'open' ? leaveOpen(last) : notSent('noLine');
    // The last one can have come between the two looks. Taken for something older, it would stay beside the next.
    const come = last && !isRepeated(press) ? await goOnWith(await find(last, there), press) : undefined;
    if (come) return come;
    const [attempt, ...others] = begin(press, known ?? there.map(({ id }) => id));
    if (!(await isKept(attempt, ...others))) return notSent('notStored');
    return endWith(await row.send(said, attempt.mark, watch), attempt, press);
  }

  /**
   * Takes back what came although its user gave it up, or something else went in its place, once that is there. Tells whether
   * it may still stand: then the next look shows.
   */
  async function undoCopies(attempt: Attempt, all: readonly Attempt[]): Promise<boolean> {
    const said = saidIn(attempt);
    const isReplacement = (other: Attempt) =>
      other.is === 'done' && isNewer(other, attempt) && isAgain(saidIn(other), said);
    if (attempt.is === 'replaced' && !all.some(isReplacement)) return false;
    // What is there could be somebody else's points.
    if (!attempt.id && unknownAlike(attempt, all) > 0) return false;
    // What was taken back already can come once more: under its mark, but as a new thing.
    const isKnown = attempt.id !== undefined && !isMarked;
    const there = await readFor(attempt);
    const come = isKnown
      ? there.filter(({ id }) => id === attempt.id)
      : newSince(attempt, there, await othersOf(attempt));
    const copies = come.filter(each => says(each, said));
    // Of what stands nobody may know yet which it is. That is noted first, and the others go at the next look: what is taken back
    // can go late, and be corrected before. What is still waited for finds itself.
    for (const other of attempt.id || isMarked ? [] : all) {
      const itself = copies.find(each => !other.before.includes(each.id) && says(each, saidIn(other)));
      const isWaitedFor = other.is === 'open';
      if (other.id || !itself || (other.is !== 'done' && !isWaitedFor)) continue;
      if (!isWaitedFor) await attempts.keep({ ...other, id: itself.id });
      return true;
    }
    let mayStand = false;
    for (const copy of copies) if ((await row.takeBack?.(copy))?.is === 'unclear') mayStand = true;
    return mayStand;
  }

  /** Nobody has found it in time, so what it was to replace stays. */
  async function giveUp(attempt: Attempt, all: readonly Attempt[]) {
    const said = saidIn(attempt);
    const before = all.findLast(other => isNewer(attempt, other) && isAgain(said, saidIn(other)));
    const isReplacing = before?.is === 'replaced';
    // What was only sent again is told of once, with the first.
    if (!isReplacing || !isSame(before.said, said)) {
      await tellEnd(attempt.lookalikes.length > 0 ? 'unknown' : 'lost', attempt, said);
      await row.lost?.(said);
    }
    if (isReplacing) await attempts.keep({ ...before, is: before.id ? 'done' : 'open' });
  }

  /** Finds what came late, and sees to it that it is there once, as it was said last. */
  async function followUp(sent: readonly Attempt[], isOvertaken: () => boolean) {
    const isUnheard = await unheard();
    const all = await stillNeeded(sent, isUnheard);
    for (const attempt of all) {
      const said = saidIn(attempt);
      const isOpen = attempt.is === 'open';
      if (attempt.is === 'replaced' || attempt.is === 'unwanted') {
        if (await undoCopies(attempt, all)) continue;
      } else if (isOpen || attempt.earlier.length > 0) {
        const found = await find(attempt);
        // Who has pressed again meanwhile goes on from here, and doesn't begin anew.
        if (isOvertaken()) return;
        // What is neither this nor an older form of it was changed elsewhere since.
        const hasLost = found && !says(found, said) && attempt.earlier.some(each => says(found, each as Said));
        if (found && (hasLost || isOpen)) {
          const end = await become(attempt, found, true);
          if (end.is !== 'done') continue;
          await row.arrived?.(said, found);
          // Who has pressed again before they could read of it means this one.
          if (isOvertaken()) return;
          if (isOpen) await tellLate(attempt, found);
          await attempts.keep({ ...attempt, id: found.id, is: 'done' });
          continue;
        }
        if (isOpen && !canStillArrive(attempt) && look) await giveUp(attempt, all);
      }
      // What was to be replaced stays known until something has taken its place, and that as long as it can still come.
      const isNeeded =
        attempt.is === 'replaced'
          ? all.some(other => other.is === 'open' && isNewer(other, attempt))
          : isUnheard(attempt) || (attempt.is === 'done' && all.some(({ is }) => is === 'replaced'));
      if (!canStillArrive(attempt) && !isNeeded) await attempts.drop(attempt);
    }
  }

  return { send, followUp };
}
