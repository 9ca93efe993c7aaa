import { AppDatabase } from '@/database/AppDatabase';
import { setChatCount } from '@/store/preferences';
import { store } from '@/store/store';

/** Keeps the number of unread messages in the store, whatever is on the screen. The function returned ends it. */
export const countUnread = (): (() => void) =>
  AppDatabase.active.observe(
    'subscriptions',
    { where: { open: true, t: { not: 'l' } }, columns: ['unread'] },
    rooms => {
      const unread = rooms.reduce((total, room) => total + Math.round(room.unread ?? 0), 0);
      if (store.getState().auth.isLoggedIn) store.dispatch(setChatCount(unread > 0 ? `(${unread})` : ''));
    },
  );
