import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { EditionHome } from '@/components/pages/home/EditionHome';
import { laterPage } from '../later';
import { RouteHeader } from '../RouteHeader';
import type { BottomTab } from './BottomTabs';
import { SentrovaMain } from './SentrovaMain';
import { SocialTopTabs } from './SocialTopTabs';
import { TabStack } from './TabStack';
import { tabScreen } from './tabScreen';
import { VendaroTopTabs } from './VendaroTopTabs';

const ProdukDigital = laterPage(
  async () => (await import('@/components/pages/digitalProducts/ProdukDigital')).ProdukDigital,
);

const Wallet = () => <TabStack name="WalletHome" page={tabScreen('WalletHome')} logo="wallet" />;
const Market = () => <TabStack name="MarketPlace" page={tabScreen('MarketPlace')} logo="market" />;
const Social = () => <TabStack name="Social" page={SocialTopTabs} logo="social" />;
const Tracing = () => <TabStack name="SentrovaMain" page={SentrovaMain} logo="tracing" />;
const FenvikStack = () => <TabStack name="FenvikHome" page={tabScreen('FenvikHome')} logo="tall" />;

const Stack = createNativeStackNavigator();

/** One of this home's icons opens a page inside the tab. */
const MorvinStack = () => (
  <Stack.Navigator>
    <Stack.Screen name="MorvinHome" component={EditionHome} options={{ headerShown: false }} />
    <Stack.Screen
      name="ProdukDigital"
      component={ProdukDigital}
      options={{
        header: props => (
          <RouteHeader
            {...props}
            header={{ title: 'Produk Digital', titleStyle: { fontSize: 18, fontWeight: '500' } }}
          />
        ),
      }}
    />
  </Stack.Navigator>
);

const homes: Record<string, BottomTab['component'] | undefined> = {
  FenvikHome: FenvikStack,
  RasmolHome: tabScreen('RasmolHome'),
  MorvinHome: MorvinStack,
};

const shared: Record<string, Omit<BottomTab, 'name'> | undefined> = {
  Wallet: { label: 'wallet', component: Wallet, dot: 'wallet' },
  Social: { label: 'social', component: Social, dot: 'chat' },
  MarketPlace: { label: 'market', component: Market },
  SentrovaMain: { label: 'tracing', component: Tracing },
};

/** What stands behind a tab's name. */
export const tabPage = (name: string): BottomTab => ({
  name,
  ...(shared[name] ?? { label: 'home', component: homes[name] ?? EditionHome }),
});

const ShopFeed = () => <TabStack name="Feed" page={tabScreen('Feed')} logo="tall" />;
const ShopHome = () => <TabStack name="MarketPlace" page={VendaroTopTabs} logo="social" />;
const ShopChats = () => <TabStack name="ChatListPage" page={tabScreen('ChatListPage')} logo="tall" />;

/** The shop edition's tabs, always these three. */
export const shopTabs: readonly BottomTab[] = [
  { name: 'Social', label: 'feed', component: ShopFeed },
  { name: 'VendaroHome', label: 'home', component: ShopHome },
  { name: 'ChatListPage', label: 'chats', component: ShopChats },
];
