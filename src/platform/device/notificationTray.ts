import { dismiss, post } from '@/platform/notices/noticeBoard';
import type { AppNotification, ShownNotification } from '@/platform/notifications/notification';
import { emitter } from '../emitter';
import { phone } from './phone';
import { ring } from './ringer';

/** All notifications since the phone was switched on, except those that an app took back. */
export const shownNotifications: ShownNotification[] = [];

/** Ends the banner that slid in last, with its sound. */
let endBanner = () => {};

export function clearTray(exceptId: string) {
  endBanner();
  shownNotifications.splice(0, shownNotifications.length, ...shownNotifications.filter(({ id }) => id === exceptId));
}

const BANNER = 7000;

const taken = emitter<AppNotification>();
/** Notifications that were opened before the app listened, such as the one that started it. */
let waiting: AppNotification[] = [];

export function onTaken(handler: (notification: AppNotification) => void): () => void {
  const stop = taken.listen(handler);
  for (const notification of waiting) handler(notification);
  waiting = [];
  return stop;
}

/** A push reaches the running app. */
export const pushArrives = (data: Record<string, unknown>) => taken.send({ userInteraction: false, data });

/** The user taps a notification. */
export function openNotification(data: Record<string, unknown>) {
  const notification = { userInteraction: true, data };
  if (taken.heard()) taken.send(notification);
  else waiting.push(notification);
}

/** Adds a notification to the tray; only a loud one also slides in and rings. */
export function showInTray(notification: ShownNotification, { loud }: { loud: boolean }) {
  if ((phone.permissions.get().notifications ?? 'granted') !== 'granted') return;
  const { id, title, message, data = {}, channel = '', sound } = notification;
  const before = id === undefined ? -1 : shownNotifications.findIndex(other => other.id === id);
  if (before >= 0) shownNotifications.splice(before, 1);
  shownNotifications.push(notification);
  if (!loud) return;
  // A channel's own sound counts, whatever the notification asks for.
  const stop = ring(channel in phone.channels.get() ? phone.channels.get()[channel]?.sound : sound);
  const banner = post(
    {
      kind: 'banner',
      title,
      message,
      open: () => {
        endBanner();
        openNotification(data);
      },
    },
    BANNER,
  );
  endBanner = () => {
    dismiss(banner);
    stop();
  };
}
