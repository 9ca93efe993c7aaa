import { queue } from '@/platform/queue';
import { entries } from '@/store/storage';
import { owner } from './asker';
import { list } from './read';

/** In milliseconds: an entry of another user is forgotten after this time. */
const KEPT = 30 * 24 * 60 * 60_000;

type Form<Item> = {
  /** Reads one stored item; undefined for one that no version of the app has written. */
  read: (kept: unknown) => Item | undefined;
  ownerOf: (item: Item) => string;
  since: (item: Item) => number;
};

/**
 * A list that outlasts a sign-out, for what isn't over by then. It is stored encrypted, and each user sees only their
 * own items.
 */
export function outlasting<Item>(entry: string, { read, ownerOf, since }: Form<Item>) {
  const inTurn = queue();
  /** The list as it was last read, so that it is parsed only after a change. */
  let latest: { kept: string | null; all: readonly Item[] } | undefined;
  async function readAll(): Promise<readonly Item[]> {
    const known = entries.atHand(entry);
    const kept = known === undefined ? await entries.get(entry) : known;
    if (latest?.kept !== kept) latest = { kept, all: list(JSON.parse(kept ?? '[]')).flatMap(item => read(item) ?? []) };
    return latest?.all ?? [];
  }
  /** Works on the items of the user who asks, also where they sign out before it is their turn. */
  function forOwner<Result>(work: (isOwn: (item: Item) => boolean) => Promise<Result>): Promise<Result> {
    const user = owner();
    return inTurn(() => work(item => ownerOf(item) === user));
  }
  return {
    all: (): Promise<readonly Item[]> => forOwner(async isOwn => (await readAll()).filter(isOwn)),
    /** Ends when the change is stored for good, and fails when it couldn't be stored. */
    edit: (change: (own: readonly Item[]) => readonly Item[]): Promise<readonly Item[]> =>
      forOwner(async isOwn => {
        const all = await readAll();
        const own = change(all.filter(isOwn));
        const others = all.filter(item => !isOwn(item) && Date.now() - since(item) < KEPT);
        const left = [...others, ...own];
        const kept = JSON.stringify(left);
        // An empty list has no entry: looking for one is enough.
        await (left.length ? entries.set(entry, kept) : entries.remove(entry));
        latest = { kept, all: left };
        return own;
      }),
  };
}
