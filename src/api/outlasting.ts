import { queue } from '@/platform/queue';
import { entries } from '@/store/storage';
import { owner } from './asker';
import { list } from './read';

/** In milliseconds: what nobody has signed in for since is forgotten. */
const KEPT = 30 * 24 * 60 * 60_000;

type Form<Item> = {
  /** Nothing for what no version of the app has written. */
  read: (kept: unknown) => Item | undefined;
  ownerOf: (item: Item) => string;
  since: (item: Item) => number;
};

/**
 * What isn't over when its user signs out, in an entry that outlasts that: it stays on the phone, encrypted, and only they see
 * it again.
 */
export function outlasting<Item>(entry: string, { read, ownerOf, since }: Form<Item>) {
  const inTurn = queue();
  /** What was read last: most looks find it unchanged. */
  let latest: { kept: string | null; all: readonly Item[] } | undefined;
  async function readAll(): Promise<readonly Item[]> {
    const known = entries.atHand(entry);
    const kept = known === undefined ? await entries.get(entry) : known;
    if (latest?.kept !== kept) latest = { kept, all: list(JSON.parse(kept ?? '[]')).flatMap(item => read(item) ?? []) };
    return latest?.all ?? [];
  }
  /** Belongs to who asks, also where they have signed out before it is their turn. */
  function forOwner<Result>(work: (isOwn: (item: Item) => boolean) => Promise<Result>): Promise<Result> {
    const user = owner();
    return inTurn(() => work(item => ownerOf(item) === user));
  }
  return {
    all: (): Promise<readonly Item[]> => forOwner(async isOwn => (await readAll()).filter(isOwn)),
    /** Ends when the change is on the phone for good, and fails when it couldn't be stored. */
    edit: (change: (own: readonly Item[]) => readonly Item[]): Promise<readonly Item[]> =>
      forOwner(async isOwn => {
        const all = await readAll();
        const own = change(all.filter(isOwn));
        const others = all.filter(item => !isOwn(item) && Date.now() - since(item) < KEPT);
        const left = [...others, ...own];
        const kept = JSON.stringify(left);
        // Whoever looks whether there is anything needn't read it.
        await (left.length ? entries.set(entry, kept) : entries.remove(entry));
        latest = { kept, all: left };
        return own;
      }),
  };
}
