// Checks all that can be checked without a phone's tools: both bundles, and the native projects of two editions.
import { existsSync, mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { exportApp, install, root, run, say } from './setUp.mjs';

install();
for (const platform of ['android', 'ios']) {
  say(`Bundling for ${platform}`);
  exportApp(platform, `dist/${platform}`);
}

/** An empty sample of a file from Google that only real builds have. */
function sample(name, content) {
  const file = join(root, '.cache', name);
  mkdirSync(join(root, '.cache'), { recursive: true });
  writeFileSync(file, content);
  return file;
}

const withKeys = {
  GOOGLE_SERVICES_JSON: sample('google-services.json', '{}'),
  GOOGLE_SERVICES_PLIST: sample('GoogleService-Info.plist', '<plist version="1.0"><dict/></plist>'),
  PUBLIC_SITE: 'https://kavela.example',
};
const kept = ['android', 'ios'].filter(folder => existsSync(join(root, folder)));
if (kept.length) {
  say(`Leaving your own ${kept.join(' and ')} as it is: the native projects are not written anew`);
} else {
  process.on('exit', () => {
    for (const folder of ['android', 'ios']) rmSync(join(root, folder), { recursive: true, force: true });
  });
  const [plain = 'novaren', ...others] = process.argv.slice(2);
  for (const FLAVOR of [plain, ...(others.length ? others : ['ebrix'])]) {
    say(`Writing the native projects of ${FLAVOR}`);
    const more = FLAVOR === plain ? {} : withKeys;
    run('expo', ['prebuild', '--no-install', '--clean'], { CI: '1', NODE_NO_WARNINGS: '1', FLAVOR, ...more });
    run('node', ['scripts/phone/check.ts'], { NODE_NO_WARNINGS: '1' });
  }
}
