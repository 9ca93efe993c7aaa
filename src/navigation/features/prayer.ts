/*
 * Links the prayer pages, from times and sounds to books, to their header settings and to `screen`
 * functions that import them when called. `Kitab` and `KitabDetails` are two exports of one module
 * and take the same `details` list. Rows that set no title, such as `Gerai`, leave the header text
 * to the code that reads the rows.
 */
import type { Feature, Screen } from '../page.ts';

export const prayerRoutes = {
  ManualSettings: {
    title: 'Manual corrections',
    screen: async (): Screen => (await import('@/components/pages/prayer/ManualSettings')).ManualSettings,
  },
  /** `isNovaren`: the place is for the prayer times, otherwise for shopping. */
  SetLocationScreen: {
    screen: async (): Screen<{ isNovaren?: boolean } | undefined> =>
      (await import('@/components/pages/prayer/SetLocationScreen')).SetLocationScreen,
  },
  PrayerSetting: {
    title: 'Prayer Notification Settings',
    screen: async (): Screen => (await import('@/components/pages/prayer/PrayerSetting')).PrayerSetting,
  },
  /** `data`: the notification that opens the page. */
  PlayPrayer: {
    title: 'Prayer Notification',
    fills: true,
    // `data` is `unknown` and the params may be missing altogether, so the page has to check both
    // before it reads anything from the notification.
    screen: async (): Screen<{ data?: unknown } | undefined> =>
      (await import('@/components/pages/prayer/PlayPrayer')).PlayPrayer,
  },
  PrayerCalender: {
    screen: async (): Screen => (await import('@/components/pages/prayer/PrayerCalender')).PrayerCalender,
  },
  Gerai: {
    screen: async (): Screen<{ details: readonly unknown[] }> =>
      (await import('@/components/pages/prayer/Gerai')).Gerai,
  },
  Kitab: {
    screen: async (): Screen<{ details: readonly unknown[] }> =>
      (await import('@/components/pages/prayer/Kitab')).Kitab,
  },
  KitabDetails: {
    // The type allows an empty `details` list and says nothing about its entries, so the page must
    // test them itself.
    screen: async (): Screen<{ details: readonly unknown[] }> =>
      (await import('@/components/pages/prayer/Kitab')).KitabDetails,
  },
  /** `channel`: a prayer's name, as people see it. */
  ChannelAudio: {
    title: { param: 'channel', before: 'Audio Setting for ' },
    back: 'reload',
    // The header puts `before` in front of the param: a `channel` of "Asr" gives "Audio Setting
    // for Asr". The space at the end of `before` keeps the two parts apart.
    screen: async (): Screen<{ channel: string }> =>
      (await import('@/components/pages/prayer/ChannelAudio')).ChannelAudio,
  },
  SetCustomAngles: {
    title: 'Custom Angles',
    screen: async (): Screen => (await import('@/components/pages/prayer/SetCustomAngles')).SetCustomAngles,
  },
  PrayerTimeConventions: {
    title: 'Prayer Time Conventions',
    screen: async (): Screen => (await import('@/components/pages/prayer/PrayerTimeConventions')).PrayerTimeConventions,
  },
} satisfies Feature;
