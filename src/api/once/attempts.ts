import { AskerLeft, forAsker, owner } from '../asker';
import { outlasting } from '../outlasting';
import { at, list, number, text } from '../read';

const states = ['open', 'former', 'unwanted'] as const;

/** What is known of something that was sent: its mark, and the ids of what its service had on the subject before. */
export type Sent = { mark: string; before: readonly string[] };

/** Something that was sent, and of which its user hasn't read yet what became of it. */
export type Attempt = Sent & {
  user: string;
  row: string;
  subject: string;
  said: unknown;
  sentAt: number;
  /** `former`: something else was said since. `unwanted`: its user has stopped it, so it goes where it comes after all. */
  is: (typeof states)[number];
  /** What was said in its place. */
  instead?: unknown;
};

/** How long a request can be on its way. */
export const LONGEST_WAY = 3 * 60_000;
export const canStillArrive = ({ sentAt }: Pick<Attempt, 'sentAt'>) => Date.now() - sentAt <= LONGEST_WAY;

let lastMark = 0;
/** The time, as a number that no other attempt of this phone has. */
export function newMark(): string {
  lastMark = Math.max(Date.now(), lastMark + 1);
  return String(lastMark);
}

function readAttempt(kept: unknown): Attempt | undefined {
  const is = states.find(state => state === at(kept, 'is'));
  return (
    is && {
      user: text(at(kept, 'user')),
      row: text(at(kept, 'row')),
      subject: text(at(kept, 'subject')),
      said: at(kept, 'said'),
      mark: text(at(kept, 'mark')),
      sentAt: number(at(kept, 'sentAt')) ?? 0,
      is,
      instead: at(kept, 'instead'),
      before: list(at(kept, 'before')).map(text),
    }
  );
}

const kept = outlasting('attempts', { read: readAttempt, ownerOf: ({ user }) => user, since: ({ sentAt }) => sentAt });

/** Ends when the change is on the phone for good, and fails when it couldn't be stored. */
const edit = (change: (attempts: readonly Attempt[]) => readonly Attempt[], user = owner()) =>
  forAsker(
    kept.edit(all => {
      if (owner() !== user) throw new AskerLeft();
      return change(all);
    }),
  );

/** The attempts of who is signed in, the oldest first. They outlive the app, and wait for their user after the sign-out. */
export const attempts = {
  all: () => forAsker(kept.all()),
  /** Takes them in, or the news about them: all or nothing, whenever the app is closed. */
  keep: (...news: Attempt[]) =>
    edit(all => {
      const isNew = ({ mark }: Attempt) => !all.some(other => other.mark === mark);
      return [...all.map(old => news.find(({ mark }) => mark === old.mark) ?? old), ...news.filter(isNew)];
    }, news[0]?.user),
  drop: (...gone: readonly Attempt[]) =>
    edit(all => all.filter(({ mark }) => !gone.some(attempt => attempt.mark === mark))),
};
