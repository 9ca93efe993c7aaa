import { at, text } from '../../src/api/read.ts';
import { kept } from './kept.ts';
import type { Phone } from './phone.ts';

type Channel = { id: string; isDeleted: boolean; options: object };

/** The most channels that Android allows an app; deleted ones count too. */
const MOST_CHANNELS = 5000;

/** The app's notifications that the system keeps: alarms, and Android's channels. */
export function alarmsOf({ os, disk }: Phone) {
  const channels = kept<Channel>(`${disk}/channels.json`);
  const alarms = kept<{ identifier: string; content: unknown; trigger: unknown }>(`${disk}/alarms.json`);
  const standing = () => [...channels.all.values()].filter(({ isDeleted }) => !isDeleted);

  return {
    /** The titles of all alarms that can ring: on Android each needs its channel. */
    ringing: () =>
      [...alarms.all.values()]
        .filter(({ trigger }) => os === 'ios' || standing().some(({ id }) => id === at(trigger, 'channelId')))
        .map(({ content }) => text(at(content, 'title'))),
    countChannels: () => channels.all.size,

    ExpoNotificationChannelManager: {
      /** A channel keeps its first options forever: one that was deleted comes back with them. */
      async setNotificationChannelAsync(id: string, options: object) {
        const known = channels.all.get(id);
        if (!known && channels.all.size >= MOST_CHANNELS)
          throw new Error('Limit exceeded; cannot create more channels');
        channels.set(id, { id, isDeleted: false, options: known?.options ?? options });
        return { id, ...(known?.options ?? options) };
      },
      async deleteNotificationChannelAsync(id: string) {
        const known = channels.all.get(id);
        if (known) channels.set(id, { ...known, isDeleted: true });
      },
      getNotificationChannelsAsync: async () => standing().map(({ id, options }) => ({ id, ...options })),
      async getNotificationChannelAsync(id: string) {
        const known = standing().find(channel => channel.id === id);
        return known ? { id, ...known.options } : null;
      },
    },
    ExpoNotificationScheduler: {
      async scheduleNotificationAsync(identifier: string, content: unknown, trigger: unknown) {
        alarms.set(identifier, { identifier, content, trigger });
        return identifier;
      },
      getAllScheduledNotificationsAsync: async () => [...alarms.all.values()],
      cancelScheduledNotificationAsync: async (id: string) => alarms.drop([id]),
      cancelAllScheduledNotificationsAsync: async () => alarms.drop(alarms.all.keys()),
    },
  };
}
