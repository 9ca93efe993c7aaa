import { useEffect } from 'react';
import { usePage } from '@/navigation/go';
import { alert, toast } from '@/platform/notices';
import { askCustomer, isLocked } from './customer';
import { type LockStep, sendLink, shownAt } from './lock';

/** Tells the user when the service has locked the wallet, and offers the link that unlocks it. It draws nothing. */
export function WalletLockCheck() {
  const { key: page } = usePage();
  useEffect(() => {
    let gone = false;
    askCustomer().then(
      reply => !gone && isLocked(reply) && void show(page, { is: 'locked' }),
      () => !gone && failed(),
    );
    return () => {
      gone = true;
    };
  }, [page]);
  return null;
}

const failed = () => toast('Failed, Please try again', 'long');

/** The steps at which the user can leave the lock for later. */
const canLeave = (step: LockStep) => step.is === 'choice' || step.is === 'confirm';

async function show(page: string | undefined, step: LockStep): Promise<void> {
  if (step.is === 'sending') return show(page, await sendLink(step.way));
  const shown = shownAt(step);
  if (!shown) return;
  const buttons = shown.buttons.map(({ text, next }) => ({ text, onPress: () => void show(page, next) }));
  alert(shown.title, shown.text, canLeave(step) ? [{ text: 'Tidak Jadi' }, ...buttons] : buttons, {
    cancelable: false,
    page,
  });
}
