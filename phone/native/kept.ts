import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';

/** Entries that are written to the disk as soon as they are set, so that they outlast a killed app. */
export function kept<Value>(file: string) {
  const all = new Map<string, Value>(existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : []);
  mkdirSync(dirname(file), { recursive: true });
  /** Written so that the file is always whole, even if the app is killed meanwhile. */
  const keep = () => {
    writeFileSync(`${file}.new`, JSON.stringify([...all]));
    renameSync(`${file}.new`, file);
  };
  return {
    all,
    set(key: string, value: Value) {
      all.set(key, value);
      keep();
    },
    drop(keys: Iterable<string>) {
      for (const key of [...keys]) all.delete(key);
      keep();
    },
  };
}
