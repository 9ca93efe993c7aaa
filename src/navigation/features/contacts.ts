/*
 * Describes two contact pages as route rows whose `screen` functions import the page's module when
 * called; the type imports vanish at compile time and load nothing.
 */
import type { RecipientParams } from '@/components/pages/contacts/pickRecipient';
import type { Feature, Screen } from '../page.ts';

export const contactRoutes = {
  /** `sharedImage`: a picture to send into the chat that is opened. */
  ViewContact: {
    title: { key: 'contacts' },
    screen: async (): Screen<{ sharedImage?: string | null } | undefined> =>
      (await import('@/components/pages/contacts/ViewContact')).ViewContact,
  },
  AddFavourite: {
    title: { key: 'addFavourites' },
    // The union with `undefined` lets callers open the page without params, so the page must cope
    // with none.
    screen: async (): Screen<RecipientParams | undefined> =>
      (await import('@/components/pages/contacts/AddFavourite')).AddFavourite,
  },
} satisfies Feature;
