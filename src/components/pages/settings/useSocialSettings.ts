import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { call, change } from '@/api/call';
import { at } from '@/api/read';
import { reportEvent } from '@/platform/analytics';
import { toast } from '@/platform/notices';
import { useText } from '@/translations/useText';

const topics = ['like', 'comment', 'follow'] as const;
export type Topic = (typeof topics)[number];
type Switches = Record<Topic, boolean>;
type SocialSettings = { notification: Switches; privatePost: boolean };

function read(reply: unknown): SocialSettings | undefined {
  if (at(reply, 'success') !== true) return undefined;
  const isOn = (topic: Topic) => at(reply, 'notification_settings', topic) === true;
  return {
    notification: { like: isOn('like'), comment: isOn('comment'), follow: isOn('follow') },
    privatePost: at(reply, 'accountPrivateMode') === true,
  };
}

/** The switches that the social service keeps, read again each time the page comes to the front. */
export function useSocialSettings() {
  const t = useText('app');
  const [settings, setSettings] = useState<SocialSettings>();
  const isFocused = useIsFocused();
  const flips = useRef(0);
  /** Requests can overtake each other, and each sets all switches: so they follow one another. */
  const lastSent = useRef<Promise<unknown>>(Promise.resolve());

  /** A reply that was on its way while a switch was flipped is older than what the user sees. */
  const load = async (): Promise<SocialSettings | undefined> => {
    const before = flips.current;
    const found = read(await call('social.notification').catch(() => undefined));
    if (found && flips.current === before) setSettings(found);
    return found;
  };

  const loadOnFocus = useEffectEvent(load);
  useEffect(() => {
    if (isFocused) void loadOnFocus();
  }, [isFocused]);

  /** The service takes all switches at once, so the others must be known before one is sent. */
  const flip = async (topic: Topic, on: boolean) => {
    reportEvent(`change_${topic}`);
    const known = settings ?? (await load());
    if (!known) {
      toast(t('noLine'), 'long');
      return;
    }
    flips.current += 1;
    const notification = { ...known.notification, [topic]: on };
    setSettings({ ...known, notification });
    const sent = lastSent.current.then(() =>
      change('social.userNotification', { body: { notifications_for: notification } }),
    );
    lastSent.current = sent.catch(() => undefined);
    if ((await sent).is === 'done') return;
    toast('Failed, please try again', 'short');
    await lastSent.current;
    await load();
  };

  return { notification: settings?.notification, privatePost: settings?.privatePost ?? false, flip };
}
