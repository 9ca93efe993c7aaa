/*
 * Translates between the app's records and the rows that SQLite stores, led by the column list of
 * each table. Writing passes each value through toStored, which replaces what doesn't fit by the
 * column's empty value; reading passes a whole row through toRecord. Both directions, the select
 * list and columnIndex rely on one order: the key at position 0, then the columns as listed.
 */
import type { SqlValue } from '@/platform/sqlite';
import { type Column, type RecordOf, type TableName, tables } from './tables';

/** Values for a row's properties. A value that doesn't fit its column counts as missing. */
export type Fields<Name extends TableName> = { [Property in keyof RecordOf<Name>]?: unknown };

export type StoredColumn = { property: string; name: string; column: Column; empty: SqlValue };

const emptyValue = { text: '', number: 0, flag: 0, date: 0, list: '', record: '', json: '' };

function columnsOf(name: TableName): StoredColumn[] {
  const columns: Record<string, Column> = tables[name].columns;
  return Object.entries(columns).map(([property, column]) => ({
    property,
    name: column.name ?? property,
    column,
    empty: column.optional ? null : emptyValue[column.kind],
  }));
}

/**
 * Filled when a table is first asked for; later callers get the same array, so they must not
 * change it.
 */
const known = new Map<TableName, StoredColumn[]>();

/** The columns of a table besides its key, in the order of the list. */
export function storedColumns(table: TableName): StoredColumn[] {
  const columns = known.get(table) ?? columnsOf(table);
  known.set(table, columns);
  return columns;
}

/** The position of a property in a stored row. */
export const columnIndex = (table: TableName, property: string): number =>
  storedColumns(table).findIndex(column => column.property === property) + 1;

function milliseconds(value: unknown): SqlValue {
  const time =
    value instanceof Date
      ? value
      : new Date(typeof value === 'string' || typeof value === 'number' ? value : Number.NaN);
  // An invalid date has the time NaN, which becomes null here and then the column's empty value.
  const since1970 = time.getTime();
  return Number.isNaN(since1970) ? null : since1970;
}

/**
 * Null means that the value doesn't fit: 7 for a text column, or 'yes' for a flag.
 */
const write: Record<Column['kind'], (value: unknown) => SqlValue> = {
  text: value => (typeof value === 'string' ? value : null),
  number: value => (typeof value === 'number' && Number.isFinite(value) ? value : null),
  flag: value => (typeof value === 'boolean' ? Number(value) : null),
  date: milliseconds,
  list: value => JSON.stringify(value) ?? null,
  record: value => JSON.stringify(value) ?? null,
  json: value => JSON.stringify(value) ?? null,
};

/**
 * Null for a required column also becomes its empty value, which keeps the NOT NULL rule of the
 * schema.
 */
export function toStored({ column, empty }: StoredColumn, value: unknown): SqlValue {
  if (value === undefined || value === null) return empty;
  return write[column.kind](value) ?? empty;
}

function parsed(stored: SqlValue): unknown {
  try {
    return typeof stored === 'string' && stored ? JSON.parse(stored) : null;
  } catch {
    return null;
  }
}

const read: Record<Column['kind'], (stored: SqlValue) => unknown> = {
  text: stored => stored,
  number: stored => stored,
  flag: Boolean,
  date: stored => (typeof stored === 'number' ? new Date(stored) : null),
  list(stored) {
    const value = parsed(stored);
    return Array.isArray(value) ? value : null;
  },
  record(stored) {
    const value = parsed(stored);
    // The type of null is 'object' too, so a stored JSON null passes this test and stays null.
    return typeof value === 'object' && !Array.isArray(value) ? value : null;
  },
  json: parsed,
};

/** A row as it is stored: its key, then the columns in their order. */
export type StoredRow = SqlValue[];

export const selectList = (table: TableName) =>
  ['id', ...storedColumns(table).map(({ name }) => name)].map(name => `"${name}"`);

export function toRecord<Name extends TableName>(table: Name, row: StoredRow): RecordOf<Name> {
  const record: Record<string, unknown> = { id: row[0] };
  let place = 0;
  for (const { property, column, empty } of storedColumns(table)) {
    place += 1;
    const stored = row[place] ?? empty;
    // Null is kept before the reader runs; otherwise Boolean would turn an unset optional flag
    // into false.
    record[property] = stored === null ? null : read[column.kind](stored);
  }
  return record as RecordOf<Name>;
}
