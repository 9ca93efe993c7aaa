import { toast } from '@/platform/notices';
import { queue } from '@/platform/queue';
import { owner } from './asker';
import { outlasting } from './outlasting';
import { at, number, record, text } from './read';

/** What became of something that a user had sent. */
export type News = {
  /** Tells what it is about: newer words take the place of older ones. */
  id: string;
  text: string;
  /** What the user gets to see with it, such as a receipt. */
  page?: { name: string; params: Record<string, unknown> };
  /** Said in passing: nobody has to answer it. */
  isQuiet?: boolean;
};
type Kept = News & { user: string; since: number };

function readNews(kept: unknown): Kept {
  const name = text(at(kept, 'page', 'name'));
  return {
    id: text(at(kept, 'id')),
    text: text(at(kept, 'text')),
    page: name ? { name, params: record(at(kept, 'page', 'params')) } : undefined,
    isQuiet: at(kept, 'isQuiet') === true,
    user: text(at(kept, 'user')),
    since: number(at(kept, 'since')) ?? 0,
  };
}

const kept = outlasting<Kept>('unread', { read: readNews, ownerOf: ({ user }) => user, since: ({ since }) => since });

/** What this run of the app is telling, or has told; `page`: one in front of the user says it. */
const told = new Map<string, 'page' | 'word'>();

/**
 * What users have yet to read. It is noted before it is told and before the app forgets what it is about: where the app is
 * closed in between, the next start tells it.
 */
export const unread = {
  note(news: News, by: 'page' | 'word'): Promise<unknown> {
    told.set(news.id, by);
    return kept.edit(all => [...all.filter(({ id }) => id !== news.id), { ...news, user: owner(), since: Date.now() }]);
  },
  /** What can't be stored now is told once more. */
  read: (...ids: readonly string[]): Promise<unknown> =>
    kept.edit(all => all.filter(({ id }) => !ids.includes(id))).catch(() => undefined),
  /** What an earlier run has left. From now on it counts as being told. */
  async take(): Promise<readonly News[]> {
    const left = (await kept.all()).filter(({ id }) => !told.has(id));
    for (const { id } of left) told.set(id, 'word');
    return left;
  },
  /** Whether a page has said it since the app has started. */
  isShown: (id: string) => told.get(id) === 'page',
  /** What nobody can know yet who presses again. */
  unknown: async (): Promise<readonly string[]> =>
    (await kept.all()).map(({ id }) => id).filter(id => told.get(id) !== 'page'),
};

const inTurn = queue();

/** Says something in passing, once nothing else of the kind is said, and again until there was time to read it. */
export const say = (text: string): Promise<void> =>
  inTurn(
    () =>
      new Promise(read => {
        const sayIt = () => void toast(text, 'long', wasSeen => (wasSeen ? read() : sayIt()));
        sayIt();
      }),
  );
