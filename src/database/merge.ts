import type { StoredRow } from './rows';
import type { RecordOf, TableName } from './tables';

/** A row of a live list, as it is stored and as the app sees it. */
export type ListedRow<Name extends TableName> = { row: StoredRow; record: RecordOf<Name> };

type Order = {
  /** The keys of the written rows. The list holds them as they were; `written` holds those that belong into it now. */
  ids: ReadonlySet<string>;
  /** The column that the list is sorted by, as a position in a row; the highest value comes first. */
  column: number;
  limit?: number;
};

/** Sorts as the database does: rows without a value come last, and rows of the same value are sorted by key. */
function inOrder(column: number) {
  const sorts = [column, 0];
  return ({ row }: { row: StoredRow }, { row: other }: { row: StoredRow }): number => {
    for (const place of sorts) {
      const [one, two] = [row[place] ?? null, other[place] ?? null];
      if (one !== two) return two === null || (one !== null && one > two) ? -1 : 1;
    }
    return 0;
  };
}

/** Puts written rows into a list; undefined when the list may now need rows that it doesn't hold. */
export function mergeRows<Name extends TableName>(
  list: readonly ListedRow<Name>[],
  written: readonly ListedRow<Name>[],
  { ids, column, limit = Number.POSITIVE_INFINITY }: Order,
): ListedRow<Name>[] | undefined {
  const compare = inOrder(column);
  const last = list.at(-1);
  const merged = [...list.filter(({ row }) => !ids.has(String(row[0]))), ...written].sort(compare);
  if (!last || list.length < limit) return merged.slice(0, limit);
  const known = merged.filter(entry => compare(entry, last) <= 0);
  return known.length < limit ? undefined : known.slice(0, limit);
}
