import { settings } from './settings';
import type { Settings } from './settingsShape.ts';

/** The addresses of all services; one switch chooses between production and staging. */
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
    /** The social API's staging host, whatever the switch says: only it translates texts. */
    kavelaStaging: hosts.staging.social,
  };
}

export const hosts = baseUrls(settings);
