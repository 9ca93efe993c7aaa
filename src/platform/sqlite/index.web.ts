import type { SQLiteDatabase } from 'expo-sqlite';
import { nextDatabase } from '@/platform/device/nextDatabase';
import { expoDatabase, takeAlone } from './expoDatabase';
import { DatabaseBusy, type SqlDatabase } from './sqlDatabase';

export { DatabaseBusy, type SqlDatabase, type SqlRow, type SqlValue } from './sqlDatabase';

/** The engine is big, so it is loaded while the app starts, not before. */
const engine = () => import('expo-sqlite');

/** In milliseconds: a page that is being closed still holds the database for a moment. */
const PATIENCE = 3000;

let held: Promise<void> | undefined;

/** Holds the database for this tab until the page is left. */
function holdDatabase(): Promise<void> {
  held ??= new Promise<void>((resolve, reject) => {
    navigator.locks
      .request('database', { signal: AbortSignal.timeout(PATIENCE) }, () => {
        resolve();
        return new Promise(() => {});
      })
      .catch(() => {
        held = undefined;
        reject(new DatabaseBusy('Another tab of this address holds the database'));
      });
  });
  return held;
}

/** Opens the file, with several tries: the lock can be free a moment before the file is. */
async function openFile(name: string): Promise<SQLiteDatabase> {
  const { openDatabaseAsync } = await engine();
  const until = Date.now() + PATIENCE;
  for (;;) {
    try {
      return await openDatabaseAsync(name);
    } catch (error) {
      if (Date.now() > until) throw error;
      await new Promise(resolve => setTimeout(resolve, 100));
    }
  }
}

async function putInPlace(file: Uint8Array, destDatabase: SQLiteDatabase) {
  const { backupDatabaseAsync, deserializeDatabaseAsync } = await engine();
  const sourceDatabase = await deserializeDatabaseAsync(file);
  await backupDatabaseAsync({ sourceDatabase, destDatabase });
  await sourceDatabase.closeAsync();
}

export async function openDatabase(name: string): Promise<SqlDatabase> {
  await holdDatabase();
  const database = await openFile(name);
  await takeAlone(database);
  const file = await nextDatabase.take();
  if (file) {
    await putInPlace(file, database);
    await takeAlone(database);
  }
  return expoDatabase(database);
}

/** Deletes a database, which must be closed. */
export async function deleteDatabase(name: string): Promise<void> {
  await holdDatabase();
  const { deleteDatabaseAsync } = await engine();
  await deleteDatabaseAsync(name);
}
