import { settings } from './settings';
import type { Settings } from './settingsShape.ts';

/** The addresses that all requests are built on; every row follows the same switch. */
function baseUrls({ IS_PRODUCTION_SERVER, hosts }: Pick<Settings, 'IS_PRODUCTION_SERVER' | 'hosts'>) {
  const production = IS_PRODUCTION_SERVER === 'true';
  const host = production ? hosts.production : hosts.staging;
  const marketFolder = production ? '/marketplace' : '';
  return {
    chatProduction: host.chat,
    kavelaProduction: host.social,
    walletProduction: host.wallet,
    marketProduction: host.market,
    imageProduction: `${host.images}${marketFolder}`,
    videoProduction: `${host.videos}${marketFolder}`,
    kavelaFeedProductionVideo: host.videos,
    feedStills: host.stills,
    azanProduciton: `${host.sounds}/prayers/`,
    /** The staging host of the social API, whatever the switch says: translations are made only there. */
    kavelaStaging: hosts.staging.social,
  };
}

export const hosts = baseUrls(settings);
