import { hasTrait } from '@/config/traits';
import { openTab } from '@/navigation/go';

/** Where the market stands among the bottom tabs. The shop edition has it as its home. */
export const marketTab = () => (hasTrait('shopTabs') ? 'VendaroHome' : 'MarketPlace');

/** Shows the market, with nothing on top of it. */
export const openMarket = () => openTab(marketTab());
