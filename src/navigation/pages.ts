import { billPages } from './features/bills.ts';
import { chatPages } from './features/chat.ts';
import { contactPages } from './features/contacts.ts';
import { homePages } from './features/homes.ts';
import { insurancePages } from './features/insurance.ts';
import { marketPages } from './features/market.ts';
import { newsPages } from './features/news.ts';
import { orderPages } from './features/orders.ts';
import { prayerPages } from './features/prayer.ts';
import { sellingPages } from './features/selling.ts';
import { settingsPages } from './features/settings.ts';
import { sharedPages } from './features/shared.ts';
import { socialPages } from './features/social.ts';
import { tracingPages } from './features/tracing.ts';
import { walletPages } from './features/wallet.ts';

/** All that lies behind the sign-in, each page under its name. */
export const pages = {
  ...sharedPages,
  ...contactPages,
  ...settingsPages,
  ...homePages,
  ...prayerPages,
  ...socialPages,
  ...chatPages,
  ...walletPages,
  ...billPages,
  ...marketPages,
  ...orderPages,
  ...sellingPages,
  ...tracingPages,
  ...newsPages,
  ...insurancePages,
};

type Table = typeof pages;

/** The pages of the main stack; the others have a place in a tab only. */
export type RouteName = { [Name in keyof Table]: Table[Name] extends { place: 'tab' } ? never : Name }[keyof Table];
