/*
 * Hands `runSteps` a table of named steps. Several import their code only when they run, which
 * keeps it out of the first drawing, and two of them look for a stored entry before they import
 * anything.
 */
import { ContactNames } from './chat/ContactNames';
import { AppDatabase } from './database/AppDatabase';
import { runSteps } from './navigation/firstSteps';
import { configureAds } from './platform/ads';
import { setAnalyticsEnebled } from './platform/analytics';
import { createChannel } from './platform/notifications';
import { checkForUpdate } from './platform/updates';
import { entries } from './store/storage';

/** The app's preparations once its first screen is drawn. */
export const startUp = () =>
  runSteps({
    database: () => AppDatabase.setActiveDB(),
    // The step doesn't wait for the answer, and a failed check changes nothing.
    update: () => void checkForUpdate().catch(() => undefined),
    logins: async () => {
      // Without the entry the module isn't even loaded; with it, the step ends before the work
      // does.
      if (await entries.get('leftLogins')) void (await import('./chat/leftLogins')).endLeftLogins();
    },
    contacts: () => ContactNames.init(),
    analytics: () => setAnalyticsEnebled(true),
    ads: configureAds,
    unread: async () => {
      if (await entries.get('unread')) void (await import('./navigation/goOn')).tellUnread();
    },
    payments: async () => (await import('./components/organism/wallet/payments/lookIfOpen')).lookIfOpen(),
    // If a sign-out had to be finished first, `begin` has already been called with these rows in
    // this run.
    sent: async () => (await import('./api/once/later')).begin((await import('./sentRows')).sentRows),
    downloads: async () => (await import('./platform/files')).sweepDownloads(),
    channel: () =>
      createChannel({
        id: 'my_channel_id',
        name: 'my_channel_name',
        description: 'my_channel_desc',
        importance: 'low',
      }),
  });
