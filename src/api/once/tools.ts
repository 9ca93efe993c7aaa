import { emitter } from '@/platform/emitter';
import { alert, dismiss, toast } from '@/platform/notices';
import { textOf } from '@/translations/useText';
import { wordOf } from '@/translations/words';
import { asker, unlessLeft } from '../asker';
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
    await new Promise(resolve => setTimeout(resolve, time));
    const found = await look();
    if (found) return found;
  }
  return undefined;
}

/** For a look at all that a service has, whatever was sent. */
export const anything: Sent = { mark: '', before: [] };

export type Tools<Said, Found> = ReturnType<typeof toolsFor<Said, Found>>;

/** What all ways of sending share: a row's attempts, and what its user hears of them. */
export function toolsFor<Said, Found>(row: Row<Said, Found>) {
  const sentence = (word: Word, said: Said) => wordOf(words, word, { what: row.what?.(said) ?? '' });
  let told: number | undefined;
  /** Who goes on, or reads more of it, has no use for what was told before. */
  function hush() {
    if (told !== undefined) dismiss(told);
    told = undefined;
  }
  function tell(word: Word, said: Said) {
    if (row.what) told = toast(sentence(word, said), 'long');
  }
  /** Something has arrived whose end nobody knew. */
  const arrivedLate = emitter<Late<Said, Found>>();
  function tellLate(said: Said, found?: Found) {
    tell('arrived', said);
    arrivedLate.send({ said, found });
  }

  /** Nobody else writes them. */
  const saidIn = (attempt: Attempt) => attempt.said as Said;
  const attemptsOn = async (subject: string) =>
    (await attempts.all()).filter(attempt => attempt.row === row.name && attempt.subject === subject);
  const newAttempt = (said: Said, before: readonly string[] = []): Attempt => ({
    user: asker(),
    row: row.name,
    subject: row.subject(said),
    said,
    earlier: [],
    mark: newMark(),
    sentAt: Date.now(),
    is: 'open',
    before,
    lookalikes: [],
    hasRivals: false,
  });
  /** Nothing leaves that the phone couldn't remember. */
  const isKept = (...news: Parameters<typeof attempts.keep>) => attempts.keep(...news).then(() => true, unlessLeft);

  /**
   * The service has it. That is remembered beside whatever older can still come, and where `staysKnown`: its own copy could
   * win over what is said next, or its page could go on with it.
   */
  async function settle(
    attempt: Attempt,
    { reply, found, staysKnown = false }: { reply?: unknown; found?: Found; staysKnown?: boolean },
  ): Promise<End<Found>> {
    const others = (await attemptsOn(attempt.subject)).filter(({ mark }) => mark !== attempt.mark);
    const isNeeded = staysKnown || others.length > 0 || attempt.earlier.length > 0;
    // An app that is closed in between finds it once more, rather than its form as if it had never been sent.
    await row.arrived?.(saidIn(attempt), found);
    await (isNeeded ? attempts.keep({ ...attempt, is: 'done' }) : attempts.drop(attempt));
    if (isNeeded) lookAgain();
    return { is: 'done', reply, found };
  }
  /** Nobody knows whether it has arrived. The app goes on looking. */
  async function leaveOpen(attempt: Attempt, isNews = true): Promise<End<Found>> {
    await attempts.keep(attempt);
    if (isNews) tell(row.look || row.repeat === 'sets' ? 'unclear' : 'unknown', saidIn(attempt));
    lookAgain();
    return { is: 'unclear', isTold: true };
  }
  /** Nothing was sent. */
  const notSent = (): End<Found> => ({ is: 'refused', text: textOf('app', 'noLine'), reply: undefined });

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
    leaveOpen,
    newAttempt,
    notSent,
    saidIn,
    settle,
    tell,
    tellLate,
  };
}
