import type { StoredRow } from './rows';
import type { RecordOf, TableName } from './tables';

/** A row of a live list, as it is stored and as the app sees it. */
export type ListedRow<Name extends TableName> = { row: StoredRow; record: RecordOf<Name> };

type Order = {
  /** The rows that were written: the list holds their old forms, `written` what fits it now. */
  ids: ReadonlySet<string>;
  /** The list is sorted by this place of a row, the highest first. */
  column: number;
  limit?: number;
};

/** As the database sorts: what has no value comes last, and rows of one value by their keys. */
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

/** Puts written rows into a list; nothing when rows that it doesn't hold may belong into it now. */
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
