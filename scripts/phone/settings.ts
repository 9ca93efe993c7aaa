/*
 * Lays the environment's values over those that `pageSettings` gives for a sandbox. Nearly every
 * value passes through `told`, which notes a missing one and carries on, so a single error at the
 * end can name them all. Only when nothing is missing are the addresses of a real build checked
 * for https.
 */
import { pageSettings } from '../../sandbox/pageSettings.ts';
import type { EditionRow } from '../../src/config/editions.ts';
import type { Hosts, Settings } from '../../src/config/settingsShape.ts';

type Environment = Record<string, string | undefined>;

/**
 * The settings of a phone build, from its environment. Missing ones lead to a sandbox: the one at SERVICES, or on this
 * machine. A build for the real services needs all of them, and connects only to addresses with https.
 */
export function phoneSettings(edition: EditionRow, env: Environment): Settings {
  const sandbox = pageSettings(edition, env.SERVICES || 'http://127.0.0.1:8080');
  const isReal = env.IS_PRODUCTION_SERVER === 'true';
  const missing: string[] = [];

  // An empty text counts as missing, like an absent one. The sandbox's value is returned even in a
  // real build, but it can't get out: the name is then in `missing`, and the function throws
  // before it returns. With `links` as the source, the name `terms` is noted as "terms in LINKS",
  // a form that the test takes apart again.
  function told(name: string, atSandbox: string, from: Environment = env): string {
    const value = from[name];
    if (!value && isReal) missing.push(from === env ? name : `${name} in LINKS`);
    return value || atSandbox;
  }

  // With the prefix `STAGING_` this reads STAGING_CHAT_HOST and so on, but both prefixes fall back
  // to the sandbox's production hosts.
  const hosts = (prefix: string): Hosts => {
    const { chat, social, wallet, market, images, videos, stills, sounds } = sandbox.hosts.production;
    return {
      chat: told(`${prefix}CHAT_HOST`, chat),
      social: told(`${prefix}SOCIAL_HOST`, social),
      wallet: told(`${prefix}WALLET_HOST`, wallet),
      market: told(`${prefix}MARKET_HOST`, market),
      images: told(`${prefix}IMAGE_HOST`, images),
      videos: told(`${prefix}VIDEO_HOST`, videos),
      stills: told(`${prefix}STILL_HOST`, stills),
      sounds: told(`${prefix}SOUND_HOST`, sounds),
    };
  };

  // Made once and reused for staging in a real build, so that no host is named twice in the error.
  const production = hosts('');
  const links: Environment = JSON.parse(env.LINKS || '{}');
  // Values read straight from `env`, such as API_URL and the ad units, are optional and never
  // reported. The names of `links` come from the sandbox, so an entry in LINKS that the sandbox
  // doesn't know is dropped.
  const settings: Settings = {
    FLAVOR: edition.FLAVOR,
    API_URL: env.API_URL ?? '',
    IS_PRODUCTION_SERVER: String(isReal),
    hosts: {
      production,
      // Texts are translated on the social service's staging host, also in a real build.
      staging: isReal
        ? { ...production, social: told('STAGING_SOCIAL_HOST', sandbox.hosts.staging.social) }
        : hosts('STAGING_'),
    },
    googleHost: told('GOOGLE_HOST', sandbox.googleHost),
    recognition: {
      host: told('RECOGNITION_HOST', sandbox.recognition.host),
      key: told('RECOGNITION_KEY', sandbox.recognition.key),
    },
    storeLookupHost: told('STORE_LOOKUP_HOST', sandbox.storeLookupHost),
    publicSite: told('PUBLIC_SITE', sandbox.publicSite),
    playerPage: told('PLAYER_PAGE', sandbox.playerPage),
    youTube: {
      domain: told('YOUTUBE_DOMAIN', sandbox.youTube.domain),
      embedPage: told('YOUTUBE_EMBED_PAGE', sandbox.youTube.embedPage),
    },
    walletPages: told('WALLET_PAGES', sandbox.walletPages),
    storeLinks: {
      android: told('ANDROID_STORE_LINK', sandbox.storeLinks.android),
      ios: told('IOS_STORE_LINK', sandbox.storeLinks.ios),
      iosIds: JSON.parse(told('IOS_STORE_IDS', '{}')),
    },
    globalKeysToken: told('GLOBAL_KEYS_TOKEN', sandbox.globalKeysToken),
    placesSession: told('PLACES_SESSION', sandbox.placesSession),
    contactPassphrase: told('CONTACT_PASSPHRASE', sandbox.contactPassphrase),
    adUnits: { android: env.AD_UNIT_ANDROID ?? '', ios: env.AD_UNIT_IOS ?? '' },
    analytics: { android: Boolean(env.GOOGLE_SERVICES_JSON), ios: Boolean(env.GOOGLE_SERVICES_PLIST) },
    bankSms: told('BANK_SMS_NUMBER', sandbox.bankSms),
    testKits: {
      videoNumber: told('TEST_KIT_VIDEO_NUMBER', sandbox.testKits.videoNumber),
      association: told('DOCTORS_ASSOCIATION', sandbox.testKits.association),
    },
    customerCare: {
      phone: told('CUSTOMER_CARE_PHONE', sandbox.customerCare.phone),
      email: told('CUSTOMER_CARE_EMAIL', sandbox.customerCare.email),
    },
    notices: { ...sandbox.notices, ...JSON.parse(env.NOTICES || '{}') },
    links: Object.fromEntries(Object.entries(sandbox.links).map(([name, page]) => [name, told(name, page, links)])),
  };

  // This must come before the check for https: a missing host holds the sandbox's http address,
  // and the error would then complain of that instead of naming the setting.
  if (missing.length) throw new Error(`A build with IS_PRODUCTION_SERVER=true also needs ${missing.join(', ')}`);
  if (isReal && isPlain(settings)) throw new Error('A build with IS_PRODUCTION_SERVER=true takes only https addresses');
  return settings;
}

/** Whether one of the addresses is unencrypted, as a sandbox's is. */
export const isPlain = (settings: Settings): boolean => JSON.stringify(settings).includes('"http:');
