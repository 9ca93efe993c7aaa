import { alert, toast } from '@/platform/notices';
import { queue } from '@/platform/queue';
import { signal } from '@/platform/signal';
import { textOf } from '@/translations/useText';
import { wordOf } from '@/translations/words';
import { AskerLeft, asker, unlessLeft } from '../asker';
import { text } from '../read';
import { type Attempt, attempts } from './attempts';
import { lookAgain, takeRow } from './later';
import type { End, Late, Options, Row, Sent } from './row';
import { words } from './words';

/** So long a request can be on its way. */
export const LATEST = 10 * 60_000;
/** What takes no longer than this to arrive is waited for. */
const LOOKS = [0, 1500, 3000];
const rest = (time: number) => new Promise(resolve => setTimeout(resolve, time));

const nothing: Sent = { mark: '', before: [] };
let lastMark = 0;
/** The time, as a number that no other attempt of this phone has. */
function newMark(): string {
  lastMark = Math.max(Date.now(), lastMark + 1);
  return String(lastMark);
}

const isLate = ({ sentAt }: Attempt) => Date.now() - sentAt > LATEST;
/** Whether the same was said. */
export const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

/** What was typed, without what services leave out: blanks around it, and a phone's own line ends. */
const plain = (typed: unknown) => text(typed).replaceAll('\r\n', '\n').trim();
/** Whether a service has a text as it was typed. */
export const isTyped = (found: unknown, typed: unknown) => plain(found) === plain(typed);

