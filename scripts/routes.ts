// Lists the pages that users can't use yet.
import { type RouteName, routes } from '../src/navigation/routes.ts';
import { screens } from '../src/navigation/screens.ts';

const names = Object.keys(routes) as RouteName[];
const missing = names.filter(name => !screens[name]);
for (const name of missing) console.log(name);
console.log(`${names.length - missing.length} of ${names.length} routes built`);
