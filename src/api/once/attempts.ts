import { forAsker } from '../asker';
import { outlasting } from '../outlasting';
import { at, list, number, text } from '../read';

const states = ['open', 'former', 'unwanted'] as const;

/** The mark of something that was sent, and the ids of the things that were there before it. */
export type Sent = { mark: string; before: readonly string[] };

/** Something that was sent, and whose end its user hasn't read yet. */
export type Attempt = Sent & {
  user: string;
  row: string;
  subject: string;
  said: unknown;
  sentAt: number;
  /** `former`: something else was sent since, or it is done. `unwanted`: its user has given it up. */
  is: (typeof states)[number];
  /** Sent in its place; the same as `said` when it is done. */
  instead?: unknown;
};

/** In ms: a request that was sent longer ago doesn't arrive any more. */
export const LONGEST_WAY = 3 * 60_000;
export const canStillArrive = ({ sentAt }: Pick<Attempt, 'sentAt'>) => Date.now() - sentAt <= LONGEST_WAY;
export const wasSentAgain = ({ sentAt, mark }: Attempt) => sentAt - Number(mark) > 1000;

let lastMark = 0;
/** The time in ms, different for each attempt of this phone. */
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

const edit = (change: (attempts: readonly Attempt[]) => readonly Attempt[]) => forAsker(kept.edit(change));

/** The attempts of the signed-in user, the oldest first. They stay stored after a sign-out. */
export const attempts = {
  all: () => forAsker(kept.all()),
  /** Adds attempts, or replaces those with the same mark: all of them or none. */
  keep: (...news: Attempt[]) =>
    edit(all => {
      const isNew = ({ mark }: Attempt) => !all.some(other => other.mark === mark);
      return [...all.map(old => news.find(({ mark }) => mark === old.mark) ?? old), ...news.filter(isNew)];
    }),
  drop: (...gone: readonly Attempt[]) =>
    edit(all => all.filter(({ mark }) => !gone.some(attempt => attempt.mark === mark))),
};
