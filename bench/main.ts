// Measures what users feel: all of it, or what is named (`npm run bench startUp`).
import { print } from './figures.ts';
import { startUp } from './startUp.ts';

const benches = { startUp };

const asked = process.argv.slice(2);
for (const [name, measure] of Object.entries(benches)) {
  if (asked.length && !asked.includes(name)) continue;
  for (const figure of await measure()) print(figure);
}
