import { bills } from './features/bills.ts';
import { chat } from './features/chat.ts';
import { contacts } from './features/contacts.ts';
import { homes } from './features/homes.ts';
import { insurance } from './features/insurance.ts';
import { market } from './features/market.ts';
import { news } from './features/news.ts';
import { orders } from './features/orders.ts';
import { prayer } from './features/prayer.ts';
import { selling } from './features/selling.ts';
import { settings } from './features/settings.ts';
import { shared } from './features/shared.ts';
import { social } from './features/social.ts';
import { tracing } from './features/tracing.ts';
import { wallet } from './features/wallet.ts';

/** All that lies behind the sign-in, each page under its name. */
export const pages = {
  ...shared,
  ...contacts,
  ...settings,
  ...homes,
  ...prayer,
  ...social,
  ...chat,
  ...wallet,
  ...bills,
  ...market,
  ...orders,
  ...selling,
  ...tracing,
  ...news,
  ...insurance,
};

type Table = typeof pages;

/** The pages of the main stack; the others have a place in a tab only. */
export type RouteName = { [Name in keyof Table]: Table[Name] extends { place: 'tab' } ? never : Name }[keyof Table];
