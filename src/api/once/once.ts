import { emitter } from '@/platform/emitter';
import { alert, dismiss, pageSeen, toast } from '@/platform/notices';
import { queues } from '@/platform/queue';
import { textOf } from '@/translations/useText';
import { wordOf } from '@/translations/words';
import { asker, forAsker, inTurnOfAsker, owner, unlessLeft } from '../asker';
import type { Outcome } from '../outcome.ts';
import type { Watch } from '../request';
import { say } from '../unread';
import { type Attempt, attempts, canStillArrive, newMark, wasSentAgain } from './attempts';
import { lookAgain, registerRow } from './later';
import { lookFor } from './looks';
import type { End, Late, Options, Row } from './row';
import { isSame } from './same';
import { words } from './words';

/** In ms. A request that took longer than this isn't sent a second time while its user waits. */
const QUICK = 5000;
/** In ms: an attempt that can't be looked up is kept this long, since it needs the same mark when it is sent again. */
const KEPT = { sets: 0, adds: 24 * 60 * 60_000, marked: Number.POSITIVE_INFINITY };

const notSent = (why: 'noLine' | 'notStored') =>
  ({ is: 'refused', text: textOf('app', why), reply: undefined }) as const;
const unclear = { is: 'unclear', isTold: true } as const;

const aborted = (signal?: AbortSignal) =>
  new Promise<undefined>(end => signal?.addEventListener('abort', () => end(undefined)));

/** Stores attempts, and has the app look for them from now on. */
const keep = (...news: Attempt[]) => attempts.keep(...news).then(() => lookAgain());

const isSettled = ({ is, instead, said }: Attempt) => is === 'former' && isSame(instead, said);

