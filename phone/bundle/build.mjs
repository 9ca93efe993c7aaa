// Builds the app's JavaScript for phones, for both systems at once, and a list of the types that its native modules
// accept.
import { execFile } from 'node:child_process';
import { mkdirSync, writeFileSync } from 'node:fs';
import { resolve } from 'node:path';
import { promisify } from 'node:util';
import { nativeTypes } from './nativeTypes.mjs';

const folder = '.cache/phone';
const env = {
  ...process.env,
  NODE_ENV: 'production',
  CI: '1',
  EXPO_OVERRIDE_METRO_CONFIG: resolve('phone/bundle/metro.config.js'),
};
/** As in builds for Hermes, the code isn't shortened here: Hermes compiles it. */
const released = ['--dev', 'false', '--minify', 'false', '--unstable-transform-profile', 'hermes'];

async function build(system) {
  const files = ['--entry-file', 'phone/bundle/entry.js', '--bundle-output', `${folder}/${system}.js`];
  await promisify(execFile)('expo', ['export:embed', '--platform', system, ...files, ...released], { env });
}

mkdirSync(folder, { recursive: true });
const building = Promise.all(['android', 'ios'].map(build));
for (const system of ['android', 'ios']) writeFileSync(`${folder}/${system}.json`, JSON.stringify(nativeTypes(system)));
await building.catch(({ stdout, stderr }) => {
  console.error(stdout + stderr);
  process.exit(1);
});
