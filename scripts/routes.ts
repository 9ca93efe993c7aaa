// Lists the pages that users can't use yet.
import { mainPages } from '../src/navigation/pages.ts';

const rows = Object.entries(mainPages);
const missing = rows.filter(([, { screen }]) => !screen);
for (const [name] of missing) console.log(name);
console.log(`${rows.length - missing.length} of ${rows.length} routes built`);
