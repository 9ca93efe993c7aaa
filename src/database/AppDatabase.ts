import { useSyncExternalStore } from 'react';
import { emitter } from '@/platform/emitter';
import { DatabaseBusy, deleteDatabase, openDatabase, type SqlDatabase } from '@/platform/sqlite';
import { Database } from './Database';
import { MessageStatus } from './messageShape';
import { prepareSchema } from './schema';

/** The state of the database; "busy": another tab of this address holds it. */
type DatabaseState = 'opening' | 'open' | 'busy' | 'failed';

const NAME = 'Quorin.db';

let state: DatabaseState = 'opening';
let opening: Promise<SqlDatabase> | undefined;
/** Whether the last attempt to open it has failed, and no other has begun. */
let hasFailed = false;
const changed = emitter();

function setState(next: DatabaseState) {
  state = next;
  changed.send();
}

async function prepare(database: SqlDatabase) {
  await prepareSchema(database);
  // Messages and files that were being sent when the app ended don't go on by themselves: the user can send them again.
  await database.run(`UPDATE messages SET status = ${MessageStatus.ERROR} WHERE status = ${MessageStatus.TEMP}`);
  await database.run('UPDATE uploads SET error = 1');
}

async function open(): Promise<SqlDatabase> {
  try {
    const database = await openDatabase(NAME);
    await prepare(database).catch(async error => {
      await database.close();
      throw error;
    });
    setState('open');
    return database;
  } catch (error) {
    hasFailed = true;
    setState(error instanceof DatabaseBusy ? 'busy' : 'failed');
    throw error;
  }
}

const connect = () => {
  opening ??= open();
  return opening;
};

/** The one database of the app. */
export const AppDatabase = {
  /** Reads and writes wait until the database is open, and fail when it can't be opened. */
  active: new Database(connect),

  /** Opens the database, or tries again after a failure. The caller gets the error. */
  async setActiveDB(): Promise<void> {
    const isRetry = hasFailed;
    if (isRetry) opening = undefined;
    hasFailed = false;
    await connect();
    if (isRetry) AppDatabase.active.refresh();
  },

  /**
   * Removes all stored data, without leaving traces in the file. A file that can't be emptied is deleted and made anew.
   */
  async reset(): Promise<void> {
    try {
      await AppDatabase.active.action(write => write.reset());
      await (await connect()).compact();
    } catch {
      const database = await opening?.catch(() => undefined);
      await database?.close();
      await deleteDatabase(NAME);
      hasFailed = true;
      await AppDatabase.setActiveDB();
    }
  },
};

export const useDatabaseState = (): DatabaseState => useSyncExternalStore(changed.listen, () => state);
