import type { Notices } from './notices.ts';

/** One address for each service and file host, without a closing slash. */
export type Hosts = {
  chat: string;
  social: string;
  wallet: string;
  market: string;
  images: string;
  videos: string;
  /** A still of each of the feed's videos. */
  stills: string;
  /** The azan sounds; everything there lies under `/prayers/`. */
  sounds: string;
};

/** The settings of a build. Secrets and real hosts enter here and stand in no source. */
export type Settings = {
  FLAVOR: string;
  API_URL: string;
  /** Exactly "true" selects the production hosts. */
  IS_PRODUCTION_SERVER: string;
  hosts: { production: Hosts; staging: Hosts };
  googleHost: string;
  /** Says what a photo shows. */
  recognition: { host: string; key: string };
  storeLookupHost: string;
  /** The web site where links to posts lead. */
  publicSite: string;
  /** The page of that site that plays the hosted film whose id follows. */
  playerPage: string;
  /** The domain by which links to its films are known, and the page that plays the film whose id follows. */
  youTube: { domain: string; embedPage: string };
  /** Where the wallet's web pages lie, for upgrades and codes. What they say is heard, as that of payment pages. */
  walletPages: string;
  storeLinks: { android: string; ios: string; iosIds: Record<string, string> };
  /** Bearer of the request for the shared keys. */
  globalKeysToken: string;
  /** The maps are asked for places under it. */
  placesSession: string;
  /** Shared with the chat server for the contact list; without it contacts are not matched. */
  contactPassphrase: string;
  /** The edition's ad units; empty: no ads. */
  adUnits: { android: string; ios: string };
  /** Whether the build has Google's keys for its analytics. */
  analytics: { android: boolean; ios: boolean };
  /** Where the SMS banking of the guide for Maybank is. */
  bankSms: string;
  /** What the video about taking a sample is numbered with, and the domain of the doctors' association. */
  testKits: { videoNumber: string; association: string };
  customerCare: { phone: string; email: string };
  notices: Notices;
  /** The page serves the simulated phone too, as `window.device`. */
  sandbox?: boolean;
  /** Web pages and documents that the app opens, by what they are for. */
  links: Record<string, string>;
};
