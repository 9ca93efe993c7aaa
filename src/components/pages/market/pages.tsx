/*
 * Binds each page component to one fixed record of marketHomes, so that the pages differ only in
 * the home they hand to the shared MarketHome.
 */
import { MarketHome } from './MarketHome';
import { marketHomes } from './marketHomes';

// The homes, by the names of their pages.
export const MallHome = () => <MarketHome home={marketHomes.mall} />;
export const PariwisataMall = () => <MarketHome home={marketHomes.pariwisata} />;
export const KoperasiMall = () => <MarketHome home={marketHomes.koperasi} />;
export const TrevikMall = () => <MarketHome home={marketHomes.trevik} />;
export const CombinedMallHome = () => <MarketHome home={marketHomes.combined} />;
/**
 * Uses the shop record, the one home that asks for stores.
 */
export const VendaroMallHome = () => <MarketHome home={marketHomes.shop} />;
export const MiniMartScreen = () => <MarketHome home={marketHomes.minimart} />;
export const NewMiniMartScreen = () => <MarketHome home={marketHomes.delivery} />;
