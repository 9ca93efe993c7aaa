import { appendFileSync, existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

/** What a phone's user was told. It is written at once, so that it outlives a killed app as a memory does. */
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
