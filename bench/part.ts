import { benches } from './benches.ts';
import { print } from './figures.ts';
import { openPlace } from './place.ts';

const [name = ''] = process.argv.slice(2);
const measure = await benches[name]?.();
for (const figure of (await measure?.(await openPlace())) ?? []) print(figure);
// Ends everything that the bench has opened.
process.exit();
