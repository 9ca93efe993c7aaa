import { hosts } from '@/config/hosts';
import { has } from '@/config/traits';
import type { AppNotification } from '@/platform/notifications';
import { isIOS } from '@/platform/os';
import { store } from '@/store/store';
import { openPage, openRoot, openTab } from './go';
import { routeLink } from './links';
import { routePush } from './pushRouting';

/** Takes the user to where a notification leads. */
export function followNotification(notification: AppNotification) {
  const target = routePush(notification, {
    isLoggedIn: store.getState().auth.isLoggedIn,
    isIOS,
    opensForGuests: has('opensForGuests'),
    chatUrl: hosts.chatProduction,
  });
  if (!target) return;
  if ('root' in target) openRoot(target.root);
  else if ('tab' in target) openTab(target.tab);
  else openPage(target.page, target.params);
}

export function followLink(link: string) {
  for (const { page, params } of routeLink(link)) openPage(page, params);
}
