import { toast } from '@/platform/notices';
import { queue } from '@/platform/queue';
import { AskerLeft, asker, forAsker, owner, unlessLeft } from './asker';
import { outlasting } from './outlasting';
import { at, number, record, text } from './read';

/** News for a user: how something that they had sent has ended. */
export type News = {
  /** Names the subject: newer news with the same id replaces older. */
  id: string;
  text: string;
  /** A page that is opened with it, such as a receipt. */
  page?: { name: string; params: Record<string, unknown> };
  /** Said in a passing note that nobody has to answer. */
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

/** News that was told since the user signed in or the app started. */
const told = new Set<string>();
const own = (id: string) => `${asker()} ${id}`;

/**
 * News that users have yet to read. It is stored before it is told, and before the app forgets its subject: if the app
 * is closed in between, it is told at the next start.
 */
export const unread = {
  /** Stores it. Users who have left meanwhile read it when they come back. */
  note(news: News): Promise<unknown> {
    told.add(own(news.id));
    const noted = { ...news, user: owner(), since: Date.now() };
    return forAsker(kept.edit(all => [...all.filter(({ id }) => id !== news.id), noted]));
  },
  /**
   * Forgets what was read, but not newer news on the same subject. If that can't be stored now, it is told once more.
   */
  read(...news: readonly News[]): Promise<unknown> {
    const isRead = ({ id, text }: News) => news.some(read => read.id === id && read.text === text);
    return kept.edit(all => all.filter(each => !isRead(each))).catch(() => undefined);
  },
  /** The news that was left unread earlier. From now on it counts as told. */
  async take(): Promise<readonly News[]> {
    const left = (await forAsker(kept.all())).filter(({ id }) => !told.has(own(id)));
    for (const { id } of left) told.add(own(id));
    return left;
  },
  isTold: (id: string) => told.has(own(id)),
};

const inTurn = queue();

/**
 * Shows a passing note once no other is shown, and repeats it until there was time to read it. It fails where its user
 * leaves before, and the next user never sees it.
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
        // Another note has replaced it, and needs its time too.
        if (!wasSeen) return void setTimeout(sayIt, 3500, end);
        read();
        end();
      });
    };
    void inTurn(() => new Promise<void>(sayIt));
  });
}

/** Tells the user how something has ended, and keeps it until they have read it. Ends once it is stored. */
export async function tellUntilRead(news: News): Promise<void> {
  await unread.note(news).catch(unlessLeft);
  void say(news.text).then(
    () => unread.read(news),
    () => undefined,
  );
}
