import type { SqlDatabase } from '@/platform/sqlite';
import { storedColumns } from './rows';
import { type Column, type TableName, tableNames, tables } from './tables';

const VERSION = 6;

const sqlType: Record<Column['kind'], string> = {
  text: 'TEXT',
  number: 'NUMERIC',
  flag: 'INTEGER',
  date: 'INTEGER',
  list: 'TEXT',
  record: 'TEXT',
  json: 'TEXT',
};

function columnDefinitions(table: TableName) {
  return storedColumns(table).map(({ name, column, empty }) => ({
    name,
    sql: `"${name}" ${sqlType[column.kind]}${column.optional ? '' : ` NOT NULL DEFAULT ${empty === '' ? "''" : empty}`}`,
  }));
}

/** The columns of each table in the file; true for those of the primary key. */
type Found = Map<string, Map<string, boolean>>;

const index = (kind: string, table: TableName, names: string[]) =>
  `CREATE ${kind} IF NOT EXISTS "${table}_${names.join('_')}" ON "${table}" (${names.map(name => `"${name}"`)})`;

/** The statements that bring the file's tables up to date: new tables, new columns, indexes. */
function steps(found: Found): string[] {
  return tableNames.flatMap(table => {
    const there = found.get(table);
    const columns = columnDefinitions(table);
    const shape = there
      ? columns.filter(({ name }) => !there.has(name)).map(({ sql }) => `ALTER TABLE "${table}" ADD COLUMN ${sql}`)
      : [`CREATE TABLE "${table}" ("id" TEXT PRIMARY KEY NOT NULL, ${columns.map(({ sql }) => sql)})`];
    const key = there && !there.get('id') ? [index('UNIQUE INDEX', table, ['id'])] : [];
    return [...shape, ...key, ...tables[table].indexes.map(names => index('INDEX', table, names))];
  });
}

async function columnsFound(database: SqlDatabase): Promise<Found> {
  const rows = await database.values(
    "SELECT t.name, c.name, c.pk FROM sqlite_master t, pragma_table_info(t.name) c WHERE t.type = 'table'",
  );
  const found: Found = new Map();
  for (const [table, column, key] of rows) {
    const columns = found.get(String(table)) ?? new Map<string, boolean>();
    found.set(String(table), columns.set(String(column), Boolean(key)));
  }
  return found;
}

/**
 * Makes a new database, or brings an older one up to date and keeps its rows. It compares the file with the list of
 * tables, so it works for the files of all versions, and after an attempt that was interrupted.
 */
export async function prepareSchema(database: SqlDatabase): Promise<void> {
  const version = await database.values('PRAGMA user_version');
  const all = steps(await columnsFound(database));
  // A newer app's file keeps its version number, so that the newer app can use it again.
  if (Number(version[0]?.[0]) < VERSION) all.push(`PRAGMA user_version = ${VERSION}`);
  await database.transaction(() => database.exec(all.join(';')));
}
