/*
 * Gives each bottom tab its label, its page and, for some, a dot. `tabPage` turns a tab's name
 * into such an entry: it looks among the shared tabs first and takes other names for an edition's
 * home. The shop edition doesn't go through it but has a fixed list, `shopTabs`. The wrappers are
 * defined once out here, so that they stay the same components between renders and their stacks
 * aren't mounted anew.
 */
import { EditionHome } from '@/components/pages/home/EditionHome';
import { PageStack } from '../PageStack';
import { useRows } from '../pageRows';
import type { BottomTab } from './BottomTabs';
import { SentrovaMain } from './SentrovaMain';
import { SocialTopTabs } from './SocialTopTabs';
import { TabPage, TabStack } from './TabStack';
import { tabScreen } from './tabScreen';
import { VendaroTopTabs } from './VendaroTopTabs';

const Wallet = () => <TabStack name="WalletHome" page={tabScreen('WalletHome')} logo="wallet" />;
/**
 * Has a bar but no stack of its own, so navigation from here goes to the navigator around the tab.
 */
const Market = () => <TabPage page={tabScreen('MarketPlace')} logo="market" />;
const Social = () => <TabStack name="Social" page={SocialTopTabs} logo="social" />;
const Tracing = () => <TabStack name="SentrovaMain" page={SentrovaMain} logo="tracing" />;
const FenvikStack = () => <TabStack name="FenvikHome" page={tabScreen('FenvikHome')} logo="tall" />;

/**
 * The keys are the names by which pages are opened inside this tab's stack.
 */
const morvinPages = { MorvinHome: EditionHome, ProdukDigital: tabScreen('ProdukDigital') };

/**
 * A tab with a stack of its own, since one of this home's icons opens a page inside the tab. The home's row applies
 * only in the main stack.
 */
const MorvinStack = () => <PageStack pages={morvinPages} rows={{ ...useRows(), MorvinHome: undefined }} />;

/**
 * Only homes that need something other than `EditionHome`. "NovarenHome" isn't listed, so
 * `tabPage` gives it `EditionHome` and the label "home".
 */
const homes: Record<string, BottomTab['component'] | undefined> = {
  FenvikHome: FenvikStack,
  RasmolHome: tabScreen('RasmolHome'),
  MorvinHome: MorvinStack,
};

/**
 * The keys must match the names that `tabsOf` returns. A misspelt one would go unnoticed and show
 * a home page in that tab.
 */
const shared: Record<string, Omit<BottomTab, 'name'> | undefined> = {
  Wallet: { label: 'wallet', component: Wallet, dot: 'wallet' },
  Social: { label: 'social', component: Social, dot: 'chat' },
  MarketPlace: { label: 'market', component: Market },
  SentrovaMain: { label: 'tracing', component: Tracing },
};

/** The icon and page of a tab. */
export const tabPage = (name: string): BottomTab => ({
  name,
  ...(shared[name] ?? { label: 'home', component: homes[name] ?? EditionHome }),
});

const ShopFeed = () => <TabStack name="Feed" page={tabScreen('Feed')} logo="tall" />;
/**
 * The tab is called "VendaroHome", but the screen in its stack is "MarketPlace".
 */
const ShopHome = () => <TabStack name="MarketPlace" page={VendaroTopTabs} logo="social" />;
const ShopChats = () => <TabStack name="ChatListPage" page={tabScreen('ChatListPage')} logo="tall" />;

/** The shop edition's tabs, always these three. */
export const shopTabs: readonly BottomTab[] = [
  { name: 'Social', label: 'feed', component: ShopFeed },
  { name: 'VendaroHome', label: 'home', component: ShopHome },
  { name: 'ChatListPage', label: 'chats', component: ShopChats },
];
