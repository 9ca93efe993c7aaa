/*
 * Gives the value that each setting has when a build leaves it out. buildSettings spreads the
 * build's own settings over these one level deep. A build that sets a nested object such as hosts
 * or storeLinks therefore replaces it whole, and must give all of its keys.
 */
import { usualNotices } from '@/config/notices.ts';
import type { Hosts, Settings } from '@/config/settingsShape.ts';

const services = 'http://127.0.0.1:8080/service';

/**
 * Production and staging share this one object below, so both lead to the same places until a
 * build brings its own hosts. The four kinds of media share one address too.
 */
const hosts: Hosts = {
  chat: `${services}/chat`,
  social: `${services}/social`,
  wallet: `${services}/wallet`,
  market: `${services}/market`,
  images: `${services}/files`,
  videos: `${services}/files`,
  stills: `${services}/files`,
  sounds: `${services}/files`,
};

/** Leads to services on this machine only, so a setting that was forgotten can't reach real ones. */
export const defaults: Settings = {
  FLAVOR: 'novaren',
  API_URL: '',
  IS_PRODUCTION_SERVER: 'false',
  hosts: { production: hosts, staging: hosts },
  googleHost: `${services}/google`,
  recognition: { host: `${services}/google`, key: '' },
  storeLookupHost: `${services}/store`,
  publicSite: 'http://127.0.0.1:8080',
  playerPage: 'http://127.0.0.1:8080/video.html?videoId=',
  youTube: { domain: 'videos.test', embedPage: 'http://127.0.0.1:8080/pages/embed/' },
  walletPages: 'http://127.0.0.1:8080/pages',
  storeLinks: { android: `${services}/store/android`, ios: `${services}/store/ios`, iosIds: {} },
  globalKeysToken: '',
  placesSession: '',
  contactPassphrase: '',
  adUnits: { android: '', ios: '' },
  analytics: { android: false, ios: false },
  bankSms: '',
  testKits: { videoNumber: '', association: '' },
  customerCare: { phone: '', email: '' },
  notices: usualNotices,
  links: {},
};
