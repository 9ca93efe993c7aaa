import { list } from '@/api/read';
import { entries } from '@/store/storage';

/** Keeps a list's first page as the service sent it, to be shown at the next visit until the new one has come. */
export function storedPage<Item>(entry: string, read: (items: unknown[]) => Item[]) {
  const readText = (text: string | null) => {
    try {
      return text ? read(list(JSON.parse(text))) : undefined;
    } catch {
      return undefined;
    }
  };
  return {
    keep(items: readonly unknown[] = []) {
      if (items.length > 0) entries.set(entry, JSON.stringify(items)).catch(() => undefined);
    },
    /** Comes at once where it was read or kept before. */
    stored() {
      const text = entries.atHand(entry);
      return text === undefined ? entries.get(entry).then(readText, () => undefined) : readText(text);
    },
  };
}
