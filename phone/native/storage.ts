/*
 * Plays the phone's storage: entries and secrets, each kept in a JSON file, and SQLite databases.
 * Entries answer through callbacks, secrets through promises, and both count down the shared
 * `failing` numbers as their readings fail. For SQL, a NativeDatabase must first fill a
 * NativeStatement through `prepareSync`; then `runSync` binds the values and leaves the remaining
 * rows in the statement for the stepping and get-all methods. Connections are shared by path in
 * the `open` map.
 */
import { mkdirSync, rmSync } from 'node:fs';
import { dirname } from 'node:path';
import { DatabaseSync, type SQLInputValue, type StatementSync } from 'node:sqlite';
import { list, text } from '../../src/api/read.ts';
import { SharedObject } from './expoCore.ts';
import { kept } from './kept.ts';
import type { Phone } from './phone.ts';

type Done = (error?: unknown, answer?: unknown) => void;

/** In bytes: Android can't read a longer row. */
const WINDOW = 2 * 1024 * 1024;

/** The number of next readings that fail, as when a phone is short of memory or still locked. */
export type Failing = { entries: number; secrets: number };

/** The app's entries, with the behaviour of AsyncStorage. */
export function entries({ os, disk }: Phone, failing: Failing) {
  const { all, set, drop } = kept<string>(`${disk}/entries.json`);
  return {
    multiGet(keys: unknown, done: Done) {
      setTimeout(() => {
        const found = list(keys).map(key => [text(key), all.get(text(key)) ?? null] as const);
        if (failing.entries > 0) {
          // Each failed call uses up one: with 2, the first two calls report a locked database and
          // the third answers.
          failing.entries -= 1;
          return done([{ message: 'database is locked (code 5)' }], null);
        }
        // One long row refuses the whole call, not just its own key. The limit itself still
        // passes: a key of 10 characters and a value of 2,097,142 make 2,097,152, and one more
        // fails. An iPhone has no such limit here.
        if (os === 'android' && found.some(([key, value]) => key.length + (value?.length ?? 0) > WINDOW))
          return done([{ message: 'Row too big to fit into CursorWindow' }], null);
        done(undefined, found);
      });
    },
    multiSet(pairs: unknown, done: Done) {
      setTimeout(() => {
        for (const pair of list(pairs)) {
          const [key, value] = list(pair);
          // Pairs before the invalid one are already set by then, and those after it aren't looked
          // at.
          if (typeof key !== 'string' || typeof value !== 'string') return done([{ message: 'Invalid value' }]);
          set(key, value);
        }
        done();
      });
    },
    multiRemove(keys: unknown, done: Done) {
      setTimeout(() => {
        drop(list(keys).map(text));
        done();
      });
    },
    getAllKeys: (done: Done) => void setTimeout(() => done(undefined, [...all.keys()])),
    clear(done: Done) {
      drop(all.keys());
      done();
    },
  };
}

/** The phone's store of secrets. */
export function secrets({ disk }: Phone, failing: Failing) {
  const { all, set, drop } = kept<string>(`${disk}/keychain.json`);
  return {
    AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY: 1,
    canUseBiometricAuthentication: () => false,
    async getValueWithKeyAsync(key: string) {
      if (failing.secrets > 0) {
        failing.secrets -= 1;
        throw new Error('User interaction is not allowed.');
      }
      return all.get(key) ?? null;
    },
    setValueWithKeyAsync: async (value: string, key: string) => set(key, value),
    deleteValueWithKeyAsync: async (key: string) => drop([key]),
  };
}

type Row = unknown[];

const isBindable = (value: unknown): value is SQLInputValue =>
  value === null || typeof value === 'string' || typeof value === 'number' || value instanceof Uint8Array;

/** SQLite, with the functions that expo-sqlite's own code calls. */
export function databases({ disk }: Phone) {
  const open = new Map<string, DatabaseSync>();

  class NativeStatement extends SharedObject {
    made?: StatementSync;
    rows: Row[] = [];

    #statement() {
      if (!this.made) throw new Error('Access to closed resource');
      return this.made;
    }

    runSync(_: unknown, params: object, blobs: object) {
      const statement = this.#statement();
      // The keys are the places of the values, and blobs come apart from the rest: texts at 0 and
      // 2 and a blob at 1 are bound as 0, 1, 2. The places are compared as numbers, since as text
      // 10 would come before 2.
      const given = Object.entries({ ...params, ...blobs }).sort(([a], [b]) => Number(a) - Number(b));
      const values = given.map(([, value]) => {
        if (!isBindable(value)) throw new TypeError(`SQLite can't bind a value of type ${typeof value}`);
        return value;
      });
      // A statement without result columns has no rows to hand out, so those of an earlier run are
      // dropped.
      if (statement.columns().length === 0) {
        const { changes, lastInsertRowid } = statement.run(...values);
        this.rows = [];
        return { lastInsertRowId: Number(lastInsertRowid), changes: Number(changes), firstRowValues: [] };
      }
      // Rows come as arrays in the order of the columns, so two columns with the same name both
      // survive. Of three rows, the first leaves with the answer and two wait in `rows`.
      statement.setReturnArrays(true);
      this.rows = statement.all(...values).map(list);
      return { lastInsertRowId: 0, changes: 0, firstRowValues: this.rows.shift() ?? [] };
    }
    runAsync = async (database: unknown, params: object, blobs: object) => this.runSync(database, params, blobs);
    stepSync = () => this.rows.shift() ?? null;
    stepAsync = async () => this.stepSync();
    getAllSync = () => this.rows.splice(0);
    getAllAsync = async () => this.getAllSync();
    getColumnNamesSync = () =>
      this.#statement()
        .columns()
        .map(({ name }) => name);
    getColumnNamesAsync = async () => this.getColumnNamesSync();
    resetSync = () => undefined;
    resetAsync = async () => undefined;
    finalizeSync = () => {
      // Called for its error alone: finalizing twice, or before preparing, throws.
      this.#statement();
      this.made = undefined;
    };
    finalizeAsync = async () => this.finalizeSync();
  }

  class NativeDatabase extends SharedObject {
    #path: string;
    #base: DatabaseSync;

    constructor(path: string) {
      super();
      mkdirSync(dirname(path), { recursive: true });
      this.#path = path;
      // A second object for the same path gets the connection that is already open.
      this.#base = open.get(path) ?? new DatabaseSync(path);
      open.set(path, this.#base);
    }
    initSync = () => undefined;
    initAsync = async () => undefined;
    execSync = (sql: string) => this.#base.exec(sql);
    execAsync = async (sql: string) => this.execSync(sql);
    prepareSync = (statement: NativeStatement, sql: string) => {
      statement.made = this.#base.prepare(sql);
    };
    prepareAsync = async (statement: NativeStatement, sql: string) => this.prepareSync(statement, sql);
    isInTransactionAsync = async () => this.#base.isTransaction;
    closeAsync = async () => {
      this.#base.close();
      open.delete(this.#path);
    };
  }

  return {
    NativeDatabase,
    NativeStatement,
    defaultDatabaseDirectory: `${disk}/files/SQLite`,
    ensureDatabasePathExistsAsync: async () => undefined,
    async deleteDatabaseAsync(path: string) {
      if (open.has(path)) throw new Error('Unable to delete database that is currently open');
      // SQLite's two side files go with the main one. Because of `force`, a file that doesn't
      // exist is no error.
      for (const ending of ['', '-wal', '-shm']) rmSync(path + ending, { force: true });
    },
  };
}
