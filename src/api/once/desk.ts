import { alert, dismiss, toast } from '@/platform/notices';
import { signal } from '@/platform/signal';
import { textOf } from '@/translations/useText';
import { wordOf } from '@/translations/words';
import { asker, unlessLeft } from '../asker';
import { type Attempt, attempts, newMark } from './attempts';
import { lookAgain } from './later';
import type { End, Late, Row, Sent } from './row';
import { words } from './words';

type Word = keyof typeof words;

/** What takes no longer than this to arrive is waited for. */
export const LOOKS = [0, 1500, 3000];
export const rest = (time: number) => new Promise(resolve => setTimeout(resolve, time));
/** For a look at all that is there. */
export const nothing: Sent = { mark: '', before: [] };

export type Desk<Said, Found extends { id: string }> = ReturnType<typeof deskOf<Said, Found>>;

/** What all ways of sending share: a row's attempts, and what its user hears of them. */
export function deskOf<Said, Found extends { id: string }>(row: Row<Said, Found>) {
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
    if (isNews) tell(row.look || row.repeat === 'sets' ? 'unclear' : 'unknown', saidIn(attempt));
    lookAgain();
    return { is: 'unclear', isTold: true };
  }

  const choose = (question: Word, said: Said, no: Word, yes: Word) =>
    new Promise<boolean>(answer =>
      alert('', sentence(question, said), [
        { text: wordOf(words, no), style: 'cancel', onPress: () => answer(false) },
        { text: wordOf(words, yes), onPress: () => answer(true) },
      ]),
    );
  /** Nothing leaves that the phone couldn't remember. */
  const isKept = (...news: Parameters<typeof attempts.keep>) => attempts.keep(...news).then(() => true, unlessLeft);

  return { arrivedLate, begin, choose, hush, isKept, notSent, openOn, saidIn, settle, tell, tellLate, unclear };
}
