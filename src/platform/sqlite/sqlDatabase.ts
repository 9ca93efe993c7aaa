import { queue } from '../queue';

export type SqlValue = string | number | null | Uint8Array;
export type SqlRow = Record<string, SqlValue>;

export type SqlDatabase = {
  all(sql: string, params?: SqlValue[]): Promise<SqlRow[]>;
  /** The rows as lists, for results with several columns of the same name. */
  values(sql: string, params?: SqlValue[]): Promise<SqlValue[][]>;
  run(sql: string, params?: SqlValue[]): Promise<void>;
  /** Several statements at once, without parameters. */
  exec(sql: string): Promise<void>;
  /** Stores all of the work or none. Transactions run one at a time. */
  transaction<Result>(work: () => Promise<Result>): Promise<Result>;
  /** Removes deleted data from the files too: it would stay in free pages and in the log. */
  compact(): Promise<void>;
  close(): Promise<void>;
};

/** Another tab of this address holds the database, which happens only in browsers. */
export class DatabaseBusy extends Error {
  override name = 'DatabaseBusy';
}

/** The number of tries for a change: it needs the database for itself, and fails while a list is being read. */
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
      // The first error says more than one of the rollback would.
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
