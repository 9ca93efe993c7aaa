import { readdirSync } from 'node:fs';
import { join } from 'node:path';

test('no two files differ in their capitals alone: a Mac would import one for the other', () => {
  const files = readdirSync(join(__dirname, '..'), { recursive: true, encoding: 'utf8' });
  const names = files.flatMap(file => /^(.+?)(\.web)?\.tsx?$/.exec(file)?.[1] ?? []);
  const spelled = new Map(names.map(name => [name.toLowerCase(), name]));
  expect(names.filter(name => spelled.get(name.toLowerCase()) !== name)).toEqual([]);
});
