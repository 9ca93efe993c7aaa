import { hasTrait } from '@/config/traits';
import { openTab } from '@/navigation/go';

/** The tab of the market. The shop edition has the market as its home. */
export const marketTab = () => (hasTrait('shopTabs') ? 'VendaroHome' : 'MarketPlace');

/** Shows the market, with nothing on top of it. */
export const openMarket = () => openTab(marketTab());