/** Makes the function that sends for a row. When no answer comes, the app looks for the thing, and tells its user. */
export function once<Said, Found = unknown>(row: Row<Said, Found>) {
  const arrivedLate = emitter<Late<Said, Found>>();
  /**
   * Attempts whose end the user is reading, with the things found; `undefined` when their page tells it. If the app is
   * closed before it was read, the next start looks again.
   */
  const reading = new Map<string, readonly Found[] | undefined>();
  const isShown = ({ mark }: Attempt) => reading.has(mark) && !reading.get(mark);

  const isFinal = row.repeat === 'sets' && row.isFinal;
  /** Without a line, a row that is sent until its service answers stays open. */
  async function sendIt(said: Said, mark: string, watch: Watch): Promise<Outcome> {
    const outcome = await forAsker(row.send(said, mark, watch));
    return isFinal && outcome.is === 'refused' && outcome.hasStayed ? { is: 'unclear' } : outcome;
  }

  const says = (found: Found, said: Said) => row.says?.(found, said) ?? (row.repeat !== 'sets' || found === true);
  const saidIn = (attempt: Attempt) => attempt.said as Said;
  const sentence = (word: keyof typeof words, said: Said) => wordOf(words, word, { what: row.what?.(said) ?? '' });
  const mine = async () => (await attempts.all()).filter(attempt => attempt.row === row.name);
  const newAttempt = (said: Said, before: readonly string[] = []): Attempt => {
    const common = { user: owner(), row: row.name, subject: row.subject(said), said, before };
    return { ...common, mark: newMark(), sentAt: Date.now(), is: 'open' };
  };
  /** Whether the form of this attempt says something else now. */
  const isCorrected = ({ said }: Attempt, now: Said) =>
    row.repeat !== 'sets' && row.form !== undefined && row.form(said as Said) === row.form(now) && !isSame(said, now);

  /** Asks the service for the things that this attempt has made. Throws when nobody can tell. */
  async function find(attempt: Attempt): Promise<readonly Found[]> {
    const said = saidIn(attempt);
    if (!row.look) throw new Error('Only its user can know');
    if (row.repeat === 'sets') return [await row.look(said)].filter(now => says(now, said));
    const there = await row.look(said, attempt);
    return there.filter(thing => !attempt.before.includes(thing.id) && says(thing, said));
  }

  /** Forgets an attempt. `mayCome`: another copy of it can arrive, so it is still watched. */
  async function settle(attempt: Attempt, mayCome: boolean) {
    const now = (await mine()).find(({ mark }) => mark === attempt.mark);
    // Its user has sent something else meanwhile, or given it up.
    if (now?.is !== attempt.is || !isSame(now.instead, attempt.instead)) return;
    const isWatched = mayCome && (row.repeat === 'sets' ? !isFinal : row.takeBack || wasSentAgain(attempt));
    await (isWatched ? keep({ ...attempt, is: 'former', instead: attempt.said }) : attempts.drop(attempt));
  }
  function settleOnce(read: Promise<unknown>, attempt: Attempt, mayCome: boolean, there?: readonly Found[]) {
    reading.set(attempt.mark, there);
    void read
      .then(() => settle(attempt, mayCome))
      .catch(() => undefined)
      .finally(() => reading.delete(attempt.mark));
  }

  /** Ends a press with success. Its page tells the user. */
  async function end(attempt: Attempt, reply: unknown, found?: Found, mayCome = true): Promise<End<Found>> {
    const finish = async () => {
      await row.arrived?.(saidIn(attempt), found);
      if (row.repeat === 'sets') await settle(attempt, mayCome);
      else settleOnce(pageSeen(), attempt, mayCome);
    };
    // The press has succeeded, even if this fails. The next look tries it again.
    await finish().catch(unlessLeft);
    return { is: 'done', reply, found };
  }

  let notice: number | undefined;
  const hush = () => notice !== undefined && dismiss(notice);

  function leaveOpen(said: Said): End<Found> {
    if (row.what) notice = toast(sentence(row.look || isFinal ? 'unclear' : 'unseen', said), 'long');
    return unclear;
  }

  /** Gives attempts up: their things are taken back, now or when they arrive. */
  async function unsend(...stopped: Attempt[]): Promise<End<Found>> {
    await keep(...stopped.map((old): Attempt => ({ ...old, is: 'unwanted', instead: undefined, sentAt: Date.now() })));
    return unclear;
  }

  /** Asks the user whether to send although the earlier one may be there, too. */
  function insists(former: Said, isThere: boolean) {
    if (!row.what) return true;
    return new Promise<boolean>(answer =>
      alert('', sentence(isThere ? 'both' : 'held', former), [
        { text: wordOf(words, 'wait'), style: 'cancel', onPress: () => answer(false) },
        { text: wordOf(words, 'sendNow'), onPress: () => answer(true) },
      ]),
    );
  }

  /** Looks for an earlier attempt without an answer. Returns how the press ends, if it sends nothing. */
  async function endWith(last: Attempt, said: Said): Promise<End<Found> | undefined> {
    const isAgain = isSame(last.said, said);
    const known = reading.get(last.mark);
    const there = known || !row.look ? (known ?? []) : await find(last).catch(unlessLeft);
    // The look got no answer, so there is no line to send on either.
    if (!there) return notSent('noLine');
    if (there.length > 0 && isAgain) return end(last, undefined, there.at(-1));
    if (row.repeat !== 'adds' && (isAgain || ('isOnly' in row && row.isOnly))) return undefined;
    if (await insists(saidIn(last), there.length > 0)) return undefined;
    return { ...unclear, isHeld: true };
  }

  async function send(said: Said, { before, ...watch }: Options): Promise<End<Found>> {
    // The press before this one may have ended just now, and its note is out of date.
    hush();
    // A thing that is done stays. Only a value that was set gives way to the next one.
    const earlier = (await mine()).filter(other => !isShown(other) && (row.repeat === 'sets' || !isSettled(other)));
    const corrected = earlier.filter(other => isCorrected(other, said));
    const others = earlier.filter(other => other.subject === row.subject(said) && !corrected.includes(other));
    const open = others.filter(({ is }) => is === 'open');
    const last = open.at(-1);
    const known = last && row.repeat !== 'sets' ? await endWith(last, said) : undefined;
    if (known) return known;
    const same = open.find(other => !reading.has(other.mark) && isSame(other.said, said));
    const look = row.repeat === 'sets' || before ? undefined : row.look;
    const there = look ? await look(said, { mark: '', before: [] }).catch(unlessLeft) : [];
    if (!there) return notSent('noLine');
    const attempt = same ? { ...same, sentAt: Date.now() } : newAttempt(said, before ?? there.map(({ id }) => id));
    const isTold = ({ mark }: Attempt) => row.repeat !== 'sets' && reading.has(mark);
    const replaced = [...others.filter(other => other !== same && !isTold(other)), ...corrected];
    const giveWay = (other: Attempt): Attempt => {
      const isUnwanted = other.is === 'unwanted' || corrected.includes(other);
      return { ...other, is: isUnwanted ? 'unwanted' : 'former', instead: said };
    };
    // An attempt is stored before it is sent: otherwise the next start wouldn't know of it.
    if (!(await keep(attempt, ...replaced.map(giveWay)).then(() => true, unlessLeft))) return notSent('notStored');

    let outcome = await sendIt(said, attempt.mark, watch);
    let mayCome = same !== undefined;
    const isHarmless = row.repeat === 'sets' || (row.repeat === 'marked' && !row.look);
    if (outcome.is === 'unclear' && isHarmless && Date.now() - attempt.sentAt < QUICK && !watch.signal?.aborted) {
      // A second copy does no harm here, and its answer comes sooner than the end of all looks.
      mayCome = true;
      const second = await sendIt(said, attempt.mark, watch);
      if (second.is !== 'refused' || !second.hasStayed) outcome = second;
    }
    if (watch.signal?.aborted) return unsend(attempt);
    if (outcome.is === 'done') return end(attempt, outcome.reply, undefined, mayCome);
    const hasLeft = outcome.is === 'unclear' || !outcome.hasStayed;
    // A no proves nothing: the line can have sent the request twice, and this is the answer to the second copy.
    const isIt = (found: readonly Found[]) => outcome.is === 'refused' || found.length > 0;
    const looking = hasLeft && row.look && lookFor(() => find(attempt), isIt);
    const seen = looking ? await forAsker(Promise.race([looking, aborted(watch.signal)])) : undefined;
    if (watch.signal?.aborted) return unsend(attempt);
    if (seen?.now.length) return end(attempt, undefined, seen.now.at(-1));
    if (outcome.is === 'unclear' || (looking && !seen)) return leaveOpen(said);
    // The service has refused: earlier attempts are as they were before this press, unless their user has given them up.
    if (!mayCome) await attempts.drop(attempt);
    const waiting = (await mine()).filter(({ instead }) => isSame(instead, said));
    await keep(...replaced.filter(other => waiting.some(({ mark }) => mark === other.mark)));
    return outcome;
  }

  async function tell(word: keyof typeof words, attempt: Attempt, there: readonly Found[] = []) {
    if (!row.what) return settle(attempt, word !== 'lost');
    settleOnce(say(sentence(word, saidIn(attempt))), attempt, word !== 'lost', there);
  }

  /** Takes back a thing that its user has given up. Returns whether it may be gone: the next look tells. */
  async function removeUnwanted({ instead }: Attempt, there: readonly Found[]): Promise<boolean> {
    // A newer thing with the same words stays.
    const isGivenUp = (thing: Found) => row.repeat !== 'adds' || instead === undefined || !says(thing, instead as Said);
    const unwanted = there.find(isGivenUp) ?? there[1];
    const taken = unwanted !== undefined && row.repeat !== 'sets' && (await row.takeBack?.(unwanted));
    return Boolean(taken && (taken.is !== 'refused' || taken.hasStayed));
  }

  /** Sets the user's last value again, after an older one has arrived. The new copy can be late too, so it is watched. */
  async function setAgain(attempt: Attempt, value: Said) {
    const copy: Attempt = { ...newAttempt(value), is: 'former', instead: value };
    await keep(copy);
    if ((await row.send(value, copy.mark, {})).is !== 'done') return;
    await row.arrived?.(value, undefined);
    // Only once: the next time the value can come from their other phone.
    await attempts.keep({ ...attempt, instead: undefined });
  }

  /** Finds out how an attempt ended, and tells. By itself it changes only values and things of its user's own. */
  async function followUp(attempt: Attempt) {
    const said = saidIn(attempt);
    const { is, mark, subject, instead, sentAt } = attempt;
    if (isFinal) {
      const outcome = await sendIt(said, mark, {});
      return outcome.is === 'unclear' ? undefined : tell(outcome.is === 'done' ? 'arrived' : 'lost', attempt);
    }
    const there = isSettled(attempt) || !row.look ? [] : await Promise.race([find(attempt), nextPress(subject)]);
    // The user has pressed again meanwhile: that press looks by itself.
    if (isPressed(subject) || !(await mine()).some(now => now.mark === mark && now.is === is)) return;
    if (is === 'unwanted') {
      if (await removeUnwanted(attempt, there)) return;
    } else if (there.length > 0) {
      const isOwnValue = row.repeat === 'sets' && row.isOwn;
      if (is === 'former' && isOwnValue && instead !== undefined) return setAgain(attempt, instead as Said);
      const found = there.at(-1);
      await row.arrived?.(said, found);
      await tell(is === 'open' ? 'arrived' : 'former', attempt, there);
      return arrivedLate.send({ said, found });
    }
    const isOver = !canStillArrive(attempt) && (row.look || is !== 'open' || Date.now() - sentAt > KEPT[row.repeat]);
    if (!isOver) return;
    if (is === 'open') await row.lost?.(said);
    if (is === 'open' && row.look) return tell('lost', attempt);
    await attempts.drop(attempt);
  }

  const turnOn = queues();
  /** The last press on each subject, until it ends. */
  const running = new Map<string, { said: Said; end: Promise<End<Found>> }>();
  const keyOf = (subject: string) => `${asker()} ${subject}`;
  const isPressed = (subject: string) => running.has(keyOf(subject));
  /** Ends the wait for a slow look: a press doesn't wait for it. */
  const interrupts = new Map<string, () => void>();
  const nextPress = (subject: string) => new Promise<[]>(end => interrupts.set(keyOf(subject), () => end([])));

  /** One thing after the other on each subject. */
  const inTurn = <Result>(subject: string, work: () => Promise<Result>) => inTurnOfAsker(turnOn(keyOf(subject)), work);

  registerRow(row.name, async subject => {
    // A press that runs looks by itself, and may wait for its user's answer: other looks don't wait for it.
    if (isPressed(subject)) return;
    await inTurn(subject, async () => {
      for (const attempt of await mine())
        if (attempt.subject === subject && !reading.has(attempt.mark) && !isPressed(subject)) await followUp(attempt);
    });
  });

  async function doOnce(said: Said, options: Options = {}): Promise<End<Found>> {
    const key = keyOf(row.subject(said));
    const now = running.get(key);
    // Two quick presses with the same words count as one.
    if (now && isSame(now.said, said)) return now.end;
    const end = forAsker(inTurn(row.subject(said), () => send(said, options)));
    running.set(key, { said, end });
    interrupts.get(key)?.();
    return end.finally(() => running.get(key)?.end === end && running.delete(key));
  }

  return Object.assign(doOnce, {
    arrivedLate,
    /** Called when the user has deleted something or gives it up: copies that still arrive are taken back. */
    unsend: async (isIt: (said: Said, mark: string) => boolean) =>
      void (await unsend(...(await mine()).filter(attempt => isIt(saidIn(attempt), attempt.mark)))),
    /** All that can still arrive, the newest last. */
    onTheWay: async () => (await mine()).map(saidIn),
  });
}
