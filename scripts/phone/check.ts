// Checks the generated native projects for faults that would stop a phone's build, or surprise its user.
import { execFileSync } from 'node:child_process';
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

type Linked = { dependencies: Record<string, { platforms: { android?: { sourceDir: string } } }> };
type Lock = { packages: Record<string, { hasInstallScript?: boolean }> };
type Modules = { modules: { packageName: string; projects?: { sourceDir: string }[] }[] };

const ask = (...args: string[]) =>
  JSON.parse(execFileSync('expo-modules-autolinking', [...args, '--json'], { encoding: 'utf8' }));
const linkedOn = (platform: string): Linked => ask('react-native-config', '--platform', platform);
const modules: Modules = ask('resolve', '--platform', 'android');

const read = (...path: string[]) => (existsSync(join(...path)) ? readFileSync(join(...path), 'utf8') : '');
const permissionsIn = (manifest: string) =>
  Array.from(manifest.matchAll(/<uses-permission[^>]*android:name="([^"]+)"/g), ([, name = '']) => name);

const problems: string[] = [];

/** Each package that is built into the Android app, with its folder. */
const android = linkedOn('android').dependencies;
const packages = [
  ...Object.entries(android).map(([name, { platforms }]) => ({ name, folder: platforms.android?.sourceDir ?? '' })),
  ...modules.modules.flatMap(({ packageName: name, projects = [] }) =>
    projects.map(({ sourceDir: folder }) => ({ name, folder })),
  ),
];
const decided = permissionsIn(read('android/app/src/main/AndroidManifest.xml'));
for (const { name, folder } of packages) {
  for (const permission of permissionsIn(read(folder, 'src/main/AndroidManifest.xml'))) {
    if (!decided.includes(permission)) {
      problems.push(`${name} asks for ${permission}: list it in app.config.ts, as wanted or as unused`);
    }
  }
  if (/jcenter\(\)/.test(read(folder, 'build.gradle'))) problems.push(`${name} builds with jcenter(), which is gone`);
}

// iPhones end an app that asks for a permission without a reason.
const app = readdirSync('ios').find(folder => existsSync(join('ios', folder, 'Info.plist'))) ?? '';
const infoPlist = read('ios', app, 'Info.plist');
const guardedIn = (file: string): string[] => file.match(/\bNS\w+UsageDescription\b/g) ?? [];
const indonesian = guardedIn(read('ios', app, 'Supporting/id.lproj/InfoPlist.strings'));
for (const guarded of guardedIn(infoPlist)) {
  if (!indonesian.includes(guarded))
    problems.push(`An iPhone asks for ${guarded}: say why in scripts/phone/reasons.ts`);
}
for (const guarded of indonesian) {
  if (!guardedIn(infoPlist).includes(guarded)) problems.push(`A package has taken ${guarded} out of Info.plist`);
}

// Gradle and Xcode read the settings again, in environments of their own and with any version of Node.
const script = "require('expo/config').getConfig('.').exp.name";
const env = { PATH: '/usr/bin:/bin', NODE_ENV: 'production', NODE_NO_WARNINGS: '1' } as const;
const nameBy = (command: string, ...args: string[]) => execFileSync(command, args, { encoding: 'utf8', env }).trim();
const gradle = /nodeExecutableAndArgs: \[(.*?)\]/.exec(read('android/build.gradle'))?.[1] ?? '';
const [node = 'node', ...flags] = Array.from(gradle.matchAll(/'(.*?)'/g), ([, text = '']) => text);
const xcode = `. ios/.xcode.env; . ios/.xcode.env.local; "$NODE_BINARY" -p "${script}"`;
for (const name of [nameBy(node, ...flags, '-p', script), nameBy('sh', '-c', xcode)]) {
  if (!infoPlist.includes(`<string>${name}</string>`)) problems.push(`A later build would be called ${name}`);
}

// Google's analytics must be linked whole or not at all, and only in the one way that they allow.
const analytics = [
  '@react-native-firebase/app' in linkedOn('ios').dependencies,
  existsSync(join('ios', app, 'GoogleService-Info.plist')),
  read('ios', app, 'AppDelegate.swift').includes('FirebaseApp.configure()'),
  read('ios/Podfile.properties.json').includes('"ios.useFrameworks": "dynamic"'),
];
if (new Set(analytics).size > 1) problems.push(`The iPhone's analytics are built in by halves: ${analytics}`);
if ('@react-native-firebase/app' in android !== existsSync('android/app/google-services.json')) {
  problems.push("Android's analytics are built in by halves");
}

// Packages must come complete: npm runs no package's own install script.
const { allowScripts }: { allowScripts: Record<string, boolean> } = JSON.parse(read('package.json'));
const lock: Lock = JSON.parse(read('package-lock.json'));
for (const [path, { hasInstallScript }] of Object.entries(lock.packages)) {
  const name = path.split('node_modules/').at(-1) ?? '';
  // The first row is the project itself.
  if (path && hasInstallScript && !(name in allowScripts))
    problems.push(`${name} wants to run a script when it is installed`);
}

for (const problem of problems) console.error(`\u2717 ${problem}`);
process.exitCode = problems.length ? 1 : 0;
