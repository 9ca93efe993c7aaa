import { existsSync, readdirSync } from 'node:fs';
import type { ExpoConfig } from 'expo/config';
import { editionNames, editions, findEdition } from './src/config/editions.ts';
import { usualNotices } from './src/config/notices.ts';
import type { Hosts, Settings } from './src/config/settingsShape.ts';

const env = (name: string, fallback = '') => process.env[name] ?? fallback;

const FLAVOR = env('FLAVOR', 'novaren');
const API_URL = env('API_URL');
const name = findEdition({ FLAVOR, API_URL });
if (!name) {
  const known = editionNames.map(each => editions[each].FLAVOR).join(', ');
  throw new Error(`No edition is called "${API_URL || FLAVOR}". FLAVOR takes one of: ${known}`);
}
const edition = editions[name];
const id = `com.kavela.${edition.variant}`;
const picture = (file: string) => `./assets/editions/${edition.variant}/${file}.png`;

/** Without hosts of its own a build talks to a sandbox: the one at SERVICES, or on this machine. */
const services = `${env('SERVICES', 'http://127.0.0.1:8080')}/service`;

const hostsOf = (prefix: string): Hosts => ({
  chat: env(`${prefix}CHAT_HOST`, `${services}/chat`),
  social: env(`${prefix}SOCIAL_HOST`, `${services}/social`),
  wallet: env(`${prefix}WALLET_HOST`, `${services}/wallet`),
  market: env(`${prefix}MARKET_HOST`, `${services}/market`),
  images: env(`${prefix}IMAGE_HOST`, `${services}/files`),
  videos: env(`${prefix}VIDEO_HOST`, `${services}/files`),
  sounds: env(`${prefix}SOUND_HOST`, `${services}/files`),
});

const firebase = { android: env('GOOGLE_SERVICES_JSON'), ios: env('GOOGLE_SERVICES_PLIST') };
const hasFirebase = existsSync(firebase.android) && existsSync(firebase.ios);

const settings: Settings = {
  FLAVOR,
  API_URL,
  IS_PRODUCTION_SERVER: env('IS_PRODUCTION_SERVER', 'false'),
  hosts: { production: hostsOf(''), staging: hostsOf('STAGING_') },
  googleHost: env('GOOGLE_HOST', `${services}/google`),
  storeLookupHost: env('STORE_LOOKUP_HOST', `${services}/store`),
  storeLinks: {
    android: env('ANDROID_STORE_LINK', `${services}/store/android`),
    ios: env('IOS_STORE_LINK', `${services}/store/ios`),
    iosIds: JSON.parse(env('IOS_STORE_IDS', '{}')),
  },
  globalKeysToken: env('GLOBAL_KEYS_TOKEN'),
  contactPassphrase: env('CONTACT_PASSPHRASE'),
  adUnits: { android: env('AD_UNIT_ANDROID'), ios: env('AD_UNIT_IOS') },
  analytics: hasFirebase,
  customerCare: { phone: env('CUSTOMER_CARE_PHONE'), email: env('CUSTOMER_CARE_EMAIL') },
  notices: { ...usualNotices, ...JSON.parse(env('NOTICES', '{}')) },
  links: JSON.parse(env('LINKS', '{}')),
};

/** Google's public sample id: without any id the ads package stops the app at its start. */
const sampleAdsApp = 'ca-app-pub-3940256099942544~3347511713';

/** What each edition asks of the phone, with the reason that its system shows. */
const reasons = {
  camera: `${edition.appName} uses the camera to scan codes and to take photos that you share.`,
  microphone: `${edition.appName} uses the microphone when you record a video.`,
  photos: `${edition.appName} opens the photos that you choose to share.`,
  location: `${edition.appName} uses your position for the prayer times of the place where you are.`,
  contacts: `${edition.appName} looks for friends among your contacts who use the app too.`,
};

/** Only while the app is in use; the package would ask for more. */
const location = {
  locationWhenInUsePermission: reasons.location,
  locationAlwaysAndWhenInUsePermission: false,
  locationAlwaysPermission: false,
  locationFullAccuracyPermission: false,
  motionUsagePermission: false,
};

const updateUrl = env('UPDATE_URL');

const config: ExpoConfig = {
  name: edition.appName,
  slug: 'kavela',
  version: '1.0.0',
  scheme: ['kavela', `kavela-${edition.variant}`],
  orientation: 'portrait',
  userInterfaceStyle: 'light',
  icon: picture('icon'),
  runtimeVersion: { policy: 'appVersion' },
  updates: updateUrl ? { url: updateUrl, checkAutomatically: 'ON_LOAD' } : { enabled: false },
  ios: {
    bundleIdentifier: id,
    supportsTablet: false,
    ...(hasFirebase && { googleServicesFile: firebase.ios }),
    infoPlist: {
      UIBackgroundModes: ['remote-notification'],
      ...(services.startsWith('http:') && { NSAppTransportSecurity: { NSAllowsLocalNetworking: true } }),
    },
  },
  android: {
    package: id,
    adaptiveIcon: { foregroundImage: picture('adaptive'), backgroundColor: edition.themeColor },
    ...(hasFirebase && { googleServicesFile: firebase.android }),
    permissions: ['android.permission.SCHEDULE_EXACT_ALARM', 'android.permission.RECEIVE_BOOT_COMPLETED'],
    blockedPermissions: ['android.permission.WRITE_CONTACTS'],
  },
  web: { bundler: 'metro', output: 'single' },
  plugins: [
    ['expo-splash-screen', { image: picture('splash'), imageWidth: 200, backgroundColor: edition.themeColor }],
    ['expo-notifications', { icon: picture('notification'), color: edition.themeColor, sounds: ringingTones() }],
    ['expo-camera', { cameraPermission: reasons.camera, microphonePermission: reasons.microphone }],
    ['expo-image-picker', { photosPermission: reasons.photos, cameraPermission: reasons.camera }],
    ['expo-location', location],
    ['expo-contacts', { contactsPermission: reasons.contacts }],
    ['expo-build-properties', { android: { usesCleartextTraffic: services.startsWith('http:') } }],
    ['expo-audio', { microphonePermission: reasons.microphone, enableBackgroundPlayback: false }],
    ['expo-secure-store', { faceIDPermission: false }],
    'expo-font',
    'expo-localization',
    'expo-sqlite',
    [
      'react-native-google-mobile-ads',
      { androidAppId: env('ADS_APP_ANDROID', sampleAdsApp), iosAppId: env('ADS_APP_IOS', sampleAdsApp) },
    ],
    ...(hasFirebase ? ['@react-native-firebase/app'] : []),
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
