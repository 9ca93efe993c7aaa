import type { SQLiteDatabase } from 'expo-sqlite';
import { type SqlDatabase, type SqlRow, withTransactions } from './sqlDatabase';

/**
 * Gives this connection the database file for itself, which makes each write five times as fast, in the browser too. No
 * data is lost if the app is killed. It must be the first statement.
 */
export async function takeAlone(database: SQLiteDatabase): Promise<void> {
  try {
    await database.execAsync('PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL');
  } catch (error) {
    // A damaged file fails here. It must be closed before it can be deleted.
    await database.closeAsync();
    throw error;
  }
}

/** The same package and engine run on phones and in the browser. */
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
