import type { SQLiteDatabase } from 'expo-sqlite';
import { type SqlDatabase, type SqlRow, withTransactions } from './sqlDatabase';

/**
 * Only this app uses the file, so SQLite needn't share it: each write takes a fifth of the time, in the browser too. A
 * killed app loses nothing by it. This has to be the first that is said to a database.
 */
export async function takeAlone(database: SQLiteDatabase): Promise<void> {
  try {
    await database.execAsync('PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL');
  } catch (error) {
    // A damaged file shows itself here. Only a closed one can be deleted.
    await database.closeAsync();
    throw error;
  }
}

/** Phones and the browser run the same engine behind the same package. */
export const expoDatabase = (database: SQLiteDatabase): SqlDatabase =>
  withTransactions({
    all: (sql, params = []) => database.getAllAsync<SqlRow>(sql, params),
    async values(sql, params = []) {
      const statement = await database.prepareAsync(sql);
      try {
        const result = await statement.executeForRawResultAsync<SqlRow>(params);
        return await result.getAllAsync();
      } finally {
        await statement.finalizeAsync();
      }
    },
    async run(sql, params = []) {
      await database.runAsync(sql, params);
    },
    exec: sql => database.execAsync(sql),
    close: () => database.closeAsync(),
  });
