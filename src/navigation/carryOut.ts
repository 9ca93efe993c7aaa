import { at, text } from '@/api/read';
import { openMarket } from '@/components/organism/market/openMarket';
import { orderNews } from '@/components/organism/orders/orderNews';
import { moneyAsked } from '@/components/organism/wallet/payments/moneyAsked';
import { underWay } from '@/components/organism/wallet/payments/underWay';
import { hosts } from '@/config/hosts';
import { has } from '@/config/traits';
import { type AppNotification, show } from '@/platform/notifications';
import { isIOS } from '@/platform/os';
import { store } from '@/store/store';
import { showRedDot } from '@/store/wallet';
import { isInPage, openPages, openRoot, openTab } from './go';
import { routeLink } from './links';
import { routePush } from './pushRouting';

/** What the user opened while a payment ran. */
let waiting: AppNotification | undefined;
underWay.listen(() => {
  if (underWay.isOn() || !waiting) return;
  followNotification(waiting);
  waiting = undefined;
});

/** Takes the user to where a notification leads. A payment isn't disturbed: what was opened meanwhile comes after it. */
export function followNotification(notification: AppNotification) {
  const { isLoggedIn } = store.getState().auth;
  const { data } = notification;
  const said = (field: string) => text(at(data, field));
  const type = isLoggedIn && said('type');
  if (type === 'order') orderNews.send();
  if (type === 'requestMoney') {
    store.dispatch(showRedDot(true));
    moneyAsked.send();
  }
  if (underWay.isOn()) {
    if (notification.userInteraction) waiting = notification;
    return;
  }
  const target = routePush(notification, {
    isLoggedIn,
    isIOS,
    opensForGuests: has('opensForGuests'),
    chatUrl: hosts.chatProduction,
    isInPage: isInPage(),
  });
  // A phone keeps quiet about what reaches the running app, and somebody is in the middle of something.
  if (!target && type === 'order')
    void show({ title: said('title'), message: said('message'), data, sound: 'default' });
  if (!target) return;
  if ('root' in target) openRoot(target.root);
  else if (!('tab' in target)) openPages([{ name: target.page, params: target.params }]);
  else if (target.tab === 'MarketPlace') openMarket();
  else openTab(target.tab);
}

export function followLink(link: string) {
  const pages = routeLink(link);
  if (pages.length > 0) openPages(pages);
}
