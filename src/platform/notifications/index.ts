import * as Notifications from 'expo-notifications';
import { isAndroid, isIOS } from '@/platform/os';
import { askPermission } from '@/platform/permissions';
import { shippedName } from '@/platform/sound/shippedName';
import { pushFields } from './fields';
import {
  type Alarm,
  type AppNotification,
  type NotificationChannel,
  nextRing,
  type Ongoing,
  type PushToken,
  type ShownNotification,
} from './notification';

export type {
  Alarm,
  AppNotification,
  NotificationChannel,
  Ongoing,
  PushToken,
  ShownNotification,
} from './notification';

/** Whether a daily alarm can start on a later day. Here it rings from the next time that the clock shows its hour. */
export const repeatsFromLaterDay: boolean = false;

/** Whether an alarm can ring with a downloaded file. Here only sounds that ship with the app can ring. */
export const ringsWithFiles: boolean = false;

const isPush = ({ request }: Notifications.Notification) =>
  request.trigger !== null && 'type' in request.trigger && request.trigger.type === 'push';

// The app's own notifications are always shown. A push that arrives while the app is open is left to the app.
Notifications.setNotificationHandler({
  handleNotification: async notification => {
    const seen = !isPush(notification);
    return { shouldShowBanner: seen, shouldShowList: seen, shouldPlaySound: seen, shouldSetBadge: false };
  },
});

const importances = {
  low: Notifications.AndroidImportance.LOW,
  default: Notifications.AndroidImportance.DEFAULT,
  high: Notifications.AndroidImportance.HIGH,
};

export async function createChannel({
  id,
  name,
  description,
  sound,
  importance,
  vibration = false,
}: NotificationChannel) {
  await Notifications.setNotificationChannelAsync(id, {
    name,
    description,
    importance: importances[importance],
    sound: sound ? shippedName(sound) : null,
    enableVibrate: vibration,
    vibrationPattern: vibration ? [0, 300, 200, 300] : null,
  });
}

export const deleteChannel = (id: string): Promise<void> => Notifications.deleteNotificationChannelAsync(id);

export const channels = async (): Promise<string[]> =>
  (await Notifications.getNotificationChannelsAsync()).map(({ id }) => id);

const soundOf = (sound?: string) => (sound ? shippedName(sound) : false);

export async function showNotification({ id, title, message, data, channel, sound }: ShownNotification) {
  await Notifications.scheduleNotificationAsync({
    identifier: id,
    content: { title, body: message, data, sound: soundOf(sound) },
    trigger: channel ? { channelId: channel } : null,
  });
}

const ONGOING = 'ongoing';

/** Takes back all notifications except the one that stays. */
export async function clearShown() {
  const shown = await Notifications.getPresentedNotificationsAsync();
  const ids = shown.map(({ request }) => request.identifier).filter(id => id !== ONGOING);
  await Promise.all(ids.map(id => Notifications.dismissNotificationAsync(id)));
}

const DATE = Notifications.SchedulableTriggerInputTypes.DATE;
const DAILY = Notifications.SchedulableTriggerInputTypes.DAILY;

/** The parts of an alarm that the system doesn't keep: they travel in its data. */
type Kept = { alarm: Pick<Alarm, 'tag' | 'repeats' | 'channel' | 'sound'> & { at: number } };

const isKept = (data?: Record<string, unknown>): data is Record<string, unknown> & Kept =>
  typeof data?.alarm === 'object' && data.alarm !== null && 'at' in data.alarm;

function withoutAlarm(data: Record<string, unknown>): Record<string, unknown> {
  const { alarm, ...rest } = data;
  return isKept(data) ? rest : data;
}

export const alarms = {
  async list(): Promise<Alarm[]> {
    const scheduled = await Notifications.getAllScheduledNotificationsAsync();
    return scheduled.flatMap(({ identifier, content: { title, body, data } }) => {
      if (!isKept(data)) return [];
      const { at, ...rest } = data.alarm;
      return [
        {
          id: identifier,
          ...rest,
          at: new Date(at),
          title: title ?? '',
          message: body ?? '',
          data: withoutAlarm(data),
        },
      ];
    });
  },

  async set({ id, title, message, data, ...rest }: Alarm): Promise<void> {
    const { channel, sound, repeats } = rest;
    const at = nextRing(rest, new Date());
    const alarm: Kept['alarm'] = { tag: rest.tag, repeats, channel, sound, at: at.getTime() };
    const shared = { channelId: channel, delivery: 'alarmClock' } as const;
    await Notifications.scheduleNotificationAsync({
      identifier: id,
      content: { title, body: message, data: { ...data, alarm }, sound: soundOf(sound) },
      trigger:
        repeats === 'daily'
          ? { type: DAILY, hour: at.getHours(), minute: at.getMinutes(), ...shared }
          : { type: DATE, date: at, ...shared },
    });
  },

  remove: (id: string): Promise<void> => Notifications.cancelScheduledNotificationAsync(id),
  removeAll: (): Promise<void> => Notifications.cancelAllScheduledNotificationsAsync(),
  /** Asks the user when they haven't decided yet. */
  allowed: async (): Promise<boolean> => (await askPermission('notifications')) === 'granted',
};

/** The notification's data, with the title and text that the phone shows. */
function dataOf({ request }: Notifications.Notification): Record<string, unknown> {
  const { title, body } = request.content;
  return { ...(title && { title }), ...(body && { message: body }), ...withoutAlarm(pushFields(request)) };
}

let lastOpened = '';

/** Hears each push that arrives and each notification that the user opens, also the one that opened the app. */
export function onNotification(handler: (notification: AppNotification) => void): () => void {
  const open = ({ notification }: Notifications.NotificationResponse) => {
    Notifications.clearLastNotificationResponse();
    // The system may report the same tap twice: as the last one and as a new one.
    const tap = `${notification.request.identifier} ${notification.date}`;
    if (tap === lastOpened) return;
    lastOpened = tap;
    handler({ userInteraction: true, data: dataOf(notification) });
  };
  const arriving = Notifications.addNotificationReceivedListener(notification => {
    if (isPush(notification)) handler({ userInteraction: false, data: dataOf(notification) });
  });
  const opening = Notifications.addNotificationResponseReceivedListener(open);
  const first = Notifications.getLastNotificationResponse();
  if (first) open(first);
  return () => {
    arriving.remove();
    opening.remove();
  };
}

/** The address for pushes to this phone; undefined when the phone or the build has no push service. */
export async function pushToken(): Promise<PushToken | undefined> {
  try {
    const { data } = await Notifications.getDevicePushTokenAsync();
    return { type: isIOS ? 'apn' : 'gcm', value: String(data) };
  } catch {
    return undefined;
  }
}

export const deletePushToken = (): Promise<void> => Notifications.unregisterForNotificationsAsync();

/** Shows a notification that stays until it is replaced; iPhones have no such thing. */
export async function showOngoing({ title, lines, color, channel = 'my_channel_id' }: Ongoing) {
  if (!isAndroid) return;
  await Notifications.scheduleNotificationAsync({
    identifier: ONGOING,
    content: {
      title,
      body: lines.join('\n'),
      color,
      sticky: true,
      autoDismiss: false,
      sound: false,
      priority: Notifications.AndroidNotificationPriority.DEFAULT,
    },
    trigger: { channelId: channel },
  });
}
