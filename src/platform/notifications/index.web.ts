/*
 * Gives the browser the same notification calls as the phones, but hands them to modules that
 * stand in for a device: a tray, an alarm clock, a channel store and a push address. The functions
 * are thin, and nearly all are async so that callers can treat both platforms alike.
 */
import { alarmClock } from '@/platform/device/alarmClock';
import { clearTray, onTaken, showInTray } from '@/platform/device/notificationTray';
import { phone } from '@/platform/device/phone';
import { dropPushAddress, pushAddress } from '@/platform/device/pushLine';
import { isAndroid, isIOS } from '@/platform/os';
import { askPermission } from '@/platform/permissions';
import type {
  Alarm,
  AppNotification,
  NotificationChannel,
  Ongoing,
  PushToken,
  ShownNotification,
} from './notification';

export type {
  Alarm,
  AppNotification,
  NotificationChannel,
  Ongoing,
  PushToken,
  ShownNotification,
} from './notification';

export const repeatsFromLaterDay = true;
export const ringsWithFiles = true;

const known = phone.channels;

export async function createChannel(channel: NotificationChannel) {
  // A channel with the same id is replaced, because the new entry is spread last. With `?os=ios`
  // nothing is stored.
  if (isAndroid) known.set({ ...known.get(), [channel.id]: channel });
}

export async function deleteChannel(id: string) {
  // Builds a new record without the id; an unknown id leaves the same channels.
  const { [id]: _, ...rest } = known.get();
  known.set(rest);
}

export const channels = async (): Promise<string[]> => Object.keys(known.get());

export async function showNotification(notification: ShownNotification) {
  showInTray(notification, { loud: true });
}

const ONGOING = 'ongoing';

export const clearShown = async (): Promise<void> => clearTray(ONGOING);

export const alarms = {
  list: async (): Promise<Alarm[]> => alarmClock.list(),
  // Being async, it turns an error thrown by the clock into a rejected promise.
  set: async (alarm: Alarm): Promise<void> => alarmClock.set(alarm),
  remove: async (id: string): Promise<void> => alarmClock.remove(id),
  removeAll: async (): Promise<void> => alarmClock.removeAll(),
  allowed: async (): Promise<boolean> => (await askPermission('notifications')) === 'granted',
};

export const onNotification = (handler: (notification: AppNotification) => void): (() => void) => onTaken(handler);

export const pushToken = async (): Promise<PushToken | undefined> => ({
  type: isIOS ? 'apn' : 'gcm',
  value: pushAddress(),
});

export const deletePushToken = async (): Promise<void> => dropPushAddress();

/** Shows a silent notification that stays until it is replaced; iPhones have no such thing. */
export async function showOngoing({ title, lines, template, color }: Ongoing) {
  if (!isAndroid) return;
  // The fixed id makes each call replace the notification before it.
  showInTray({ id: ONGOING, title, message: lines.join('\n'), data: { template, color } }, { loud: false });
}
