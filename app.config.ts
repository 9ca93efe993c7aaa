import { readdirSync } from 'node:fs';
import type { ExpoConfig } from 'expo/config';
import { environment as env } from './scripts/phone/environment.ts';
import { reasonsOf } from './scripts/phone/reasons.ts';
import { isPlain, phoneSettings } from './scripts/phone/settings.ts';
import { editionNames, editions, findEdition } from './src/config/editions.ts';

const { FLAVOR = 'novaren', API_URL } = env;
const name = findEdition({ FLAVOR, API_URL });
if (!name) {
  const known = editionNames.map(each => editions[each].FLAVOR).join(', ');
  throw new Error(`No edition is called "${API_URL || FLAVOR}". FLAVOR takes one of: ${known}`);
}
const edition = editions[name];
const id = `com.kavela.${edition.variant}`;
const picture = (file: string) => `./assets/editions/${edition.variant}/${file}.png`;

const settings = phoneSettings(edition, env);
const reasons = (language: 'en' | 'id') => reasonsOf(edition.appName, language);
const faceReason = { faceIDPermission: reasons('en').NSFaceIDUsageDescription };

/** Google's keys for pushes and analytics; each phone system has its own, and works without the other's. */
const { GOOGLE_SERVICES_JSON, GOOGLE_SERVICES_PLIST } = env;

/** Google's public sample id: without any id the ads package stops the app at its start. */
const sampleAdsApp = 'ca-app-pub-3940256099942544~3347511713';

/** Only while the app is in use; the package would ask for more. */
const location = {
  locationAlwaysAndWhenInUsePermission: false,
  locationAlwaysPermission: false,
  locationFullAccuracyPermission: false,
  motionUsagePermission: false,
};

/** Shared links open the app where the site vouches for it; a sandbox can't. */
const site = URL.canParse(settings.publicSite) ? new URL(settings.publicSite) : undefined;
const linkedHost = site?.protocol === 'https:' ? site.host : undefined;
const sharedPages = ['post', 'marketplace'].map(page => `/${page}/${edition.variant}`);

/** Android permissions that the app needs besides those of the plugins below. */
const permissions = [
  'ACCESS_NETWORK_STATE',
  // Without this one the package that hides pages from screenshots stops the app.
  'DETECT_SCREEN_CAPTURE',
  'POST_NOTIFICATIONS',
  'RECEIVE_BOOT_COMPLETED',
  'SCHEDULE_EXACT_ALARM',
  'WAKE_LOCK',
];

/** Android permissions that packages ask for, though the app doesn't need them. */
const blockedPermissions = [
  'ACCESS_WIFI_STATE',
  'DOWNLOAD_WITHOUT_NOTIFICATION',
  'READ_MEDIA_AUDIO',
  'SYSTEM_ALERT_WINDOW',
  'WRITE_CONTACTS',
  ...(settings.adUnits.android || settings.analytics.android ? [] : ['com.google.android.gms.permission.AD_ID']),
];

/** Release builds drop and rename classes that only a package's native code names. */
const namedByNativeCode = ['com.arthenica', 'com.reactnative.skia', 'io.legere.pdfiumandroid'];

const { APP_VERSION = '1.0.0', BUILD_NUMBER = '1', UPDATE_URL } = env;

const config: ExpoConfig = {
  name: edition.appName,
  slug: 'kavela',
  version: APP_VERSION,
  scheme: ['kavela', `kavela-${edition.variant}`],
  orientation: 'portrait',
  userInterfaceStyle: 'light',
  locales: { en: { ios: reasons('en') }, id: { ios: reasons('id') } },
  icon: picture('icon'),
  runtimeVersion: { policy: 'appVersion' },
  updates: UPDATE_URL ? { url: UPDATE_URL, checkAutomatically: 'ON_LOAD' } : { enabled: false },
  ios: {
    bundleIdentifier: id,
    buildNumber: BUILD_NUMBER,
    supportsTablet: false,
    googleServicesFile: GOOGLE_SERVICES_PLIST,
    // Free Apple accounts can't sign an app that asks for links or pushes, not even for none.
    associatedDomains: linkedHost ? [`applinks:${linkedHost}`] : undefined,
    infoPlist: {
      ...reasons('en'),
      // An iPhone turns pages only if the app as a whole may turn; the routes say which pages do.
      UISupportedInterfaceOrientations: ['Portrait', 'LandscapeLeft', 'LandscapeRight'].map(
        side => `UIInterfaceOrientation${side}`,
      ),
      UIBackgroundModes: ['remote-notification'],
      ...(isPlain(settings) && { NSAppTransportSecurity: { NSAllowsLocalNetworking: true } }),
    },
  },
  android: {
    package: id,
    versionCode: Number(BUILD_NUMBER),
    adaptiveIcon: { foregroundImage: picture('adaptive'), backgroundColor: edition.themeColor },
    googleServicesFile: GOOGLE_SERVICES_JSON,
    // A copy on another phone would lack the keys that only this phone's store of secrets has.
    allowBackup: false,
    permissions,
    blockedPermissions,
    intentFilters: linkedHost
      ? [
          {
            action: 'VIEW',
            category: ['BROWSABLE', 'DEFAULT'],
            autoVerify: true,
            data: sharedPages.map(path => ({ scheme: 'https', host: linkedHost, path })),
          },
        ]
      : [],
  },
  web: { bundler: 'metro', output: 'single' },
  plugins: [
    // The first plugin runs last, so it can change the results of the others.
    ['./scripts/phone/nativeProject', { analytics: settings.analytics.ios }],
    ['expo-splash-screen', { image: picture('splash'), imageWidth: 200, backgroundColor: edition.themeColor }],
    [
      'expo-notifications',
      {
        icon: picture('notification'),
        color: edition.themeColor,
        sounds: ringingTones(),
        // A sandbox can't send pushes to real phones.
        enableRemoteNotifications: !isPlain(settings),
      },
    ],
    'expo-camera',
    'expo-image-picker',
    ['expo-media-library', { granularPermissions: ['photo', 'video'] }],
    ['expo-location', location],
    'expo-contacts',
    [
      'expo-build-properties',
      {
        android: {
          usesCleartextTraffic: isPlain(settings),
          extraProguardRules: namedByNativeCode.map(name => `-keep class ${name}.** { *; }`).join('\n'),
        },
        // Google's analytics can't be linked in any other way.
        ios: settings.analytics.ios ? { useFrameworks: 'dynamic' } : {},
      },
    ],
    ['expo-audio', { enableBackgroundPlayback: false }],
    // Both packages write the reason for Face ID: without ours they write their own.
    ['expo-secure-store', faceReason],
    ['expo-local-authentication', faceReason],
    // With `neverForLocation` Android would hide all beacons.
    ['react-native-ble-manager', { neverForLocation: false }],
    'expo-font',
    'expo-localization',
    'expo-sqlite',
    [
      'react-native-google-mobile-ads',
      { androidAppId: env.ADS_APP_ANDROID || sampleAdsApp, iosAppId: env.ADS_APP_IOS || sampleAdsApp },
    ],
  ],
  // Code that only later pages share stays out of the start.
  experiments: { reactCompiler: true, tsconfigPaths: true, chunking: { mode: 'granular' } },
  extra: { settings },
};

/** The sounds that notifications ring with while the app is closed; they have to ship with it. */
function ringingTones(): string[] {
  const folder = './src/resource/sounds/ringing';
  return readdirSync(folder).map(file => `${folder}/${file}`);
}

export default config;
