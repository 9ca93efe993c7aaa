import { list } from '@/api/read';
import { entries } from '@/store/storage';

/** Keeps an answer as the service sent it, to be shown at the next visit until the new one has come. */
export function storedAnswer<Data>(entry: string, read: (answer: unknown) => Data | undefined) {
  const readText = (text: string | null) => {
    try {
      return text ? read(JSON.parse(text)) : undefined;
    } catch {
      return undefined;
    }
  };
  return {
    keep: (answer: unknown) => void entries.set(entry, JSON.stringify(answer)).catch(() => undefined),
    /** Returned at once if it was read or kept before. */
    stored() {
      const text = entries.atHand(entry);
      return text === undefined ? entries.get(entry).then(readText, () => undefined) : readText(text);
    },
  };
}

/**
 * The same for the first page of a list. It is kept as `read` returns it, without unused fields, so `read` must also
 * accept its own results.
 */
export function storedPage<Item>(entry: string, read: (items: unknown[]) => Item[]) {
  const { keep, stored } = storedAnswer(entry, items => read(list(items)));
  return {
    keep: (items: readonly unknown[] = []) => {
      const shown = read([...items]);
      if (shown.length > 0) keep(shown);
    },
    stored,
  };
}
