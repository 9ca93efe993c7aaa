import { list } from '@/api/read';
import { entries } from '@/store/storage';

/** Keeps a list's first page as the service sent it, to be shown at the next visit until the new one has come. */
export const storedPage = <Item>(entry: string, read: (items: unknown[]) => Item[]) => ({
  keep(items: readonly unknown[] = []) {
    if (items.length > 0) entries.set(entry, JSON.stringify(items)).catch(() => undefined);
  },
  async stored(): Promise<Item[] | undefined> {
    const kept = await entries.get(entry);
    return kept ? read(list(JSON.parse(kept))) : undefined;
  },
});
