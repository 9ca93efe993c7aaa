import { deleteDatabaseAsync, openDatabaseAsync } from 'expo-sqlite';
import { expoDatabase } from './expoDatabase';
import type { SqlDatabase } from './sqlDatabase';

export { DatabaseBusy, type Row, type SqlDatabase, type SqlValue } from './sqlDatabase';

export const openDatabase = async (name: string): Promise<SqlDatabase> => expoDatabase(await openDatabaseAsync(name));

/** The database must be closed. */
export const deleteDatabase = (name: string): Promise<void> => deleteDatabaseAsync(name);
