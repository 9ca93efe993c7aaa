import { existsSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { setTimeout } from 'node:timers/promises';

/** The phone's storage in a file, so that it outlasts a killed process. */

const file = `${process.env.DATABASES}/entries.json`;
const entries: Record<string, string> = existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : {};

/** Writes after a short delay, as phones do. */
async function save() {
  await setTimeout(Math.random() * 20);
  writeFileSync(`${file}.new`, JSON.stringify(entries));
  renameSync(`${file}.new`, file);
}

export const keyValue = {
  get: async (key: string) => entries[key] ?? null,
  getAll: async (keys: readonly string[]) => keys.map(key => entries[key] ?? null),
  set: (key: string, value: string) => keyValue.setAll([[key, value]]),
  async setAll(pairs: readonly (readonly [key: string, value: string])[]) {
    Object.assign(entries, Object.fromEntries(pairs));
    await save();
  },
  async remove(...keys: string[]) {
    for (const key of keys) delete entries[key];
    await save();
  },
  async keep(names: readonly string[]) {
    for (const key of Object.keys(entries)) if (!names.includes(key)) delete entries[key];
    await save();
  },
};

export const secure = {
  prepare: () => undefined,
  encrypt: async (text: string) => text,
  decrypt: async (text: string) => text,
};
