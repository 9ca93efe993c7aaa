import type { SqlValue } from '@/platform/sqlite';
import { selectList, storedColumns, toStored } from './rows';
import type { RecordOf, TableName } from './tables';

type Value = string | number | boolean | Date | null;

/** The condition for a property: its exact value, or a comparison. Conditions are plain data. */
type Test =
  | Value
  | { not: Value }
  | { in: readonly string[] }
  | { notIn: readonly string[] }
  | { contains: string }
  | { before: Date }
  | { after: Date };

export type Where<Name extends TableName> = { [Property in keyof RecordOf<Name>]?: Test };

export type Query<Name extends TableName> = {
  where?: Where<Name>;
  /** Sorts by this property, the latest or highest first. */
  newest?: keyof RecordOf<Name> & string;
  limit?: number;
};

type Sql = { text: string; params: SqlValue[] };

/** The column of a property, and how its values are stored. */
function columnOf(table: TableName, property: string) {
  const column = storedColumns(table).find(candidate => candidate.property === property);
  if (!column && property !== 'id') throw new Error(`${table} has no ${property}`);
  return {
    name: `"${column?.name ?? 'id'}"`,
    stored: (value: unknown): SqlValue =>
      column && value !== null ? toStored(column, value) : (value as string | null),
  };
}

/** A list of any length, passed as one parameter. */
const listed = '(SELECT value FROM json_each(?))';

function testSql(table: TableName, property: string, test: Test | undefined): Sql {
  const { name, stored } = columnOf(table, property);
  // An unknown value matches nothing: otherwise one room's messages would become those of all rooms.
  if (test === undefined) return { text: 'FALSE', params: [] };
  if (test === null || typeof test !== 'object' || test instanceof Date) {
    return { text: `${name} IS ?`, params: [stored(test)] };
  }
  if ('not' in test) return { text: `${name} IS NOT ?`, params: [stored(test.not)] };
  if ('in' in test) return { text: `${name} IN ${listed}`, params: [JSON.stringify(test.in)] };
  if ('notIn' in test) return { text: `${name} NOT IN ${listed}`, params: [JSON.stringify(test.notIn)] };
  if ('before' in test) return { text: `${name} < ?`, params: [stored(test.before)] };
  if ('after' in test) return { text: `${name} > ?`, params: [stored(test.after)] };
  return { text: `${name} LIKE ? ESCAPE '\\'`, params: [`%${test.contains.replace(/[\\%_]/g, '\\$&')}%`] };
}

export function whereSql<Name extends TableName>(table: Name, where: Where<Name> = {}): Sql {
  const tests = Object.entries<Test | undefined>(where).map(([property, test]) => testSql(table, property, test));
  return {
    text: tests.length ? ` WHERE ${tests.map(({ text }) => text).join(' AND ')}` : '',
    params: tests.flatMap(({ params }) => params),
  };
}

export function selectSql<Name extends TableName>(table: Name, { where, newest, limit }: Query<Name>): Sql {
  const { text, params } = whereSql(table, where);
  // Rows of the same moment have the same order on every phone.
  const order = newest ? ` ORDER BY ${columnOf(table, newest).name} DESC, "id" DESC` : '';
  return {
    text: `SELECT ${selectList(table)} FROM "${table}"${text}${order}${limit === undefined ? '' : ' LIMIT ?'}`,
    params: limit === undefined ? params : [...params, limit],
  };
}
