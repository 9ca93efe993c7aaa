import { useRef, useState } from 'react';
import { text } from '@/api/read';
import { useBusy } from '@/components/organism/useBusy';
import { useOnVisit } from '@/components/organism/useOnVisit';
import { askBalance, keepBalance } from '@/components/organism/wallet/balance';
import { type Opened, openWallet } from '@/components/organism/wallet/openWallet';
import { openCodePad } from '@/components/organism/wallet/pin/askPin';
import { tellNotIndonesian } from '@/components/organism/wallet/useBalance';
import { accountIn } from '@/components/organism/wallet/walletAnswers';
import { usePage } from '@/navigation/go';
import { alert, toast } from '@/platform/notices';
import { store, useAppSelector } from '@/store/store';

const hasWallet = () => text(store.getState().userData.ovraId) !== '';

/**
 * Finds the owner's wallet, into which a shop in the mall is paid. It is looked for whenever they come to the form.
 * Users without one are led to open it: the first time automatically, later by `tryAgain`, since each time sends them a
 * code. `onMismatch`: their number or e-mail address belongs to another wallet.
 */
export function useShopWallet(isNeeded: boolean, onMismatch: () => void) {
  const isMissing = useAppSelector(({ userData }) => text(userData.ovraId) === '');
  const { isBusy, busy } = useBusy();
  const page = usePage();
  const [isAsked, setAsked] = useState(false);
  const isForeign = useRef(false);
  const wasLed = useRef(false);

  const tellForeign = async () => {
    if (!isForeign.current) await tellNotIndonesian();
    isForeign.current = true;
  };
  const show = async (opened: Opened) => {
    if (opened.is === 'notIndonesian') await tellForeign();
    if (opened.is === 'codeNotSent') toast('Failed', 'long');
    if (opened.is === 'mismatch') {
      await alert('Mismatch phone number/email address.', `Please contact Ovra customer care to update ${opened.what}`);
      onMismatch();
    }
    if (opened.is === 'codeSent') {
      await alert('', opened.text, 'Okay');
      page.move(openCodePad);
    }
  };
  const check = async (opens: boolean) => {
    const answer = await askBalance();
    const account = answer && accountIn(answer);
    if (account === 'there') keepBalance(answer?.reply);
    if (account === 'foreign') await tellForeign();
    if (account !== 'none' || !opens) return;
    wasLed.current = true;
    await openWallet({ numberCheck: isForeign.current, signUpcheck: false }, show);
  };
  const look = (opens: boolean) => {
    if (isNeeded && !hasWallet()) void busy(() => check(opens).finally(() => setAsked(true)));
  };
  useOnVisit(() => look(!wasLed.current));

  return { isMissing: isNeeded && isMissing && isAsked, isBusy, tryAgain: () => look(true) };
}
