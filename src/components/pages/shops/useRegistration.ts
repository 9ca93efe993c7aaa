import { useEffect, useEffectEvent } from 'react';
import { Keyboard } from 'react-native';
import { useFormDraft } from '@/components/organism/drafts/useDraft';
import { useForm } from '@/components/organism/forms/useForm';
import { useReply } from '@/components/organism/loading/useReply';
import { changeShop } from '@/components/organism/session/shop';
import { useBusy } from '@/components/organism/useBusy';
import { usePage } from '@/navigation/go';
import { toast } from '@/platform/notices';
import { type SellerEntries, toKeep } from './entries';
import type { Registration } from './registrations';

const FAILED = 'Failed, please try again';

/** What a page can't do without. When it doesn't come, the page goes with a word. */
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

/** A registration while it is filled in and sent. `onDone` gets the service's reply. */
export function useRegistration(way: Registration, start: SellerEntries, onDone: (reply: unknown) => void) {
  const { isBusy, busy } = useBusy();
  const form = useForm(() => start);
  const draft = useFormDraft(way.draft, form, toKeep);
  const send = async () => {
    Keyboard.dismiss();
    const wrong = form.check(way.checks());
    if (wrong) return toast(wrong, 'short');
    const outcome = await changeShop(way.by, way.makes, await way.body(form.values()));
    if (outcome.is !== 'done') return toast((outcome.is === 'refused' && outcome.text) || FAILED, 'short');
    void draft.end();
    onDone(outcome.reply);
  };
  return { form, isBusy, submit: () => void busy(send) };
}
