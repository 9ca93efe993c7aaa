export type SqlValue = string | number | null | Uint8Array;
export type Row = Record<string, SqlValue>;

export type SqlDatabase = {
  all(sql: string, params?: SqlValue[]): Promise<Row[]>;
  /** The rows as lists, for results whose columns share a name. */
  values(sql: string, params?: SqlValue[]): Promise<SqlValue[][]>;
  run(sql: string, params?: SqlValue[]): Promise<void>;
  /** Several statements at once, without parameters. */
  exec(sql: string): Promise<void>;
  /** All of the work or nothing of it; transactions wait for each other. */
  transaction<Result>(work: () => Promise<Result>): Promise<Result>;
  close(): Promise<void>;
};

/** Another tab of this address holds the database; only the browser knows this case. */
export class DatabaseBusy extends Error {
  override name = 'DatabaseBusy';
}

export function withTransactions(connection: Omit<SqlDatabase, 'transaction'>): SqlDatabase {
  let last: Promise<unknown> = Promise.resolve();

  async function transact<Result>(work: () => Promise<Result>) {
    await connection.exec('BEGIN IMMEDIATE');
    try {
      const result = await work();
      await connection.exec('COMMIT');
      return result;
    } catch (error) {
      // The first error tells more than a failing rollback would.
      await connection.exec('ROLLBACK').catch(() => {});
      throw error;
    }
  }

  return {
    ...connection,
    transaction(work) {
      const mine = last.then(() => transact(work));
      last = mine.catch(() => {});
      return mine;
    },
  };
}
