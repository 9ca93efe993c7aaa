// Prepares a fresh clone for the other scripts. It runs on the machine's own Node, which may be an old one.
import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { delimiter, dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { compress } from './compress.mjs';

export const root = dirname(dirname(fileURLToPath(import.meta.url)));
const bin = join(root, 'node_modules', '.bin');

/** The environment for commands: the project's own Node and tools come first. */
export const env = {
  ...process.env,
  PATH: `${bin}${delimiter}${process.env.PATH}`,
  EXPO_NO_TELEMETRY: '1',
  EXPO_OFFLINE: '1',
};

export const say = text => console.log(`\u2022 ${text}`);

/**
 * Runs a command in a folder of the project, and ends this script if it fails. With `pipe` its output is handed back,
 * not shown.
 */
export function run(command, args, more = {}, { folder = '.', stdio = 'inherit' } = {}) {
  const { status, error, stdout, stderr } = spawnSync(command, args, {
    cwd: join(root, folder),
    env: { ...env, ...more },
    stdio,
    maxBuffer: Infinity,
  });
  if (error) throw error;
  if (status !== 0) {
    if (stdio === 'pipe') process.stderr.write(Buffer.concat([stdout, stderr]));
    process.exit(status ?? 1);
  }
  return stdout?.toString() ?? '';
}

/** Files that aren't part of the app, or are generated. */
const apart = /\.test\.tsx?$|\/fonts\/icons\.ttf$|\/emoji\/table\.json$|\/pages\/signing\.json$/;

function hashOf(paths, settings) {
  const hash = createHash('sha256').update(settings);
  const add = path => {
    if (!existsSync(path)) return;
    if (statSync(path).isDirectory()) for (const name of readdirSync(path).sort()) add(join(path, name));
    else if (!apart.test(path)) hash.update(path.slice(root.length)).update(readFileSync(path));
  };
  for (const path of paths) add(join(root, path));
  return hash.digest('hex');
}

/** Does some work only if its inputs have changed since the last time. */
export function whenChanged(name, inputs, result, work, settings = '') {
  const stamp = join(root, '.cache', name);
  const hash = hashOf(inputs, settings);
  if (existsSync(join(root, result)) && existsSync(stamp) && readFileSync(stamp, 'utf8') === hash) return;
  work();
  mkdirSync(dirname(stamp), { recursive: true });
  writeFileSync(stamp, hash);
}

/** Ends the script on an older Node: there, npm would silently leave out the packages that draw pictures. */
function needNode() {
  const { engines } = JSON.parse(readFileSync(join(root, 'package.json'), 'utf8'));
  const [wanted, found] = [engines.node.replace('>=', ''), process.versions.node];
  if (found.localeCompare(wanted, 'en', { numeric: true }) >= 0) return;
  console.error(`Kavela needs Node ${wanted} or later, and this is ${found}. Newer ones are at https://nodejs.org`);
  process.exit(1);
}

export function install() {
  needNode();
  whenChanged('install', ['package-lock.json', 'patches'], 'node_modules/.bin/expo', () => {
    say('Installing the packages (about a minute, only the first time)');
    run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'], { NODE_ENV: 'development' });
  });
}

/** Builds an app into a folder of the project. Its long output is shown only if that fails. */
export function exportApp(platform, to, folder) {
  const target = join(root, to);
  rmSync(target, { recursive: true, force: true });
  const args = ['export', '--platform', platform, '--output-dir', target];
  run('expo', args, { CI: '1', NODE_ENV: 'production' }, { folder, stdio: 'pipe' });
  if (platform === 'web') compress(target);
}

/** The files that the app is built from. */
const app = [
  'src',
  'scripts/resources',
  'public',
  'index.ts',
  'app.config.ts',
  'babel.config.js',
  'metro.config.js',
  'package-lock.json',
  'patches',
];

/** Builds the app for the browser; one build serves all editions. */
export function buildSite() {
  whenChanged('site', app, 'dist/web/index.html', () => {
    say('Building the app for the browser (about a minute, only after changes)');
    exportApp('web', 'dist/web');
  });
}

/** Builds the app's bundles for Android phones and iPhones. */
export function buildPhoneApps() {
  whenChanged('phoneApps', [...app, 'phone/bundle'], '.cache/phone/ios.js', () => {
    say('Building the app for simulated phones (half a minute, only after changes)');
    run('node', ['phone/bundle/build.mjs']);
  });
}

/** Builds the smallest app with the same packages, for the bench. */
export function buildEmptyApp() {
  whenChanged('empty', ['bench/empty', 'package-lock.json'], 'dist/empty/index.html', () => {
    say('Building an empty app to measure against');
    exportApp('web', 'dist/empty', 'bench/empty');
  });
}

// The version without a window comes first: with it the tests take a third of the time.
const names = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'chrome',
];
const places = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
];

/** The machine's own Chromium, from the setting CHROMIUM or its usual places. */
function findChromium() {
  const found = [
    process.env.CHROMIUM,
    ...names.flatMap(name => (process.env.PATH ?? '').split(delimiter).map(folder => join(folder, name))),
    ...places,
  ];
  return found.find(path => path && existsSync(path));
}

const canInstall = () => process.platform === 'linux' && process.getuid?.() === 0 && existsSync('/usr/bin/apt-get');

/** Tries once to install a font with emojis, without which Chromium draws boxes. The tests also run without it. */
function tryForEmojis() {
  const stamp = join(root, '.cache', 'emojis');
  if (existsSync('/usr/share/fonts/truetype/noto/NotoColorEmoji.ttf') || existsSync(stamp) || !canInstall()) return;
  const script = 'apt-get update -qq && apt-get install -y -qq fonts-noto-color-emoji';
  spawnSync('sh', ['-c', script], { env: { ...env, DEBIAN_FRONTEND: 'noninteractive' }, timeout: 60_000 });
  mkdirSync(dirname(stamp), { recursive: true });
  writeFileSync(stamp, '');
}

/** Makes sure that there is a real browser for the tests. */
export function needChromium() {
  tryForEmojis();
  const found = findChromium();
  if (found) return found;
  if (canInstall()) {
    say('Installing Chromium for the tests');
    run('apt-get', ['update', '-qq']);
    run('apt-get', ['install', '-y', '-qq', 'chromium-headless-shell'], { DEBIAN_FRONTEND: 'noninteractive' });
    const installed = findChromium();
    if (installed) return installed;
  }
  console.error(
    'The tests need Chromium. Install it ("sudo apt install chromium", or Chrome from its maker), or set CHROMIUM to its path.',
  );
  process.exit(1);
}
