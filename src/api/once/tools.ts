import { emitter } from '@/platform/emitter';
import { alert, dismiss, pageSeen, toast } from '@/platform/notices';
import { textOf } from '@/translations/useText';
import { wordOf } from '@/translations/words';
import { AskerLeft, forAsker, owner, unlessLeft } from '../asker';
import { tellUntilRead, unread } from '../unread';
import { type Attempt, attempts, newMark } from './attempts';
import { lookAgain } from './later';
import type { End, Late, Row, Sent } from './row';
import { words } from './words';

type Word = keyof typeof words;

/** In milliseconds, one after the other. What takes no longer than this to arrive is waited for. */
const PAUSES = [0, 1500, 3000];

/** Looks a few times whether something is there: what was just sent may still be on its way. */
export async function waitFor<Found>(look: () => Promise<Found | undefined>): Promise<Found | undefined> {
  for (const time of PAUSES) {
    await forAsker(new Promise(resolve => setTimeout(resolve, time)));
    const found = await look();
    if (found) return found;
  }
  return undefined;
}

/** The same for who has to know how it stands, also where that isn't it: nothing when no look got an answer. */
export async function lookFor<Now>(look: () => Promise<Now>, isIt: (now: Now) => boolean) {
  let last: { now: Now } | undefined;
  const found = await waitFor(async () => {
    last = (await look().then(now => ({ now }), unlessLeft)) ?? last;
    return last && isIt(last.now) ? last : undefined;
  });
  return found ?? last;
}

/** Ends when its user stops what is being sent. */
export const aborted = (signal?: AbortSignal) =>
  new Promise<undefined>(end => {
    signal?.addEventListener('abort', () => end(undefined));
    if (signal?.aborted) end(undefined);
  });

/** For a look at all that a service has, whatever was sent. */
export const anything: Sent = { mark: '', before: [] };

export type Tools<Said, Found> = ReturnType<typeof toolsFor<Said, Found>>;

/** What all ways of sending share: a row's attempts, and what its user hears of them. */
export function toolsFor<Said, Found>(row: Row<Said, Found>) {
  const sentence = (word: Word, said: Said) => wordOf(words, word, { what: row.what?.(said) ?? '' });
  let told: number | undefined;
  /** Who goes on has no use for what was told before. */
  function hush() {
    if (told !== undefined) dismiss(told);
    told = undefined;
  }
  /** Says how it stands. */
  function tell(word: Word, said: Said) {
    if (row.what) told = toast(sentence(word, said), 'long');
  }
  const newsOf = ({ mark }: Attempt) => `${row.name} ${mark}`;
  /**
   * Tells how something ended. That is noted before the app forgets it, and until the user has read it: if the app is closed
   * before, the next start tells.
   */
  async function untilRead(attempt: Attempt, text: string, tellIt?: (text: string) => Promise<unknown>) {
    if (owner() !== attempt.user) throw new AskerLeft();
    await tellUntilRead({ id: newsOf(attempt), text, isQuiet: true }, tellIt);
  }
  async function tellEnd(word: Word, attempt: Attempt, said: Said, tellIt?: (text: string) => Promise<unknown>) {
    if (row.what) await untilRead(attempt, sentence(word, said), tellIt);
  }
  /** Something has arrived whose end nobody knew. */
  const arrivedLate = emitter<Late<Said, Found>>();
  async function tellLate(attempt: Attempt, found?: Found) {
    const said = saidIn(attempt);
    await tellEnd('arrived', attempt, said);
    arrivedLate.send({ said, found });
  }
  /** Nobody else writes them. */
  const saidIn = (attempt: Attempt) => attempt.said as Said;
  /** Whether its page has said that it is there. */
  const isShown = (attempt: Attempt) => unread.isShown(newsOf(attempt));
  /** Whether something has arrived while its user can't know that, or couldn't as they pressed: they mean the same. */
  async function unheard(pressedAt = Date.now()) {
    const news = await unread.unknownAt(pressedAt);
    return (attempt: Attempt) => attempt.is === 'done' && news.includes(newsOf(attempt));
  }
  const attemptsOn = async (subject: string): Promise<readonly Attempt[]> =>
    (await attempts.all()).filter(attempt => attempt.row === row.name && attempt.subject === subject);
  const newAttempt = (said: Said, before: readonly string[] = []): Attempt => ({
    user: owner(),
    row: row.name,
    subject: row.subject(said),
    said,
    earlier: [],
    mark: newMark(),
    sentAt: Date.now(),
    is: 'open',
    before,
    lookalikes: [],
  });
  /** Nothing leaves that the phone couldn't remember. */
  const isKept = (...news: Attempt[]) => attempts.keep(...news).then(() => true, unlessLeft);

  /** The page in front tells that something has arrived. What is set again does no harm, everything else waits until that was seen. */
  async function leaveToPage(attempt: Attempt, isNeeded = false) {
    const waits = row.repeat !== 'sets' && row.what !== undefined;
    if (waits) await tellEnd('arrived', attempt, saidIn(attempt), pageSeen);
    if (!waits && !isNeeded) return attempts.drop(attempt);
    await attempts.keep({ ...attempt, is: 'done' });
    lookAgain();
  }

  /**
   * The service has it. That is remembered beside whatever older can still come, and where `staysKnown`: its own copy could
   * win over what is said next, or its page could go on with it.
   */
  async function settle(
    attempt: Attempt,
    { reply, found, staysKnown = false }: { reply?: unknown; found?: Found; staysKnown?: boolean },
  ): Promise<End<Found>> {
    const said = saidIn(attempt);
    const others = (await attemptsOn(attempt.subject)).filter(({ mark }) => mark !== attempt.mark);
    const isNeeded = staysKnown || others.length > 0 || attempt.earlier.length > 0;
    // An app that is closed in between finds it once more, rather than its form as if it had never been sent.
    await row.arrived?.(said, found);
    await leaveToPage(attempt, isNeeded);
    return { is: 'done', reply, found };
  }
  /** Nobody knows whether it has arrived. The app goes on looking. */
  async function leaveOpen(attempt: Attempt, isNews = true): Promise<End<Found>> {
    await attempts.keep(attempt);
    if (isNews) tell(row.look || row.repeat === 'sets' ? 'unclear' : 'unknown', saidIn(attempt));
    lookAgain();
    return { is: 'unclear', isTold: true };
  }
  const notSent = (why: 'noLine' | 'notStored'): End<Found> => ({
    is: 'refused',
    text: textOf('app', why),
    reply: undefined,
  });

  /** Their user has stopped them. Whatever has left the phone may arrive all the same, and is taken back then. */
  async function stop(stopped: readonly Attempt[], others: readonly Attempt[] = []): Promise<End<Found>> {
    await attempts.keep(...others, ...stopped.map(attempt => ({ ...attempt, is: 'unwanted' as const })));
    lookAgain();
    return { is: 'unclear', isTold: true };
  }

  function choose(question: Word, said: Said, no: Word, yes: Word) {
    hush();
    return new Promise<boolean>(answer =>
      alert('', sentence(question, said), [
        { text: wordOf(words, no), style: 'cancel', onPress: () => answer(false) },
        { text: wordOf(words, yes), onPress: () => answer(true) },
      ]),
    );
  }

  return {
    arrivedLate,
    attemptsOn,
    choose,
    hush,
    isKept,
    isShown,
    leaveOpen,
    leaveToPage,
    newAttempt,
    notSent,
    saidIn,
    settle,
    stop,
    tell,
    tellEnd,
    tellLate,
    unheard,
    untilRead,
  };
}
