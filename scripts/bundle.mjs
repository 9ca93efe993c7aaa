// Proves that the app can be built for phones: both bundles, and the native projects of two editions.
import { existsSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { exportApp, install, root, run, say } from './setUp.mjs';

install();
for (const platform of ['android', 'ios']) {
  say(`Bundling for ${platform}`);
  exportApp(platform, `dist/${platform}`);
}
const kept = ['android', 'ios'].filter(folder => existsSync(join(root, folder)));
if (kept.length) {
  say(`Leaving your own ${kept.join(' and ')} as it is: the native projects are not written anew`);
} else {
  for (const FLAVOR of process.argv.slice(2).length ? process.argv.slice(2) : ['novaren', 'ebrix']) {
    say(`Writing the native projects of ${FLAVOR}`);
    run('expo', ['prebuild', '--no-install', '--clean'], { CI: '1', FLAVOR });
    for (const folder of ['android', 'ios']) rmSync(join(root, folder), { recursive: true, force: true });
  }
}
