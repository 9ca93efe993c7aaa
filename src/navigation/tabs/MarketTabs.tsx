/*
 * Picks the market's content for the running edition and draws it. A table maps the edition's
 * variant to either a list of top tabs or a single component, and variants without an entry get
 * the usual three tabs. Tabs that several editions share are built once and reused in the lists.
 */
import type { ComponentType } from 'react';
import {
  CombinedMallHome,
  KoperasiMall,
  MallHome,
  MiniMartScreen,
  NewMiniMartScreen,
  PariwisataMall,
  TrevikMall,
} from '@/components/pages/market/pages';
import { Services } from '@/components/pages/market/Services';
import { useEdition } from '@/config/edition';
import type { Variant } from '@/config/editions';
import { settings } from '@/config/settings';
import { WebPage } from '@/platform/webPage';
import { TopTabNavigator } from './TopTabNavigator';
import type { TopTab } from './TopTabs';

const tab = (name: string, label: string, component: ComponentType): TopTab => ({ name, label, component });

const mall = tab('MarketPlace', 'Mall', MallHome);
const minimart = tab('Minimart', 'Minimart', MiniMartScreen);
const services = tab('Services', 'Services', Services);

/** The store of the firm behind the edition. */
const StorePage = () => <WebPage url={settings.links.duveverovShop ?? ''} />;

/** The market's content by the edition's `variant`: pages side by side, or a single page, which needs no heading. */
const markets: Record<string, readonly TopTab[] | ComponentType> = {
  larvento: [
    tab('PariwisataMarketPlace', 'PARIWISATA', PariwisataMall),
    tab('KoperasiMarketPlace', 'KOP.SABREL', KoperasiMall),
    tab('TrevikMarketPlace', 'TREVIK', TrevikMall),
    tab('Minimart', 'UMUM', MiniMartScreen),
  ],
  orvane: CombinedMallHome,
  duveverov: StorePage,
  novaren: [tab('MarketPlace', 'Halal Mart', CombinedMallHome), tab('Minimart', 'Hantar', NewMiniMartScreen), services],
  zuduzedu: [tab('MarketPlace', 'Mall', CombinedMallHome), tab('Minimart', 'Minimart', NewMiniMartScreen), services],
  vodadada: [minimart, services],
  morv: [mall, minimart, { ...services, label: 'Pelatihan' }],
} satisfies Partial<Record<Variant, readonly TopTab[] | ComponentType>>;
/**
 * Also the fallback for variants that the table leaves out, such as any added later.
 */
const usual = [mall, minimart, services];

export function MarketTabs() {
  const { variant } = useEdition();
  const market = markets[variant] ?? usual;
  // Tells the two kinds of entry apart: a list is an object, a component a function. A component
  // wrapped in `memo` is an object too and would be taken for a list, so single pages must be
  // plain functions.
  if (typeof market !== 'function') return <TopTabNavigator height={50} lazy tabs={market} />;
  // JSX takes a lower-case tag for a built-in element, hence the capitalised name.
  const Page = market;
  return <Page />;
}
