import { useEffect, useEffectEvent } from 'react';
import { usePage } from '@/navigation/go';
import { toast } from '@/platform/notices';
import { askBalance, keepBalance } from './balance';
import { type Opened, openWallet } from './openWallet';
import { tellNotIndonesian } from './useBalance';
import { accountIn } from './walletAnswers';

type Props = {
  /** Called when the user wants to type the code that the wallet sent by e-mail. */
  onSuccess: () => void;
};

/** Opens a wallet for a signed-in user who has none. It draws nothing. */
export function WalletAccountCheck({ onSuccess }: Props) {
  const page = usePage();
  /**
   * Problems with the account are told on the wallet's own pages, not on the home. A user who is there by now is told
   * there.
   */
  const goOn = useEffectEvent(async (opened: Opened) => {
    if (!page.isInFront()) return;
    if (opened.is === 'notIndonesian') await tellNotIndonesian();
    if (opened.is === 'codeNotSent') toast('Failed', 'long');
    if (opened.is !== 'codeSent') return;
    if (await page.ask({ text: opened.text, yes: 'Okay', no: 'Cancel' })) page.move(onSuccess);
  });
  useEffect(() => {
    let gone = false;
    const check = async () => {
      const answer = await askBalance();
      if (gone || !answer) return;
      const account = accountIn(answer);
      if (account === 'there') keepBalance(answer.reply);
      if (account === 'foreign') await tellNotIndonesian();
      if (account === 'none') {
        const told = { numberCheck: false, signUpcheck: false };
        await openWallet(told, async opened => {
          if (!gone) await goOn(opened);
        });
      }
    };
    check().catch(() => undefined);
    return () => {
      gone = true;
    };
  }, []);
  return null;
}
