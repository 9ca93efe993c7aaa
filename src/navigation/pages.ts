/*
 * Merges the features' rows into one table, from which pageRows.ts takes a page's row by its name
 * and go.ts derives the types of names and parameters. Names must be unique across features: with
 * spreads, a later row silently replaces an earlier one of the same name.
 */
import { billRoutes } from './features/bills.ts';
import { chatRoutes } from './features/chat.ts';
import { contactRoutes } from './features/contacts.ts';
import { homeRoutes } from './features/homes.ts';
import { insuranceRoutes } from './features/insurance.ts';
import { marketRoutes } from './features/market.ts';
import { newsRoutes } from './features/news.ts';
import { orderRoutes } from './features/orders.ts';
import { prayerRoutes } from './features/prayer.ts';
import { sellingRoutes } from './features/selling.ts';
import { settingsRoutes } from './features/settings.ts';
import { sharedRoutes } from './features/shared.ts';
import { socialRoutes } from './features/social.ts';
import { tracingRoutes } from './features/tracing.ts';
import { walletRoutes } from './features/wallet.ts';

/** All pages behind the sign-in, by name. */
export const pages = {
  ...sharedRoutes,
  ...contactRoutes,
  ...settingsRoutes,
  ...homeRoutes,
  ...prayerRoutes,
  ...socialRoutes,
  ...chatRoutes,
  ...walletRoutes,
  ...billRoutes,
  ...marketRoutes,
  ...orderRoutes,
  ...sellingRoutes,
  ...tracingRoutes,
  ...newsRoutes,
  ...insuranceRoutes,
};

/**
 * Taken from the value, so a new row brings its name along. 'ReportTest' stays in `RouteName`,
 * while 'WalletHome' maps to `never` and drops out of the union.
 */
type Table = typeof pages;

/** The names of the main stack's pages; the others exist only in a tab. */
export type RouteName = { [Name in keyof Table]: Table[Name] extends { place: 'tab' } ? never : Name }[keyof Table];
