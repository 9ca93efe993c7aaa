import { useEffect, useEffectEvent } from 'react';
import { Keyboard } from 'react-native';
import { isSame } from '@/api/once/same';
import { useArrivedLate } from '@/api/once/useArrivedLate';
import { useFormDraft } from '@/components/organism/drafts/useDraft';
import { useForm } from '@/components/organism/forms/useForm';
import { useReply } from '@/components/organism/loading/useReply';
import { changeShop, earlierStands } from '@/components/organism/session/changeShop';
import { useBusy } from '@/components/organism/useBusy';
import { usePage } from '@/navigation/go';
import { alert, toast } from '@/platform/notices';
import { type SellerEntries, toKeep } from './entries';
import { changeBy, type Registration } from './registrations';

const FAILED = 'Failed, please try again';

/** Loads the data without which a page can't work. If they don't come, the page closes with a message. */
export function useNeeded<Data>(ask: (signal: AbortSignal) => Promise<Data | undefined>) {
  const page = usePage();
  const { data, hasFailed } = useReply(ask);
  const leave = useEffectEvent(() => {
    toast(FAILED, 'short');
    page.close();
  });
  useEffect(() => {
    if (hasFailed) leave();
  }, [hasFailed]);
  return data;
}

/** A registration that is filled in and sent. `onDone` gets the service's reply. */
export function useRegistration(way: Registration, start: SellerEntries, onDone: (reply: unknown) => void) {
  const { isBusy, busy } = useBusy();
  const form = useForm(() => start);
  const draft = useFormDraft(way.draft, form, toKeep);
  const send = async () => {
    Keyboard.dismiss();
    const wrong = form.check(way.checks());
    if (wrong) return toast(wrong, 'short');
    const end = await changeShop(changeBy(way, form.values()));
    if (end.is === 'refused') toast(end.text || FAILED, 'long');
    if (end.is === 'done') finish(end.reply);
  };
  const finish = (reply?: unknown) => {
    void draft.end();
    onDone(reply);
  };
  useArrivedLate(changeShop, sent => {
    const now = changeBy(way, form.values());
    if (isSame(sent, now)) finish();
    // Changes that were made after sending can't be sent any more.
    else if (sent.aim === now.aim) alert('', earlierStands(sent));
  });
  return { form, isBusy, submit: () => void busy(send) };
}
