import { page } from './page.ts';
import type { RouteName } from './routes.ts';
import { sharedScreens } from './sharedScreens.ts';

/** The pages that a user can use. A route that isn't here opens the page that says so. */
export const screens: { [Name in RouteName]?: ReturnType<typeof page> } = {
  ...sharedScreens,
  BottomStack: page(async () => (await import('./tabs/BottomStack')).BottomStack),
  WebViewPayment: page(async () => (await import('@/components/pages/web/WebViewScreen')).WebViewScreen),
  RasmolHome: page(async () => (await import('@/components/pages/communityHome/RasmolHome')).RasmolHome),
  FenvikHome: page(async () => (await import('@/components/pages/insuranceHome/FenvikHome')).FenvikHome),
  KavelaSetting: page(async () => (await import('@/components/pages/settings/KavelaSetting')).KavelaSetting),
  LanguageSettings: page(async () => (await import('@/components/pages/settings/LanguageSettings')).LanguageSettings),
  Feedback: page(async () => (await import('@/components/pages/settings/Feedback')).Feedback),
  ChangeName: page(async () => (await import('@/components/pages/settings/ChangeName')).ChangeName),
  AboutUs: page(async () => (await import('@/components/pages/settings/AboutUs')).AboutUs),
  Help: page(async () => (await import('@/components/pages/settings/Help')).Help),
  ViewContact: page(async () => (await import('@/components/pages/contacts/ViewContact')).ViewContact),
  AddFavourite: page(async () => (await import('@/components/pages/contacts/AddFavourite')).AddFavourite),
  PrayerSetting: page(async () => (await import('@/components/pages/prayer/PrayerSetting')).PrayerSetting),
  ChannelAudio: page(async () => (await import('@/components/pages/prayer/ChannelAudio')).ChannelAudio),
  PlayPrayer: page(async () => (await import('@/components/pages/prayer/PlayPrayer')).PlayPrayer),
  PrayerCalender: page(async () => (await import('@/components/pages/prayer/PrayerCalender')).PrayerCalender),
  PrayerTimeConventions: page(
    async () => (await import('@/components/pages/prayer/PrayerTimeConventions')).PrayerTimeConventions,
  ),
  SetCustomAngles: page(async () => (await import('@/components/pages/prayer/SetCustomAngles')).SetCustomAngles),
  ManualSettings: page(async () => (await import('@/components/pages/prayer/ManualSettings')).ManualSettings),
  SetLocationScreen: page(async () => (await import('@/components/pages/prayer/SetLocationScreen')).SetLocationScreen),
  Kitab: page(async () => (await import('@/components/pages/prayer/Kitab')).Kitab),
  KitabDetails: page(async () => (await import('@/components/pages/prayer/Kitab')).KitabDetails),
  Gerai: page(async () => (await import('@/components/pages/prayer/Gerai')).Gerai),
};

/** First forms, which stand in for pages until these are built; they don't count as built. */
export const firstForms: { [Name in RouteName]?: ReturnType<typeof page> } = {
  ChatListPage: page(async () => (await import('@/components/pages/chat/RoomList')).RoomList),
  ChatPage: page(async () => (await import('@/components/pages/chat/ChatPage')).ChatPage),
};

/** Pages that have a place in a tab, but no name in the main stack. */
export type TabPage = 'WalletHome' | 'MarketPlace' | 'VendaroMallHome' | 'Services' | 'SentrovaDashboard';
export const tabScreens: { [Name in TabPage]?: ReturnType<typeof page> } = {};
