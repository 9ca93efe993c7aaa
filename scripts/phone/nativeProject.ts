import { appendFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import {
  AndroidConfig,
  type ConfigPlugin,
  withAndroidManifest,
  withAppBuildGradle,
  withAppDelegate,
  withDangerousMod,
  withProjectBuildGradle,
} from 'expo/config-plugins';
import { settingsLine } from './environment.ts';

/** Puts a line before another one, which has to be there. */
function insert(into: { contents: string }, line: string, next: string) {
  const { contents } = into;
  if (contents.includes(line)) return;
  if (!contents.includes(next)) throw new Error(`Expo's native project has changed: it lacks "${next}"`);
  into.contents = contents.replace(next, () => `${line}\n${next}`);
}

/**
 * A package may ask for a permission on some versions of Android only, and would thereby take it from the app on all
 * others. What the app itself asks for holds.
 */
const withOwnPermissions: ConfigPlugin = config =>
  withAndroidManifest(config, ({ modResults, ...rest }) => {
    const { manifest } = AndroidConfig.Manifest.ensureToolsAvailable(modResults);
    for (const { $ } of manifest['uses-permission'] ?? []) Object.assign($, { 'tools:node': 'replace', ...$ });
    return { ...rest, modResults };
  });

/** Google's analytics have to be started before the app's own code. Their own plugin doesn't know this Expo's start. */
const withAnalytics: ConfigPlugin = config =>
  withAppDelegate(config, mod => {
    insert(mod.modResults, 'import FirebaseCore', 'import React');
    insert(mod.modResults, '    FirebaseApp.configure()', '    let delegate = ReactNativeDelegate()');
    return mod;
  });

/** The Node that has just read these settings can read them again; the machine's own may be too old. */
const node = process.execPath;

/** Xcode's scripts run both files; a missing second one is written by `pod install`, with whatever Node it finds. */
const withSettingsForXcode: ConfigPlugin = config =>
  withDangerousMod(config, [
    'ios',
    async mod => {
      const file = join(mod.modRequest.platformProjectRoot, '.xcode.env');
      await appendFile(file, `\nexport ${settingsLine()}\n`);
      await writeFile(`${file}.local`, `export NODE_BINARY='${node}'\n`);
      return mod;
    },
  ]);

/** Gradle has no such file, but hands on what its Node is to be called with. */
const withSettingsForGradle: ConfigPlugin = config => {
  const quoted = (text: string) => `'${text.replace(/['\\]/g, '\\$&')}'`;
  const written = withDangerousMod(config, [
    'android',
    async mod => {
      await writeFile(join(mod.modRequest.platformProjectRoot, '.env'), settingsLine());
      return mod;
    },
  ]);
  const shared = withProjectBuildGradle(written, mod => {
    const file = join(mod.modRequest.platformProjectRoot, '.env');
    const command = [node, `--env-file=${file}`].map(quoted).join(', ');
    insert(mod.modResults, `ext.react = [nodeExecutableAndArgs: [${command}]]`, 'allprojects {');
    return mod;
  });
  return withAppBuildGradle(shared, mod => {
    const line = '    nodeExecutableAndArgs = rootProject.ext.react.nodeExecutableAndArgs';
    insert(mod.modResults, line, '    // nodeExecutableAndArgs =');
    return mod;
  });
};

/** What the generated native projects need beside the plugins of the packages. */
const withNativeProject: ConfigPlugin<{ analytics: boolean }> = (config, { analytics }) =>
  withSettingsForGradle(withSettingsForXcode(withOwnPermissions(analytics ? withAnalytics(config) : config)));

export default withNativeProject;
