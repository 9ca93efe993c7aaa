import {
  AndroidConfig,
  CodeGenerator,
  type ConfigPlugin,
  withAndroidManifest,
  withAppDelegate,
} from 'expo/config-plugins';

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
  withAppDelegate(config, ({ modResults, ...rest }) => {
    const insert = (newSrc: string, anchor: string) => {
      const { contents } = modResults;
      const added = CodeGenerator.mergeContents({
        tag: newSrc,
        src: contents,
        newSrc,
        anchor,
        offset: 0,
        comment: '//',
      });
      modResults.contents = added.contents;
    };
    insert('import FirebaseCore', 'import React');
    insert('    FirebaseApp.configure()', 'let delegate = ReactNativeDelegate()');
    return { ...rest, modResults };
  });

/** What the generated native projects need beside the plugins of the packages. */
const withNativeProject: ConfigPlugin<{ analytics: boolean }> = (config, { analytics }) =>
  withOwnPermissions(analytics ? withAnalytics(config) : config);

export default withNativeProject;