/** Has a service do each thing of a kind once, and as it was said last, whatever the line does. */
export function once<Said, Found extends { id: string } = { id: string }>(row: Row<Said, Found>) {
  const { look, repeat, says = () => true, isAgain = () => true } = row;
  const turns = new Map<string, ReturnType<typeof queue>>();
  const running = new Map<string, { said: Said; end: Promise<End<Found>> }>();

  const isRunning = (subject: string) => running.has(`${asker()} ${subject}`);

  /** One thing after the other on each subject. */
  function inTurn<Result>(subject: string, work: () => Promise<Result>): Promise<Result> {
    const user = asker();
    const key = `${user} ${subject}`;
    const turn = turns.get(key) ?? queue();
    turns.set(key, turn);
    return turn(async () => {
      if (asker() !== user) throw new AskerLeft();
      return work();
    });
  }

  const sentence = (word: keyof typeof words, said: Said) => wordOf(words, word, { what: row.what?.(said) ?? '' });
  const tell = (word: keyof typeof words, said: Said) => row.what && toast(sentence(word, said), 'long');
  /** Something has arrived whose end nobody knew. */
  const arrivedLate = signal<Late<Said, Found>>();
  function tellLate(said: Said, found?: Found) {
    tell('arrived', said);
    arrivedLate.send({ said, found });
  }
  /** Nobody else writes them. */
  const saidIn = (attempt: Attempt) => attempt.said as Said;
  const openOn = async (subject: string) =>
    (await attempts.all()).filter(attempt => attempt.row === row.name && attempt.subject === subject);
  const begin = (said: Said, before: readonly string[] = []): Attempt => ({
    user: asker(),
    row: row.name,
    subject: row.subject(said),
    said,
    mark: newMark(),
    sentAt: Date.now(),
    before,
    former: [],
    twins: 0,
  });

  const corrected = (attempt: Attempt, said: Said): Attempt =>
    isSame(attempt.said, said)
      ? { ...attempt, sentAt: Date.now() }
      : { ...attempt, sentAt: Date.now(), said, former: [...attempt.former, attempt.said], isDone: false };

  /** What has come since an attempt began, and isn't known to be another one. */
  async function newSince(attempt: Attempt): Promise<readonly Found[]> {
    const all = (await look?.(saidIn(attempt), attempt)) ?? [];
    // A copy of what was taken back already comes under its mark, but as a new thing.
    if (attempt.id && !(attempt.isGivenUp && repeat === 'marked')) return all.filter(({ id }) => id === attempt.id);
    const others = (await openOn(attempt.subject)).filter(({ mark }) => mark !== attempt.mark).map(({ id }) => id);
    return all.filter(({ id }) => !attempt.before.includes(id) && !others.includes(id));
  }
  async function find(attempt: Attempt): Promise<Found | undefined> {
    const found = await newSince(attempt);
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

  /** The service has it. It is remembered beside others that may still come: a copy of those is told by their number. */
  async function settle(attempt: Attempt, reply: unknown, found?: Found): Promise<End<Found>> {
    const others = (await openOn(attempt.subject)).filter(({ mark }) => mark !== attempt.mark);
    const isOver = !(row.isOne && attempt.wasUnclear);
    const isAlone = others.length === 0 && attempt.former.length === 0 && isOver;
    const id = attempt.id || found?.id || row.idIn?.(reply);
    // An app that is closed in between finds it once more, rather than its form as if it had never been sent.
    await row.arrived?.(saidIn(attempt), found);
    await (isAlone ? attempts.drop(attempt) : attempts.keep({ ...attempt, id, isDone: true }));
    if (!isAlone) lookAgain();
    return { is: 'done', reply, found };
  }
  /** Nothing was sent. */
  const notSent = (): End<Found> => ({ is: 'refused', text: textOf('app', 'noLine'), reply: undefined });
  async function unclear(attempt: Attempt, isNews = true): Promise<End<Found>> {
    await attempts.keep({ ...attempt, wasUnclear: true });
    if (isNews) tell(look || repeat === 'sets' ? 'unclear' : 'unknown', saidIn(attempt));
    lookAgain();
    return { is: 'unclear', isTold: true };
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

  type Word = keyof typeof words;
  const choose = (question: Word, said: Said, no: Word, yes: Word) =>
    new Promise<boolean>(answer =>
      alert('', sentence(question, said), [
        { text: wordOf(words, no), style: 'cancel', onPress: () => answer(false) },
        { text: wordOf(words, yes), onPress: () => answer(true) },
      ]),
    );
  /** Whether the user wants to send something although what was said before may still arrive. */
  const insists = (said: Said) => choose('held', said, 'wait', 'sendNow');
  /** Of what there can be several alike: whether the next one is meant in the place of one that may still arrive. */
  const isReplaced = (said: Said) => choose('which', said, 'another', 'inItsPlace');

  /** Nothing leaves that the phone couldn't remember. */
  const isKept = (...news: Parameters<typeof attempts.keep>) => attempts.keep(...news).then(() => true, unlessLeft);

  async function add(said: Said, { before: known, ...watch }: Options): Promise<End<Found>> {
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
      if (isOpen && row.what && !(await insists(saidIn(last)))) {
        return { is: 'unclear', isTold: true };
      }
    }
    const there = known || isRepeated ? [] : look ? await look(said, nothing).catch(unlessLeft) : [];
    // Nothing is sent now, but what went before can still come.
    if (!there) return last && !last.isDone ? unclear(last) : notSent();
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

  /** Only one can be there, the first that came. Once it is, this tells what it says, as far as anybody can know. */
  async function judge(tries: readonly Attempt[], said: Said, found?: Found): Promise<End<Found> | undefined> {
    const able = found ? tries.filter(({ before }) => !before.includes(found.id)) : [];
    if (!found || able.length === 0) return undefined;
    const alike = able.filter(attempt => says(found, saidIn(attempt)));
    const could = alike.length > 0 ? alike : able;
    const isIt = could.every(attempt => isSame(attempt.said, said));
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

  async function addOnly(said: Said, { before: _, ...watch }: Options): Promise<End<Found>> {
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

  /** Whether the service has it as it was said. */
  async function stands(said: Said, times = look ? LOOKS : []): Promise<boolean> {
    for (const time of times) {
      await rest(time);
      const found = await look?.(said, nothing).catch(unlessLeft);
      if (found?.some(each => says(each, said))) return true;
    }
    return false;
  }

  async function set(said: Said, { before: _, ...watch }: Options): Promise<End<Found>> {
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
  async function keepSet(open: readonly Attempt[]) {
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

  async function keepOnly(open: readonly Attempt[]) {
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
  async function keepOne(open: readonly Attempt[]) {
    for (const attempt of open) {
      const said = saidIn(attempt);
      if (attempt.isGivenUp) await undoCopies(attempt, open);
      else if (!attempt.isDone || attempt.former.length > 0) {
        const found = await find(attempt);
        // Who has pressed again meanwhile goes on from here, and doesn't begin anew.
        if (isRunning(attempt.subject)) return;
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

  const senders = { sets: set, marked: add, adds: add, refused: addOnly };
  const keepers = { sets: keepSet, marked: keepOne, adds: keepOne, refused: keepOnly };

  takeRow(row.name, async subject => {
    // What is being sent looks by itself, and may wait for its user's answer. Nothing else waits for that.
    if (isRunning(subject)) return;
    await inTurn(subject, async () => {
      const open = await openOn(subject);
      await keepers[repeat](open);
    });
  });

  async function doOnce(said: Said, options: Options = {}): Promise<End<Found>> {
    const subject = row.subject(said);
    const key = `${asker()} ${subject}`;
    const now = running.get(key);
    // Two quick presses are one.
    if (now && isSame(now.said, said)) return now.end;
    const end = inTurn(subject, () => senders[repeat](said, options)).catch((error): End<Found> => {
      if (error instanceof AskerLeft) throw error;
      tell('unclear', said);
      return { is: 'unclear', isTold: true };
    });
    running.set(key, { said, end });
    try {
      return await end;
    } finally {
      if (running.get(key)?.end === end) running.delete(key);
    }
  }
  /** What got no answer yet, the newest last; of what is set only the last word. */
  const open = async () => {
    const mine = (await attempts.all()).filter(attempt => attempt.row === row.name);
    const isLast = (attempt: Attempt) =>
      repeat !== 'sets' || attempt === mine.findLast(({ subject }) => subject === attempt.subject);
    return mine.filter(attempt => !attempt.isDone && !attempt.isGivenUp && isLast(attempt)).map(saidIn);
  };
  return Object.assign(doOnce, { arrivedLate, open, isReplaced });
}
