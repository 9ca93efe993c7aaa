// Runs all benches, or the named ones: `npm run bench startUp`.
import { spawnSync } from 'node:child_process';
import { benches } from './benches.ts';
import { legend } from './figures.ts';

const asked = process.argv.slice(2);
const unknown = asked.filter(name => !Object.hasOwn(benches, name));
if (unknown.length) {
  console.error(`There is no ${unknown.join(', ')} to measure. There is ${Object.keys(benches).join(', ')}.`);
  process.exit(1);
}

console.log(legend);
// Each bench has a process of its own, so that the others go on if it fails.
const failed = Object.keys(benches)
  .filter(name => !asked.length || asked.includes(name))
  .filter(name => {
    const { status } = spawnSync(process.execPath, ['bench/part.ts', name], { stdio: 'inherit' });
    if (status !== 0) console.error(`\n${name} could not be measured\n`);
    return status !== 0;
  });
if (failed.length) {
  console.error(`Not measured: ${failed.join(', ')}`);
  process.exitCode = 1;
}
