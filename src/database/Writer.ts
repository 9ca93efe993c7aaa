import type { SqlDatabase, SqlValue } from '@/platform/sqlite';
import { type Where, whereSql } from './query';
import { randomMessageId } from './randomMessageId';
import { type Fields, type Form, formOf, toStored } from './rows';
import { type TableName, tableNames, tables } from './tables';

/** Which rows a write touched: those of some topics of a table, or any of it. */
export type Touched = Map<TableName, Set<string> | 'all'>;

/** One statement writes many rows at once. SQLite takes 32,766 parameters; this leaves room for one more row. */
const PARAMS_A_STATEMENT = 32_000;

type Row = Record<string, unknown>;

/** Which columns a row brings, one mark for each. */
function shapeOf(table: TableName, row: Row): string {
  let shape = '';
  for (const { property } of formOf(table)) shape += row[property] === undefined ? '-' : '+';
  return shape;
}

const given = (row: Row): Row => Object.fromEntries(Object.entries(row).filter(([, value]) => value !== undefined));

/** Rows of one shape share their statements. */
type Group = {
  given: Form[];
  /** A new row needs the empty values of its required columns too; a stored one keeps what it has. */
  written: Form[];
  count: number;
  /** Keys and values, one row after the other. */
  params: SqlValue[];
};

function newGroup(table: TableName, shape: string): Group {
  const isGiven = (_: Form, place: number) => shape[place] === '+';
  return {
    given: formOf(table).filter(isGiven),
    written: formOf(table).filter((form, place) => isGiven(form, place) || !form.column.optional),
    count: 0,
    params: [],
  };
}

/** The writes of one action. What they store is seen by others, and told to observers, once the action has ended. */
export class Writer {
  readonly touched: Touched = new Map();
  readonly #sql: SqlDatabase;

  constructor(sql: SqlDatabase) {
    this.#sql = sql;
  }

  #touch(table: TableName, topics: Iterable<unknown> | 'all') {
    const known = this.touched.get(table);
    const all = topics === 'all' || known === 'all' ? 'all' : new Set([...(known ?? []), ...topics].map(String));
    this.touched.set(table, all);
  }

  /**
   * Writes rows over those with the same key, or adds them. A stored row keeps the values of the properties that its
   * new fields don't name. A row without a key gets one.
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
      for (const form of group.written) group.params.push(toStored(form, row[form.property]));
      group.count += 1;
      if (group.params.length > PARAMS_A_STATEMENT) await this.#upsert(table, group);
    }
    for (const group of groups.values()) await this.#upsert(table, group);
    if (byKey.size) this.#touch(table, this.#topics(table, byKey.values()));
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
    const given = formOf(table).filter(({ property }) => values[property] !== undefined);
    const { text, params } = whereSql(table, where);
    await this.#sql.run(`UPDATE "${table}" SET ${given.map(({ name }) => `"${name}" = ?`)}${text}`, [
      ...given.map(form => toStored(form, values[form.property])),
      ...params,
    ]);
    this.#touch(table, 'all');
  }

  async remove<Name extends TableName>(table: Name, where: Where<Name>): Promise<void> {
    const { text, params } = whereSql(table, where);
    await this.#sql.run(`DELETE FROM "${table}"${text}`, params);
    this.#touch(table, 'all');
  }

  /** Empties every table. */
  async reset(): Promise<void> {
    for (const table of tableNames) await this.remove(table, {});
  }
}
