import type { SqlDatabase, SqlValue } from '@/platform/sqlite';
import { type Where, whereSql } from './query';
import { randomMessageId } from './randomMessageId';
import { type Fields, type StoredColumn, storedColumns, toStored } from './rows';
import { type TableName, tableNames, tables } from './tables';

type Some = Set<string> | 'all';

/** The rows that a write has touched, by table: their topics and their keys, as far as they are known. */
export type Touched = Map<TableName, { topics: Some; ids: Some }>;

const both = (known: Some | undefined, more: Iterable<unknown> | 'all'): Some =>
  more === 'all' || known === 'all' ? 'all' : new Set([...(known ?? []), ...more].map(String));

/** The values that a condition allows, if it names them. */
function namedBy(condition: unknown): Iterable<unknown> | 'all' {
  if (typeof condition === 'string') return [condition];
  return typeof condition === 'object' && condition && 'in' in condition ? (condition.in as string[]) : 'all';
}

/**
 * The most parameters in one statement, which writes many rows at once. SQLite allows 32,766; this leaves room for one
 * more row.
 */
const PARAMS_A_STATEMENT = 32_000;

type Row = Record<string, unknown>;

/** A row's shape: for each column, whether the row has a value for it. */
function shapeOf(table: TableName, row: Row): string {
  let shape = '';
  for (const { property } of storedColumns(table)) shape += row[property] === undefined ? '-' : '+';
  return shape;
}

const given = (row: Row): Row => Object.fromEntries(Object.entries(row).filter(([, value]) => value !== undefined));

/** Rows of the same shape, which are written by the same statements. */
type Group = {
  given: StoredColumn[];
  /** The columns for a new row, which also needs empty values in required ones; a stored row keeps its own. */
  written: StoredColumn[];
  count: number;
  /** Keys and values, one row after the other. */
  params: SqlValue[];
};

function newGroup(table: TableName, shape: string): Group {
  const isGiven = (_: StoredColumn, place: number) => shape[place] === '+';
  return {
    given: storedColumns(table).filter(isGiven),
    written: storedColumns(table).filter((stored, place) => isGiven(stored, place) || !stored.column.optional),
    count: 0,
    params: [],
  };
}

/** The writes of one action. Readers and observers see them once the action has ended. */
export class Writer {
  readonly touched: Touched = new Map();
  readonly #sql: SqlDatabase;

  constructor(sql: SqlDatabase) {
    this.#sql = sql;
  }

  #touch(table: TableName, topics: Iterable<unknown> | 'all', ids: Iterable<unknown> | 'all') {
    const known = this.touched.get(table);
    this.touched.set(table, { topics: both(known?.topics, topics), ids: both(known?.ids, ids) });
  }

  #touchWhere(table: TableName, where: Record<string, unknown>) {
    this.#touch(table, namedBy(where[tables[table].topic ?? '']), namedBy(where.id));
  }

  /**
   * Adds rows, or changes those with the same key. A stored row keeps all properties that its new fields don't contain.
   * A row without a key gets one.
   */
  async put<Name extends TableName>(table: Name, rows: readonly Fields<Name>[]): Promise<void> {
    const byKey = new Map<string, Row>();
    for (const row of rows) {
      const id = typeof row.id === 'string' && row.id ? row.id : randomMessageId(17);
      const before = byKey.get(id);
      byKey.set(id, before ? { ...before, ...given(row) } : row);
    }
    const groups = new Map<string, Group>();
    for (const [id, row] of byKey) {
      const shape = shapeOf(table, row);
      const group = groups.get(shape) ?? newGroup(table, shape);
      groups.set(shape, group);
      group.params.push(id);
      for (const column of group.written) group.params.push(toStored(column, row[column.property]));
      group.count += 1;
      if (group.params.length > PARAMS_A_STATEMENT) await this.#upsert(table, group);
    }
    for (const group of groups.values()) await this.#upsert(table, group);
    if (byKey.size) this.#touch(table, this.#topics(table, byKey.values()), byKey.keys());
  }

  async #upsert(table: TableName, group: Group) {
    const { given, written, count, params } = group;
    if (!count) return;
    group.count = 0;
    group.params = [];
    const names = written.map(({ name }) => `,"${name}"`).join('');
    const places = `(?${',?'.repeat(written.length)})`;
    const update = given.length ? `UPDATE SET ${given.map(({ name }) => `"${name}" = excluded."${name}"`)}` : 'NOTHING';
    await this.#sql.run(
      `INSERT INTO "${table}" ("id"${names}) VALUES ${places}${`,${places}`.repeat(count - 1)}
       ON CONFLICT ("id") DO ${update}`,
      params,
    );
  }

  #topics(table: TableName, rows: Iterable<Row>): Iterable<unknown> | 'all' {
    const topic = tables[table].topic;
    if (!topic) return 'all';
    const topics = new Set<unknown>();
    for (const row of rows) topics.add(row[topic]);
    return topics.has(undefined) ? 'all' : topics;
  }

  /** Sets some properties of all rows that match. */
  async update<Name extends TableName>(table: Name, where: Where<Name>, fields: Fields<Name>): Promise<void> {
    const values: Record<string, unknown> = fields;
    const given = storedColumns(table).filter(({ property }) => values[property] !== undefined);
    const { text, params } = whereSql(table, where);
    await this.#sql.run(`UPDATE "${table}" SET ${given.map(({ name }) => `"${name}" = ?`)}${text}`, [
      ...given.map(column => toStored(column, values[column.property])),
      ...params,
    ]);
    this.#touchWhere(table, where);
  }

  async remove<Name extends TableName>(table: Name, where: Where<Name>): Promise<void> {
    const { text, params } = whereSql(table, where);
    await this.#sql.run(`DELETE FROM "${table}"${text}`, params);
    this.#touchWhere(table, where);
  }

  /** Empties every table. */
  async reset(): Promise<void> {
    for (const table of tableNames) await this.remove(table, {});
  }
}
