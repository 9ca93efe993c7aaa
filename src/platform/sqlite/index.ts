/*
 * Opens and deletes the phone's database files, and wraps an open connection in the app's own
 * interface.
 */
import { deleteDatabaseAsync, openDatabaseAsync } from 'expo-sqlite';
import { expoDatabase, takeAlone } from './expoDatabase';
import type { SqlDatabase } from './sqlDatabase';

export { DatabaseBusy, type SqlDatabase, type SqlRow, type SqlValue } from './sqlDatabase';

export async function openDatabase(name: string): Promise<SqlDatabase> {
  const database = await openDatabaseAsync(name);
  // On failure this has already closed the connection, so the caller can delete the file.
  await takeAlone(database);
  return expoDatabase(database);
}

/** Deletes a database, which must be closed. */
export const deleteDatabase = (name: string): Promise<void> => deleteDatabaseAsync(name);
