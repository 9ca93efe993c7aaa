import type { SqlDatabase, SqlValue } from '@/platform/sqlite';
import { type Where, whereSql } from './query';
import { randomMessageId } from './randomMessageId';
import { type Fields, formOf, toStored } from './rows';
import { type TableName, tableNames, tables } from './tables';

/** Which rows a write touched: those of some topics of a table, or any of it. */
export type Touched = Map<TableName, Set<string> | 'all'>;

/** More rows a statement gain nothing, and SQLite bounds the number of parameters. */
const ROWS_A_STATEMENT = 500;

type Keyed<Name extends TableName> = Fields<Name> & { id: string };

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
    const byKey = new Map<string, Keyed<Name>>();
    for (const row of rows) {
      const id = typeof row.id === 'string' && row.id ? row.id : randomMessageId(17);
      byKey.set(id, { ...byKey.get(id), ...row, id });
    }
    // Rows that name the same properties share their statements.
    const byShape = new Map<string, Keyed<Name>[]>();
    for (const row of byKey.values()) {
      const fields: Record<string, unknown> = row;
      const shape = formOf(table)
        .map(({ property }) => (fields[property] === undefined ? '-' : '+'))
        .join('');
      const alike = byShape.get(shape);
      if (alike) alike.push(row);
      else byShape.set(shape, [row]);
    }
    for (const [shape, alike] of byShape) {
      for (let start = 0; start < alike.length; start += ROWS_A_STATEMENT) {
        await this.#upsert(table, shape, alike.slice(start, start + ROWS_A_STATEMENT));
      }
    }
    if (byKey.size) this.#touch(table, this.#topics(table, byKey.values()));
  }

  async #upsert<Name extends TableName>(table: Name, shape: string, rows: Keyed<Name>[]) {
    const forms = formOf(table);
    const given = forms.filter((_, place) => shape[place] === '+');
    // A new row needs the empty values of its required columns too; a stored one keeps what it has.
    const written = forms.filter((form, place) => shape[place] === '+' || !form.column.optional);
    const params: SqlValue[] = [];
    for (const row of rows) {
      const fields: Record<string, unknown> = row;
      params.push(row.id);
      for (const form of written) params.push(toStored(form, fields[form.property]));
    }
    const places = `(?${',?'.repeat(written.length)})`;
    const update = given.length ? `UPDATE SET ${given.map(({ name }) => `"${name}" = excluded."${name}"`)}` : 'NOTHING';
    await this.#sql.run(
      `INSERT INTO "${table}" ("id"${written.map(({ name }) => `,"${name}"`).join('')})
       VALUES ${places}${`,${places}`.repeat(rows.length - 1)} ON CONFLICT ("id") DO ${update}`,
      params,
    );
  }

  #topics<Name extends TableName>(table: Name, rows: Iterable<Fields<Name>>): Iterable<unknown> | 'all' {
    const topic = tables[table].topic;
    if (!topic) return 'all';
    const topics = new Set<unknown>();
    for (const row of rows) topics.add((row as Record<string, unknown>)[topic]);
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
