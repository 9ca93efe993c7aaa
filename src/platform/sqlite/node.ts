import { DatabaseSync, type SQLOutputValue } from 'node:sqlite';
import { type SqlDatabase, type SqlValue, withTransactions } from './sqlDatabase';

export { DatabaseBusy, type SqlDatabase, type SqlRow, type SqlValue } from './sqlDatabase';

/**
 * Databases for tests, which use Node's own engine. They are in memory, and outlast their closing there as files do. If
 * the environment names a folder, they are in files that outlast the process.
 */
const databases = new Map<string, DatabaseSync>();

const place = (name: string) => (process.env.DATABASES ? `${process.env.DATABASES}/${name}` : ':memory:');

const plain = (value: SQLOutputValue): SqlValue => (typeof value === 'bigint' ? Number(value) : value);

export async function openDatabase(name: string): Promise<SqlDatabase> {
  const database = databases.get(name) ?? new DatabaseSync(place(name));
  databases.set(name, database);
  return withTransactions({
    async all(sql, params = []) {
      const rows = database.prepare(sql).all(...params);
      return rows.map(row => Object.fromEntries(Object.entries(row).map(([column, value]) => [column, plain(value)])));
    },
    async values(sql, params = []) {
      const statement = database.prepare(sql);
      statement.setReturnArrays(true);
      return statement.all(...params).map(row => Object.values(row).map(plain));
    },
    async run(sql, params = []) {
      database.prepare(sql).run(...params);
    },
    exec: async sql => database.exec(sql),
    close: async () => {},
  });
}

export async function deleteDatabase(name: string): Promise<void> {
  databases.get(name)?.close();
  databases.delete(name);
}
