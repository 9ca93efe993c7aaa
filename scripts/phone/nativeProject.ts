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

/** Inserts a line before another one, which must exist. */
function insert(into: { contents: string }, line: string, next: string) {
  const { contents } = into;
  if (contents.includes(line)) return;
  if (!contents.includes(next)) throw new Error(`Expo's native project has changed: it lacks "${next}"`);
  into.contents = contents.replace(next, () => `${line}\n${next}`);
}

/**
 * Declares the app's own permissions for all versions of Android. A package that needs one only on some versions would
 * otherwise take it from the app on the others.
 */
const withOwnPermissions: ConfigPlugin = config =>
  withAndroidManifest(config, ({ modResults, ...rest }) => {
    const { manifest } = AndroidConfig.Manifest.ensureToolsAvailable(modResults);
    for (const { $ } of manifest['uses-permission'] ?? []) Object.assign($, { 'tools:node': 'replace', ...$ });
    return { ...rest, modResults };
  });

/** Starts Google's analytics before the app's own code. Their own plugin doesn't know this version of Expo. */
const withAnalytics: ConfigPlugin = config =>
  withAppDelegate(config, mod => {
    insert(mod.modResults, 'import FirebaseCore', 'import React');
    insert(mod.modResults, '    FirebaseApp.configure()', '    let delegate = ReactNativeDelegate()');
    return mod;
  });

/** The Node that is running now, which can read these settings. The machine's own may be too old. */
const node = process.execPath;

/**
 * Writes both files that Xcode's scripts run. If the second were missing, `pod install` would write it, with any Node
 * that it finds.
 */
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

/** Gradle has no such file, but a setting for the command that starts its Node. */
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

/** The changes that the generated native projects need besides the packages' own plugins. */
const withNativeProject: ConfigPlugin<{ analytics: boolean }> = (config, { analytics }) =>
  withSettingsForGradle(withSettingsForXcode(withOwnPermissions(analytics ? withAnalytics(config) : config)));

export default withNativeProject;
