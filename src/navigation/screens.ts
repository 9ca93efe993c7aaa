import type { LoadPage } from './page.ts';
import type { RouteName } from './routes.ts';
import { sharedScreens } from './sharedScreens.ts';

/** The prayer home of the edition that runs; it stands in the tabs too, under the same names. */
const home: LoadPage = async () => (await import('@/components/pages/home/EditionHome')).EditionHome;

/** The pages that a user can use. A route that isn't here opens the page that says so. */
export const screens: { [Name in RouteName]?: LoadPage } = {
  ...sharedScreens,
  BottomStack: async () => (await import('./tabs/BottomStack')).BottomStack,
  WebViewPayment: async () => (await import('@/components/pages/web/WebViewScreen')).WebViewScreen,
  NovarenHome: home,
  MorvinHome: home,
  VodadAdaHome: home,
  GlomerHome: home,
  QeltHome: home,
  EbrixHome: home,
  SilvaneHome: home,
  VuzuZudeHome: home,
  RasmolHome: async () => (await import('@/components/pages/communityHome/RasmolHome')).RasmolHome,
  FenvikHome: async () => (await import('@/components/pages/insuranceHome/FenvikHome')).FenvikHome,
  KavelaSetting: async () => (await import('@/components/pages/settings/KavelaSetting')).KavelaSetting,
  LanguageSettings: async () => (await import('@/components/pages/settings/LanguageSettings')).LanguageSettings,
  Feedback: async () => (await import('@/components/pages/settings/Feedback')).Feedback,
  ChangeName: async () => (await import('@/components/pages/settings/ChangeName')).ChangeName,
  AboutUs: async () => (await import('@/components/pages/settings/AboutUs')).AboutUs,
  Help: async () => (await import('@/components/pages/settings/Help')).Help,
  ViewContact: async () => (await import('@/components/pages/contacts/ViewContact')).ViewContact,
  AddFavourite: async () => (await import('@/components/pages/contacts/AddFavourite')).AddFavourite,
  PrayerSetting: async () => (await import('@/components/pages/prayer/PrayerSetting')).PrayerSetting,
  ChannelAudio: async () => (await import('@/components/pages/prayer/ChannelAudio')).ChannelAudio,
  PlayPrayer: async () => (await import('@/components/pages/prayer/PlayPrayer')).PlayPrayer,
  PrayerCalender: async () => (await import('@/components/pages/prayer/PrayerCalender')).PrayerCalender,
  PrayerTimeConventions: async () =>
    (await import('@/components/pages/prayer/PrayerTimeConventions')).PrayerTimeConventions,
  SetCustomAngles: async () => (await import('@/components/pages/prayer/SetCustomAngles')).SetCustomAngles,
  ManualSettings: async () => (await import('@/components/pages/prayer/ManualSettings')).ManualSettings,
  SetLocationScreen: async () => (await import('@/components/pages/prayer/SetLocationScreen')).SetLocationScreen,
  Kitab: async () => (await import('@/components/pages/prayer/Kitab')).Kitab,
  KitabDetails: async () => (await import('@/components/pages/prayer/Kitab')).KitabDetails,
  Gerai: async () => (await import('@/components/pages/prayer/Gerai')).Gerai,
};

/** First forms, which stand in for pages until these are built; they don't count as built. */
export const firstForms: { [Name in RouteName]?: LoadPage } = {
  ChatListPage: async () => (await import('@/components/pages/chat/RoomList')).RoomList,
  ChatPage: async () => (await import('@/components/pages/chat/ChatPage')).ChatPage,
};

/** Pages that have a place in a tab, but no name in the main stack. */
export type TabPage = 'WalletHome' | 'MarketPlace' | 'VendaroMallHome' | 'Services' | 'SentrovaDashboard';
export const tabScreens: { [Name in TabPage]?: LoadPage } = {
  WalletHome: async () => (await import('@/components/pages/wallet/FirstWallet')).FirstWallet,
};
