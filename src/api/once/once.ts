import { emitter } from '@/platform/emitter';
import { alert, dismiss, pageSeen, toast } from '@/platform/notices';
import { queue } from '@/platform/queue';
import { textOf } from '@/translations/useText';
import { wordOf } from '@/translations/words';
import { AskerLeft, asker, forAsker, owner, unlessLeft } from '../asker';
import { say } from '../unread';
import { type Attempt, attempts, canStillArrive, newMark } from './attempts';
import { lookAgain, registerRow } from './later';
import { lookFor } from './looks';
import type { End, Late, Options, Row } from './row';
import { isSame } from './same';
import { words } from './words';

/** In milliseconds: whoever has waited longer than this for an answer isn't kept waiting for a second one. */
const QUICK = 5000;

const notSent = (why: 'noLine' | 'notStored') =>
  ({ is: 'refused', text: textOf('app', why), reply: undefined }) as const;

const aborted = (signal?: AbortSignal) =>
  new Promise<undefined>(end => {
    signal?.addEventListener('abort', () => end(undefined));
    if (signal?.aborted) end(undefined);
  });

/** Has a service do something once. Where no answer comes, it looks, and tells: it changes nothing by itself. */
export function once<Said, Found = unknown>(row: Row<Said, Found>) {
  const arrivedLate = emitter<Late<Said, Found>>();
  const saidIn = (attempt: Attempt) => attempt.said as Said;
  const sentence = (word: keyof typeof words, said: Said) => wordOf(words, word, { what: row.what?.(said) ?? '' });
  const mine = async () => (await attempts.all()).filter(attempt => attempt.row === row.name);
  const attemptsOn = async (subject: string) => (await mine()).filter(attempt => attempt.subject === subject);
  const newAttempt = (said: Said, before: readonly string[] = []): Attempt => {
    const common = { user: owner(), row: row.name, subject: row.subject(said), said, before };
    return { ...common, mark: newMark(), sentAt: Date.now(), is: 'open' };
  };

  /** What is there of something that was sent, if it is; fails when nobody can tell. */
  async function find(attempt: Attempt): Promise<{ found: Found } | undefined> {
    const said = saidIn(attempt);
    if (!row.look) throw new Error('Only its user can know');
    if (row.repeat === 'sets') {
      const { says = now => now === true } = row;
      const found = await row.look(said);
      return says(found, said) ? { found } : undefined;
    }
    const { says = () => true } = row;
    const there = await row.look(said, attempt);
    const found = there.findLast(thing => !attempt.before.includes(thing.id) && says(thing, said));
    return found && { found };
  }

  /** Done, and its page is about to say so. */
  const shown = new Set<string>();
  async function end(attempt: Attempt, reply: unknown, found?: Found, isAlone = true): Promise<End<Found>> {
    const said = saidIn(attempt);
    await row.arrived?.(said, found);
    if (row.repeat === 'sets') {
      // Its first copy can still win over what is said next.
      if (isAlone || !row.isOwn) await attempts.drop(attempt);
      else await attempts.keep({ ...attempt, is: 'former', instead: said });
    } else {
      shown.add(attempt.mark);
      // If the app is closed before that was read, its next start looks anew, and tells.
      void pageSeen().then(() => attempts.drop(attempt).catch(() => undefined));
    }
    return { is: 'done', reply, found };
  }

  let word: number | undefined;
  const hush = () => word !== undefined && dismiss(word);

  /** Whether it is to be sent although the one before may be there as well. */
  function insists(former: Said, isThere: boolean) {
    if (!row.what) return true;
    hush();
    return new Promise<boolean>(answer =>
      alert('', sentence(isThere ? 'both' : 'held', former), [
        { text: wordOf(words, 'wait'), style: 'cancel', onPress: () => answer(false) },
        { text: wordOf(words, 'sendNow'), onPress: () => answer(true) },
      ]),
    );
  }

  /** A press on what got no answer yet: it is there already, or its user says what they want. */
  async function endWith(last: Attempt, said: Said): Promise<End<Found> | undefined> {
    const isAgain = isSame(last.said, said);
    const known = telling.get(last.mark);
    const seen = known || !row.look ? { there: known } : await find(last).then(there => ({ there }), unlessLeft);
    const there = seen?.there;
    if (there && isAgain) return end(last, undefined, there.found);
    if (row.repeat !== 'adds' && (isAgain || ('isOnly' in row && row.isOnly))) return undefined;
    // Without a line nobody can look, and nothing could be sent either.
    if (!seen) return leaveOpen(saidIn(last));
    if (await insists(saidIn(last), there !== undefined)) return undefined;
    return { is: 'unclear', isTold: true, isHeld: true };
  }

  async function send(said: Said, { before, ...watch }: Options): Promise<End<Found>> {
    const all = (await attemptsOn(row.subject(said))).filter(({ is, mark }) => is !== 'unwanted' && !shown.has(mark));
    const open = all.filter(({ is }) => is === 'open');
    const last = open.at(-1);
    const known = last && row.repeat !== 'sets' ? await endWith(last, said) : undefined;
    if (known) return known;
    const same = open.find(attempt => !telling.has(attempt.mark) && isSame(attempt.said, said));
    let ids = same?.before ?? before;
    if (!ids && row.repeat !== 'sets' && row.look) {
      ids = (await row.look(said, { mark: '', before: [] }).catch(unlessLeft))?.map(({ id }) => id);
      if (!ids) return notSent('noLine');
    }
    const attempt = same ? { ...same, sentAt: Date.now() } : newAttempt(said, ids);
    const former = all
      .filter(other => other !== same && !telling.has(other.mark))
      .map(other => ({ ...other, is: 'former' as const, instead: said }));
    // Nothing leaves that the phone couldn't remember.
    if (!(await attempts.keep(attempt, ...former).then(() => true, unlessLeft))) return notSent('notStored');

    const { signal } = watch;
    const sendIt = () => row.send(said, attempt.mark, watch);
    let outcome = await sendIt();
    const isAlone = outcome.is === 'done' && !same;
    const isQuick = Date.now() - attempt.sentAt < QUICK;
    const isHarmless = row.repeat === 'sets' || (row.repeat === 'marked' && !row.look);
    // What does no harm goes once more, rather than have its user wait for the first.
    if (outcome.is === 'unclear' && isHarmless && isQuick && !signal?.aborted) outcome = await sendIt();
    if (outcome.is === 'done' && !signal?.aborted) return end(attempt, outcome.reply, undefined, isAlone);
    if (outcome.is === 'refused' && outcome.hasStayed && !same) {
      await attempts.drop(attempt);
      return outcome;
    }
    // A no proves nothing: the line can have brought it twice by itself.
    const isOver = outcome.is === 'refused';
    const looking =
      row.look &&
      lookFor(
        () => find(attempt),
        there => isOver || there !== undefined,
      );
    const seen = await Promise.race([looking, aborted(signal)]);
    if (signal?.aborted) return unsend(attempt);
    if (seen?.now) return end(attempt, undefined, seen.now.found, false);
    if (outcome.is === 'refused' && (seen || !row.look)) {
      // The one before may still arrive.
      if (!same) await attempts.drop(attempt);
      return outcome;
    }
    return leaveOpen(said);
  }

  function leaveOpen(said: Said): End<Found> {
    if (row.what) word = toast(sentence(row.look ? 'unclear' : 'unseen', said), 'long');
    lookAgain();
    return { is: 'unclear', isTold: true };
  }

  async function unsend(...stopped: Attempt[]): Promise<End<Found>> {
    await attempts.keep(...stopped.map(attempt => ({ ...attempt, is: 'unwanted' as const })));
    lookAgain();
    return { is: 'unclear', isTold: true };
  }

  /** What is being told. It stays known until that was read: where the app is closed before, its next start looks anew. */
  const telling = new Map<string, { found: Found } | undefined>();
  async function tell(word: keyof typeof words, attempt: Attempt, there?: { found: Found }) {
    if (!row.what) return attempts.drop(attempt);
    telling.set(attempt.mark, there);
    void say(sentence(word, saidIn(attempt))).then(() => attempts.drop(attempt).catch(() => undefined));
  }

  async function followUp(attempt: Attempt, isOvertaken: () => boolean) {
    const said = saidIn(attempt);
    const isLate = !canStillArrive(attempt);
    if (row.repeat === 'sets' && row.isFinal) {
      const { is } = await row.send(said, attempt.mark, {});
      return is === 'unclear' ? undefined : tell(is === 'done' ? 'arrived' : 'lost', attempt);
    }
    const there = row.look && (await find(attempt));
    // Whoever has pressed again meanwhile goes on from here.
    if (isOvertaken()) return;
    if (attempt.is === 'unwanted') {
      if (there && row.repeat !== 'sets') await row.takeBack?.(there.found);
      return isLate ? attempts.drop(attempt) : undefined;
    }
    if (row.repeat === 'sets' && row.isOwn && attempt.is === 'former') {
      if (there && !isSame(attempt.instead, said)) await row.send(attempt.instead as Said, attempt.mark, {});
      return isLate ? attempts.drop(attempt) : undefined;
    }
    if (there) {
      await row.arrived?.(said, there.found);
      await tell(attempt.is === 'open' ? 'arrived' : 'former', attempt, there);
      arrivedLate.send({ said, found: there.found });
    } else if (isLate) {
      await row.lost?.(said);
      await (attempt.is === 'open' && row.look ? tell('lost', attempt) : attempts.drop(attempt));
    }
  }

  const turns = new Map<string, ReturnType<typeof queue>>();
  /** What was pressed last on each subject, until it ends. */
  const running = new Map<string, { said: Said; end: Promise<End<Found>> }>();
  const keyOf = (subject: string) => `${asker()} ${subject}`;

  /** One thing after the other on each subject. */
  function inTurn<Result>(subject: string, work: () => Promise<Result>): Promise<Result> {
    const user = asker();
    const turn = turns.get(keyOf(subject)) ?? queue();
    turns.set(keyOf(subject), turn);
    return turn(async () => {
      if (asker() !== user) throw new AskerLeft();
      return work();
    });
  }

  registerRow(row.name, async subject => {
    // What is being sent looks by itself, and may wait for its user's answer. Nothing else waits for that.
    const isOvertaken = () => running.has(keyOf(subject));
    if (isOvertaken()) return;
    await inTurn(subject, async () => {
      for (const attempt of await attemptsOn(subject))
        if (!isOvertaken() && !telling.has(attempt.mark) && !shown.has(attempt.mark))
          await followUp(attempt, isOvertaken);
    });
  });

  async function doOnce(said: Said, options: Options = {}): Promise<End<Found>> {
    const key = keyOf(row.subject(said));
    const now = running.get(key);
    // Two quick presses are one.
    if (now && isSame(now.said, said)) return now.end;
    hush();
    const end = forAsker(inTurn(row.subject(said), () => send(said, options)));
    running.set(key, { said, end });
    try {
      return await end;
    } finally {
      if (running.get(key)?.end === end) running.delete(key);
    }
  }

  return Object.assign(doOnce, {
    arrivedLate,
    /** What its user doesn't want any more: it is taken back, whether it is there already or still arrives. */
    unsend: async (said: Said) => {
      const sent = await attemptsOn(row.subject(said));
      await unsend(...(sent.length > 0 ? sent : [newAttempt(said)]));
    },
    /** Everything that can still come, the newest last. */
    onTheWay: async () => (await mine()).map(saidIn),
  });
}
