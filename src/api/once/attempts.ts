import { AskerLeft, asker, forAsker, owner } from '../asker';
import { outlasting } from '../outlasting';
import { at, list, number, text } from '../read';

const states = ['open', 'done', 'refused', 'replaced', 'unwanted'] as const;

/** Something that was sent and may still reach its service, or a copy of it. */
export type Attempt = {
  /** Whose it is. */
  user: string;
  /** What kind of thing it is. */
  row: string;
  subject: string;
  said: unknown;
  /** What it said earlier, the last at the end: a late copy of that could win. */
  earlier: readonly unknown[];
  mark: string;
  sentAt: number;
  /** What the states mean, and when each ends, stands in the README. */
  is: (typeof states)[number];
  /** What the service had on the subject before: the ids of its things, or how that which is set showed. */
  before: readonly string[];
  /** What it is there as, once that is known. */
  id?: string;
  /** Others, by their marks, that a service shows as it shows this one: what is there may be theirs. */
  lookalikes: readonly string[];
};

/** How long a request can be on its way. */
export const LONGEST_WAY = 10 * 60_000;
export const canStillArrive = ({ sentAt }: Pick<Attempt, 'sentAt'>) => Date.now() - sentAt <= LONGEST_WAY;

let lastMark = 0;
/** The time, as a number that no other attempt of this phone has. */
export function newMark(): string {
  lastMark = Math.max(Date.now(), lastMark + 1);
  return String(lastMark);
}

/** Older versions of the app stored an attempt's state as flags. Taken for open, what had arrived would be told as lost. */
const olderState = (kept: unknown): Attempt['is'] =>
  at(kept, 'isGivenUp') === true ? 'replaced' : at(kept, 'isDone') === true ? 'done' : 'open';

function readAttempt(kept: unknown): Attempt {
  const user = text(at(kept, 'user'));
  return {
    // Older versions told sign-ins apart, and not users.
    user: user === asker() ? owner() : user,
    row: text(at(kept, 'row')),
    subject: text(at(kept, 'subject')),
    said: at(kept, 'said'),
    earlier: list(at(kept, 'earlier') ?? at(kept, 'former')),
    mark: text(at(kept, 'mark')),
    sentAt: number(at(kept, 'sentAt')) ?? 0,
    is: states.find(state => state === at(kept, 'is')) ?? olderState(kept),
    before: list(at(kept, 'before')).map(text),
    id: text(at(kept, 'id')) || undefined,
    lookalikes: list(at(kept, 'lookalikes')).map(text),
  };
}

const kept = outlasting('attempts', {
  read: readAttempt,
  ownerOf: ({ user }) => user,
  since: ({ sentAt }) => sentAt,
});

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
      const newsOn = new Map(news.map(attempt => [attempt.mark, attempt]));
      const isNew = ({ mark }: Attempt) => !all.some(other => other.mark === mark);
      return [...all.map(other => newsOn.get(other.mark) ?? other), ...news.filter(isNew)];
    }, news[0]?.user),
  drop: (...gone: readonly Attempt[]) =>
    edit(all => all.filter(({ mark }) => !gone.some(attempt => attempt.mark === mark))),
};
