// Lists all pages by feature.
import { readdirSync } from 'node:fs';
import type { Feature } from '../src/navigation/page.ts';

/**
 * The slash at the end matters: without it, file names would resolve beside `features`, not inside
 * it.
 */
const folder = new URL('../src/navigation/features/', import.meta.url);
let count = 0;
for (const file of readdirSync(folder)) {
  const features: Record<string, Feature> = await import(new URL(file, folder).href);
  // Each export must be a feature, as its keys count as pages.
  for (const [feature, rows] of Object.entries(features)) {
    const names = Object.keys(rows);
    count += names.length;
    console.log(`${feature}: ${names.join(', ')}`);
  }
}
console.log(`${count} pages`);
