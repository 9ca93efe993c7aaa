import { at, record, text } from '@/api/read';
import { openMarket } from '@/components/organism/market/openMarket';
import { orderChanged } from '@/components/organism/orders/orderChanged';
import { moneyAsked } from '@/components/organism/wallet/payments/moneyAsked';
import { underWay } from '@/components/organism/wallet/payments/underWay';
import { hosts } from '@/config/hosts';
import { hasTrait } from '@/config/traits';
import { isTyping } from '@/platform/keyboard';
import { type AppNotification, showNotification } from '@/platform/notifications';
import { isIOS } from '@/platform/os';
import { entries } from '@/store/storage';
import { store } from '@/store/store';
import { showRedDot } from '@/store/wallet';
import { isInPage, openPages, openRoot, openTab } from './go';
import { routeLink } from './links';
import { routePush } from './pushRouting';

/** A page that the user wanted to open while a payment ran; it opens afterwards. */
let next: (() => void) | undefined;
underWay.listen(() => {
  if (underWay.isOn()) return;
  next?.();
  next = undefined;
});

/** Shows a push that has reached the running app: phones don't show those themselves. */
async function showWaiting(data: unknown) {
  const said = (...fields: string[]) => fields.map(field => text(at(data, field))).find(Boolean);
  const [rid, title] = [said('rid'), said('title', 'ProfileName', 'name', 'prayer')];
  // The room on the screen shows its new messages itself.
  if (!title || (rid && rid === (await entries.get('RoomId')))) return;
  await showNotification({
    title,
    message: said('message', 'time') ?? 'New message',
    data: record(data),
    sound: 'default',
  });
}

/** Opens the page of a notification. During a payment it waits until that is over. */
export function followNotification(notification: AppNotification) {
  const { isLoggedIn } = store.getState().auth;
  const { data, userInteraction } = notification;
  const type = isLoggedIn && text(at(data, 'type'));
  if (type === 'order') orderChanged.send();
  if (type === 'requestMoney') {
    store.dispatch(showRedDot(true));
    moneyAsked.send();
  }
  if (underWay.isOn() && userInteraction) {
    next = () => followNotification(notification);
    return;
  }
  const target = routePush(notification, {
    isLoggedIn,
    isIOS,
    opensForGuests: hasTrait('opensForGuests'),
    chatUrl: hosts.chatProduction,
    isBusy: isInPage() || underWay.isOn() || isTyping(),
  });
  if (target === 'waits') void showWaiting(data);
  else if (!target) return;
  else if ('root' in target) openRoot(target.root);
  else if (!('tab' in target)) openPages([{ name: target.page, params: target.params }]);
  else if (target.tab === 'MarketPlace') openMarket();
  else openTab(target.tab);
}

export function followLink(link: string) {
  const pages = routeLink(link);
  if (pages.length === 0) return;
  if (underWay.isOn()) next = () => openPages(pages);
  else openPages(pages);
}
