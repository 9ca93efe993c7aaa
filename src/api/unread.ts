import { pageSeen, toast } from '@/platform/notices';
import { queue } from '@/platform/queue';
import { AskerLeft, asker, forAsker, owner, unlessLeft } from './asker';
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

/** What is told, or was, since its user has signed in or the app has started; `page`: one in front of them says it. */
const told = new Map<string, 'page' | 'word'>();
const own = (id: string) => `${asker()} ${id}`;
/** When each was read, since the app has started. */
const readAt = new Map<string, number>();

/**
 * What users have yet to read. It is noted before it is told and before the app forgets what it is about: where the app is
 * closed in between, the next start tells it.
 */
export const unread = {
  /** Who has left meanwhile hears it when they come back. */
  note(news: News, by: 'page' | 'word'): Promise<unknown> {
    told.set(own(news.id), by);
    const noted = { ...news, user: owner(), since: Date.now() };
    return forAsker(kept.edit(all => [...all.filter(({ id }) => id !== news.id), noted]));
  },
  /** Newer words on the same thing have yet to be read. What can't be stored now is told once more. */
  read(...news: readonly News[]): Promise<unknown> {
    for (const { id } of news) readAt.set(id, Date.now());
    const isRead = ({ id, text }: News) => news.some(read => read.id === id && read.text === text);
    return kept.edit(all => all.filter(each => !isRead(each))).catch(() => undefined);
  },
  /** What was left unread before. From now on it counts as being told. */
  async take(): Promise<readonly News[]> {
    const left = (await forAsker(kept.all())).filter(({ id }) => !told.has(own(id)));
    for (const { id } of left) told.set(own(id), 'word');
    return left;
  },
  isTold: (id: string) => told.has(own(id)),
  /** Whether a page has said it. */
  isShown: (id: string) => told.get(own(id)) === 'page',
  /** What its user couldn't know yet at a time. */
  async unknownAt(time: number): Promise<readonly string[]> {
    const left = (await forAsker(kept.all())).map(({ id }) => id);
    const readSince = [...readAt].filter(([, readTime]) => readTime > time).map(([id]) => id);
    return [...left, ...readSince].filter(id => !unread.isShown(id));
  },
};

const inTurn = queue();

/**
 * Says something in passing, once nothing else of the kind is said, and again until there was time to read it. Where its
 * user leaves before, it fails, and nobody else hears it.
 */
export function say(text: string): Promise<void> {
  const user = asker();
  return new Promise((read, leave) => {
    const sayIt = (end: () => void) => {
      if (asker() !== user) {
        leave(new AskerLeft());
        return end();
      }
      toast(text, 'long', wasSeen => {
        // Another word has taken its place, and is to be read too.
        if (!wasSeen) return void setTimeout(sayIt, 3500, end);
        read();
        end();
      });
    };
    void inTurn(() => new Promise<void>(sayIt));
  });
}

/** Tells what became of something, and remembers it until that was read. Ends once it is noted. */
export async function tellUntilRead(news: News, tellIt: (text: string) => Promise<unknown> = say): Promise<void> {
  await unread.note(news, tellIt === pageSeen ? 'page' : 'word').catch(unlessLeft);
  void tellIt(news.text).then(
    () => unread.read(news),
    () => undefined,
  );
}
