import { appendFileSync, existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

/**
 * The messages that a phone's user has read. They are written at once, so that they outlast a killed app, as a user's
 * memory does.
 */
export function memoryOf<Told>(folder = process.env.DATABASES ?? '') {
  const file = join(folder, 'told.jsonl');
  return {
    remember: (told: Told) => appendFileSync(file, `${JSON.stringify(told)}\n`),
    remembered: (): Told[] =>
      existsSync(file)
        ? readFileSync(file, 'utf8')
            .split('\n')
            .filter(Boolean)
            .map(line => JSON.parse(line))
        : [],
  };
}
