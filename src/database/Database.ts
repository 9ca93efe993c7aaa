import type { SqlDatabase } from '@/platform/sqlite';
import { type ListedRow, mergeRows } from './merge';
import { type Query, selectSql } from './query';
import { columnIndex, type StoredRow, storedColumns, toRecord } from './rows';
import { type RecordOf, type TableName, tables } from './tables';
import { type Touched, Writer } from './Writer';

export type LiveQuery<Name extends TableName> = Query<Name> & {
  /** The properties whose changes are reported for rows that stay in the list; all of them by default. */
  columns?: readonly (keyof RecordOf<Name> & string)[];
};

type Watch = { table: TableName; topic?: unknown; refresh: (ids?: Set<string> | 'all') => void };

/** The local database: typed reads, writes in actions that run one at a time, and lists that stay up to date. */
export class Database {
  readonly #connect: () => Promise<SqlDatabase>;
  readonly #watches = new Set<Watch>();

  constructor(connect: () => Promise<SqlDatabase>) {
    this.#connect = connect;
  }

  async #rows<Name extends TableName>(table: Name, query: Query<Name>): Promise<StoredRow[]> {
    const { text, params } = selectSql(table, query);
    const sql = await this.#connect();
    return sql.values(text, params);
  }

  async fetch<Name extends TableName>(table: Name, query: Query<Name> = {}): Promise<RecordOf<Name>[]> {
    return (await this.#rows(table, query)).map(row => toRecord(table, row));
  }

  async get<Name extends TableName>(table: Name, id: string): Promise<RecordOf<Name> | undefined> {
    const [row] = await this.fetch(table, { where: { id } as Query<Name>['where'] });
    return row;
  }

  /**
   * Runs work that alone may write. Actions run one at a time, in the order of the calls, and each is stored whole or
   * not at all. An action must not wait for another one, nor for the network.
   */
  async action<Result>(work: (write: Writer) => Promise<Result>): Promise<Result> {
    const sql = await this.#connect();
    const writer = new Writer(sql);
    try {
      return await sql.transaction(() => work(writer));
    } finally {
      // After a failure too: a list may have been read during the work.
      this.#tell(writer.touched);
    }
  }

  /** Reads all observed lists again. */
  refresh() {
    for (const { refresh } of this.#watches) refresh();
  }

  #tell(touched: Touched) {
    for (const { table, topic, refresh } of this.#watches) {
      const write = touched.get(table);
      const { topics } = write ?? {};
      if (topics === 'all' || (topics && (topic === undefined || topics.has(String(topic))))) refresh(write?.ids);
    }
  }

  /**
   * Hands over the matching rows at once, and again whenever a write changes the list. Unchanged rows stay the same
   * objects. Ends with the returned function.
   */
  observe<Name extends TableName>(
    table: Name,
    { columns, ...query }: LiveQuery<Name>,
    listener: (rows: RecordOf<Name>[]) => void,
  ): () => void {
    const isTold = ({ property }: { property: string }) => !columns || columns.some(column => column === property);
    /** The positions, in a row, of the key and of the columns whose changes are reported. */
    const told = [0, ...storedColumns(table).flatMap((column, place) => (isTold(column) ? [place + 1] : []))];
    const isSame = (one: StoredRow, other: StoredRow) => one.every((value, place) => value === other[place]);

    let shown: ListedRow<Name>[] | undefined;
    let ended = false;
    let reading = false;
    let stale: Set<string> | 'all' | undefined;

    const read = async (wanted: Query<Name>): Promise<ListedRow<Name>[]> => {
      const rows = await this.#rows(table, wanted);
      const before = new Map(shown?.map(entry => [entry.row[0], entry]));
      return rows.map(row => {
        const known = before.get(row[0]);
        return known && isSame(row, known.row) ? known : { row, record: toRecord(table, row) };
      });
    };

    /** Reads only the changed rows where that is possible, so that a long list isn't read again for a single one. */
    const readChanged = async (ids: Set<string> | 'all'): Promise<ListedRow<Name>[]> => {
      const { where, newest, limit } = query;
      if (shown && newest && ids !== 'all' && ids.size < shown.length && where?.id === undefined) {
        const written = await read({ newest, where: { ...where, id: { in: [...ids] } } as Query<Name>['where'] });
        const merged = mergeRows(shown, written, { ids, limit, column: columnIndex(table, newest) });
        if (merged) return merged;
      }
      return read(query);
    };

    const update = async (ids: Set<string> | 'all') => {
      const entries = await readChanged(ids);
      if (ended) return;
      const isOther = (entry: ListedRow<Name>, place: number) => {
        const before = shown?.[place];
        return entry !== before && told.some(column => entry.row[column] !== before?.row[column]);
      };
      const changed = entries.length !== shown?.length || entries.some(isOther);
      shown = entries;
      if (changed) listener(entries.map(({ record }) => record));
    };

    /** Reads the list again. All writes that come during a reading cause one more. */
    const refresh = async (ids: Set<string> | 'all' = 'all') => {
      stale = ids === 'all' || stale === 'all' ? 'all' : new Set([...(stale ?? []), ...ids]);
      if (reading) return;
      reading = true;
      while (stale && !ended) {
        const changed = stale;
        stale = undefined;
        // After a failed reading, the next one reads the whole list.
        await update(changed).catch(() => {
          shown = undefined;
        });
      }
      reading = false;
    };

    const topic = tables[table].topic;
    const where: Record<string, unknown> = query.where ?? {};
    const watch: Watch = { table, topic: topic && where[topic], refresh };
    this.#watches.add(watch);
    refresh();
    return () => {
      ended = true;
      this.#watches.delete(watch);
    };
  }
}
