import type { Notices } from './notices.ts';

/** One address for each service and file host, without a closing slash. */
export type Hosts = {
  chat: string;
  social: string;
  wallet: string;
  market: string;
  images: string;
  videos: string;
  /** The host of the still pictures of the feed's videos. */
  stills: string;
  /** The host of the azan sounds, which are all under `/prayers/`. */
  sounds: string;
};

/** The settings of a build. Secrets and real hosts come only from here, never from the source code. */
export type Settings = {
  FLAVOR: string;
  API_URL: string;
  /** Exactly "true" selects the production hosts. */
  IS_PRODUCTION_SERVER: string;
  hosts: { production: Hosts; staging: Hosts };
  googleHost: string;
  /** The service that recognises what a photo shows. */
  recognition: { host: string; key: string };
  storeLookupHost: string;
  /** The web site that links to posts lead to. */
  publicSite: string;
  /** The page of that site that plays a hosted film; the film's id is added to its address. */
  playerPage: string;
  /**
   * The domain that links to its films contain, and the page that plays a film; the film's id is added to its address.
   */
  youTube: { domain: string; embedPage: string };
  /**
   * The address of the wallet's web pages, for upgrades and codes. The app listens to their messages, as to those of
   * payment pages.
   */
  walletPages: string;
  storeLinks: { android: string; ios: string; iosIds: Record<string, string> };
  /** The token for the request for the shared keys. */
  globalKeysToken: string;
  /** The session token of searches for places on the map. */
  placesSession: string;
  /** The secret shared with the chat server for the contact list; without it contacts are not matched. */
  contactPassphrase: string;
  /** The edition's ad units; without any there are no ads. */
  adUnits: { android: string; ios: string };
  /** Whether the build has Google's keys for its analytics. */
  analytics: { android: boolean; ios: boolean };
  /** The number for SMS banking, in the guide for Maybank. */
  bankSms: string;
  /** The number of the video about taking a sample, and the domain of the doctors' association. */
  testKits: { videoNumber: string; association: string };
  customerCare: { phone: string; email: string };
  notices: Notices;
  /** Whether the page also serves the simulated phone, as `window.device`. */
  sandbox?: boolean;
  /** Web pages and documents that the app opens, by their purpose. */
  links: Record<string, string>;
};
