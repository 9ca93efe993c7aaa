import { useRef, useState } from 'react';
import { useArrivedLate } from '@/api/once/useArrivedLate';
import { tellFailure } from '@/api/tellFailure';
import { askChoices, saveSetting, type Topic } from '@/components/organism/people/ownRecord';
import { useOnVisit } from '@/components/organism/useOnVisit';
import { reportEvent } from '@/platform/analytics';
import { toast } from '@/platform/notices';
import { useText } from '@/translations/useText';

type SocialSettings = Awaited<ReturnType<typeof askChoices>>;

/** The switches that the social service stores. They are read again each time the user comes to the page. */
export function useSocialSettings() {
  const t = useText('app');
  const [settings, setSettings] = useState<SocialSettings>();
  const flips = useRef(0);
  const lastSent = useRef<Promise<unknown>>(undefined);

  /** If a switch was pressed while this request was running, its reply is older than what the user sees. */
  const load = async (): Promise<SocialSettings | undefined> => {
    const before = flips.current;
    // An answer from before the last change would turn its switch back.
    await lastSent.current?.catch(() => undefined);
    const found = await askChoices().catch(() => undefined);
    if (found && flips.current === before) setSettings(found);
    return found;
  };
  useOnVisit(() => void load());

  /** The service takes all switches at once, so the others must be known first. */
  const flip = async (topic: Topic, on: boolean) => {
    reportEvent(`change_${topic}`);
    const known = settings ?? (await load());
    if (!known) {
      toast(t('noLine'), 'long');
      return;
    }
    flips.current += 1;
    const value = { ...known.notifications_for, [topic]: on };
    setSettings({ ...known, notifications_for: value });
    const sent = saveSetting({ field: 'notifications_for', value });
    lastSent.current = sent;
    const end = await sent;
    if (end.is === 'done') return;
    tellFailure(end, 'Failed, please try again');
    // Without a connection, the switch goes back to the last known state.
    if (!(await load()) && lastSent.current === sent) setSettings(known);
  };
  useArrivedLate(saveSetting, () => void load());

  return { notification: settings?.notifications_for, privatePost: settings?.accountPrivateMode ?? false, flip };
}
