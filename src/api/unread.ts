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
};
type Kept = News & { user: string; since: number };

function readNews(kept: unknown): Kept {
  const name = text(at(kept, 'page', 'name'));
  return {
    id: text(at(kept, 'id')),
    text: text(at(kept, 'text')),
    page: name ? { name, params: record(at(kept, 'page', 'params')) } : undefined,
    user: text(at(kept, 'user')),
    since: number(at(kept, 'since')) ?? 0,
  };
}

const kept = outlasting<Kept>('unread', { read: readNews, ownerOf: ({ user }) => user, since: ({ since }) => since });

/** What this run of the app is telling, or has told. */
const told = new Set<string>();

/**
 * What users have yet to read. It is noted before it is told and before the app forgets what it is about: where the app is
 * closed in between, the next start tells it.
 */
export const unread = {
  note(news: News): Promise<unknown> {
    told.add(news.id);
    return kept.edit(all => [...all.filter(({ id }) => id !== news.id), { ...news, user: owner(), since: Date.now() }]);
  },
  /** What can't be stored now is told once more. */
  read: (...ids: readonly string[]): Promise<unknown> =>
    kept.edit(all => all.filter(({ id }) => !ids.includes(id))).catch(() => undefined),
  /** What an earlier run has left. From now on it counts as being told. */
  async take(): Promise<readonly News[]> {
    const left = (await kept.all()).filter(({ id }) => !told.has(id));
    for (const { id } of left) told.add(id);
    return left;
  },
};
