import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const inProject = path => join(fileURLToPath(new URL('../..', import.meta.url)), path);

/**
 * Writes one of the app's resources if its content has changed, so that programs that watch the file see only true
 * changes.
 */
export function keep(path, content) {
  const file = inProject(join('src/resource', path));
  if (existsSync(file) && readFileSync(file).equals(Buffer.from(content))) return;
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, content);
}
