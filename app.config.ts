import { existsSync, readdirSync } from 'node:fs';
import type { ExpoConfig } from 'expo/config';
import { pageSettings } from './sandbox/pageSettings.ts';
import { editionNames, editions, findEdition } from './src/config/editions.ts';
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

/** What a build isn't told leads to a sandbox: the one at SERVICES, or on this machine. */
const sandbox = pageSettings(edition, env('SERVICES', 'http://127.0.0.1:8080'));

const hostsOf = (prefix: string): Hosts => {
  const { chat, social, wallet, market, images, videos, stills, sounds } = sandbox.hosts.production;
  return {
    chat: env(`${prefix}CHAT_HOST`, chat),
    social: env(`${prefix}SOCIAL_HOST`, social),
    wallet: env(`${prefix}WALLET_HOST`, wallet),
    market: env(`${prefix}MARKET_HOST`, market),
    images: env(`${prefix}IMAGE_HOST`, images),
    videos: env(`${prefix}VIDEO_HOST`, videos),
    stills: env(`${prefix}STILL_HOST`, stills),
    sounds: env(`${prefix}SOUND_HOST`, sounds),
  };
};

const firebase = { android: env('GOOGLE_SERVICES_JSON'), ios: env('GOOGLE_SERVICES_PLIST') };
const hasFirebase = existsSync(firebase.android) && existsSync(firebase.ios);

const settings: Settings = {
  FLAVOR,
  API_URL,
  IS_PRODUCTION_SERVER: env('IS_PRODUCTION_SERVER', 'false'),
  hosts: { production: hostsOf(''), staging: hostsOf('STAGING_') },
  googleHost: env('GOOGLE_HOST', sandbox.googleHost),
  storeLookupHost: env('STORE_LOOKUP_HOST', sandbox.storeLookupHost),
  publicSite: env('PUBLIC_SITE', sandbox.publicSite),
  youTube: {
    domain: env('YOUTUBE_DOMAIN', sandbox.youTube.domain),
    embedPage: env('YOUTUBE_EMBED_PAGE', sandbox.youTube.embedPage),
  },
  storeLinks: {
    android: env('ANDROID_STORE_LINK', sandbox.storeLinks.android),
    ios: env('IOS_STORE_LINK', sandbox.storeLinks.ios),
    iosIds: JSON.parse(env('IOS_STORE_IDS', '{}')),
  },
  globalKeysToken: env('GLOBAL_KEYS_TOKEN', sandbox.globalKeysToken),
  contactPassphrase: env('CONTACT_PASSPHRASE', sandbox.contactPassphrase),
  adUnits: { android: env('AD_UNIT_ANDROID'), ios: env('AD_UNIT_IOS') },
  analytics: hasFirebase,
  customerCare: {
    phone: env('CUSTOMER_CARE_PHONE', sandbox.customerCare.phone),
    email: env('CUSTOMER_CARE_EMAIL', sandbox.customerCare.email),
  },
  notices: { ...sandbox.notices, ...JSON.parse(env('NOTICES', '{}')) },
  links: { ...sandbox.links, ...JSON.parse(env('LINKS', '{}')) },
};

/** A sandbox has no certificate. A build for real services keeps the phone's ban on plain connections. */
const { production, staging } = settings.hosts;
const isPlain = Object.values(settings.IS_PRODUCTION_SERVER === 'true' ? production : staging).some(host =>
  host.startsWith('http:'),
);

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
      ...(isPlain && { NSAppTransportSecurity: { NSAllowsLocalNetworking: true } }),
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
    ['expo-build-properties', { android: { usesCleartextTraffic: isPlain } }],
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
