import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { sentRows } from './sentRows';

/** Finds the rows of things that are sent once, by the way in which they are all written. */
const ROW = / (?:once(?:<.*>)?|chatChange)\(\{\s+(?:\.\.\.\w+,\s+)?name: '(\w+)'/g;

test('an app that was closed looks for each row where it is, and no two share a name', () => {
  const files = readdirSync(__dirname, { recursive: true, encoding: 'utf8' });
  const code = files.filter(file => /\.tsx?$/.test(file) && !/\.test\./.test(file));
  const rows = code.flatMap(file =>
    [...readFileSync(join(__dirname, file), 'utf8').matchAll(ROW)].map(([, name]) => `${name}: ./${file}`),
  );
  const known = Object.entries(sentRows).map(([name, load]) => `${name}: ${/'(.*)'/.exec(String(load))?.[1]}.ts`);
  expect(rows.sort()).toEqual(known.sort());
});
