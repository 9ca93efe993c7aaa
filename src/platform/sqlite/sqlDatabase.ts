import { queue } from '../queue';

export type SqlValue = string | number | null | Uint8Array;
export type SqlRow = Record<string, SqlValue>;

export type SqlDatabase = {
  all(sql: string, params?: SqlValue[]): Promise<SqlRow[]>;
  /** The rows as lists, for results whose columns share a name. */
  values(sql: string, params?: SqlValue[]): Promise<SqlValue[][]>;
  run(sql: string, params?: SqlValue[]): Promise<void>;
  /** Several statements at once, without parameters. */
  exec(sql: string): Promise<void>;
  /** All of the work or nothing of it; transactions wait for each other. */
  transaction<Result>(work: () => Promise<Result>): Promise<Result>;
  /** Takes what was deleted out of the files too, where it would still stand in free pages and in the log. */
  compact(): Promise<void>;
  close(): Promise<void>;
};

/** Another tab of this address holds the database; only the browser knows this case. */
export class DatabaseBusy extends Error {
  override name = 'DatabaseBusy';
}

/** A change needs the database for itself, and a list may just be read: then it is tried again, so many times. */
const ATTEMPTS = 40;
const PAUSE = 25;

async function compact({ exec }: Pick<SqlDatabase, 'exec'>) {
  for (let left = ATTEMPTS; ; left -= 1) {
    try {
      return await exec('VACUUM; PRAGMA wal_checkpoint(TRUNCATE)');
    } catch (error) {
      if (left === 0) throw error;
      await new Promise(resolve => setTimeout(resolve, PAUSE));
    }
  }
}

export function withTransactions(connection: Omit<SqlDatabase, 'transaction' | 'compact'>): SqlDatabase {
  const inTurn = queue();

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
    transaction: work => inTurn(() => transact(work)),
    compact: () => inTurn(() => compact(connection)),
  };
}
