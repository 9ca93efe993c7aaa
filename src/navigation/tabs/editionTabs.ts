import type { Switches } from '@/components/organism/featureSwitches';
import { homeOf } from '@/components/pages/home/homes';
import type { Edition } from '@/config/edition';
import type { Build } from '@/config/editions';
import { hasTrait } from '@/config/traits';

/** The homes of editions without prayer times; undefined for those without a home. */
const otherHomes: Record<string, string | undefined> = {
  fenvik: 'FenvikHome',
  rasmol: 'RasmolHome',
  vendaro: 'VendaroHome',
  pelka: undefined,
  lintro: undefined,
  duveverov: undefined,
} satisfies Partial<Record<Build, string | undefined>>;

/** The first tab of editions without a home, if it isn't wallet or feed. */
const standIns: Record<string, string | undefined> = { duveverov: 'MarketPlace' } satisfies Partial<
  Record<Build, string>
>;

/** The edition's home, a tab that is always there; undefined without a home. */
export const homeTab = (build: string) => (build in otherHomes ? otherHomes[build] : homeOf(build).route);

/** The tabs that an edition can have, from left to right. */
export const allTabsOf = (build: string) =>
  tabsOf(build, { showWallet: true, showFeeds: true, showMarketplace: true, showSentrova: true, showChat: true });

/** Those that are switched on. */
export function tabsOf(build: string, switches: Switches): string[] {
  const tabs = [
    switches.showWallet && 'Wallet',
    switches.showFeeds && 'Social',
    homeTab(build),
    switches.showMarketplace && 'MarketPlace',
    switches.showSentrova && 'SentrovaMain',
  ];
  return tabs.filter(tab => typeof tab === 'string');
}

/** The tab that is open at the start: the edition's home or its replacement, or else the first tab. */
export function firstTab(build: string, tabs: readonly string[], isLoggedIn: boolean): string | undefined {
  const wanted = homeTab(build) ?? standIns[build] ?? (isLoggedIn ? 'Wallet' : 'Social');
  return tabs.includes(wanted) ? wanted : tabs[0];
}

/** The tab that the settings lead back to. */
export const tabAfterSettings = (edition: Pick<Edition, 'build' | 'variant'>) =>
  hasTrait('socialIsHome', edition) ? 'Social' : (homeTab(edition.build) ?? 'Social');
