// Lists the pages that users can't use yet, by feature.
import { readdirSync } from 'node:fs';
import type { Feature } from '../src/navigation/page.ts';

const folder = new URL('../src/navigation/features/', import.meta.url);
let all = 0;
let built = 0;
for (const file of readdirSync(folder)) {
  const features: Record<string, Feature> = await import(new URL(file, folder).href);
  for (const [feature, rows] of Object.entries(features)) {
    const names = Object.keys(rows);
    const missing = names.filter(name => !rows[name]?.screen);
    all += names.length;
    built += names.length - missing.length;
    if (missing.length > 0) console.log(`${feature}: ${missing.join(', ')}`);
  }
}
console.log(`${built} of ${all} pages built`);
