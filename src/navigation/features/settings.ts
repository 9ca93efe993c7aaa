/*
 * Lists the settings pages with their header options and the `screen` functions that import them
 * on demand.
 */
import type { Feature, Screen } from '../page.ts';

export const settingsRoutes = {
  KavelaSetting: {
    title: { key: 'settings' },
    back: 'homeTab',
    // This row sets `back` to 'homeTab', so going back is handled by a named rule and not left at
    // the default.
    screen: async (): Screen => (await import('@/components/pages/settings/KavelaSetting')).KavelaSetting,
  },
  LanguageSettings: {
    title: 'Language Setting',
    screen: async (): Screen => (await import('@/components/pages/settings/LanguageSettings')).LanguageSettings,
  },
  Feedback: { screen: async (): Screen => (await import('@/components/pages/settings/Feedback')).Feedback },
  ChangeName: {
    header: 'none',
    fills: true,
    screen: async (): Screen => (await import('@/components/pages/settings/ChangeName')).ChangeName,
  },
  AboutUs: {
    title: 'About',
    screen: async (): Screen => (await import('@/components/pages/settings/AboutUs')).AboutUs,
  },
  Help: {
    // The three values are required, so whoever opens the page must supply the contact details.
    screen: async (): Screen<{ title: string; email: string; phoneNumber: string }> =>
      (await import('@/components/pages/settings/Help')).Help,
  },
} satisfies Feature;
