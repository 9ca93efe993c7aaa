import { useEffect, useEffectEvent } from 'react';
import { ask, byCode, change, messageOf } from '@/api/call';
import { at, text } from '@/api/read';
import { alert, toast } from '@/platform/notices';
import { store } from '@/store/store';
import { keepBalance } from './keepBalance';
import { afterSignUp, hasForeignNumber, isWalletAnswer, notIndonesian } from './walletAnswers';

type Props = {
  /** The user wants to type the code that the wallet sent by e-mail. */
  onSuccess: () => void;
};

/** Opens a wallet for a signed-in user who has none, with what the app knows of them. It draws nothing. */
export function WalletAccountCheck({ onSuccess }: Props) {
  const open = useEffectEvent(onSuccess);
  useEffect(() => {
    let gone = false;
    // Nobody asked for it: without an answer the check ends, and the next home that opens tries again.
    void checkAccount(open, () => gone).catch(() => undefined);
    return () => {
      gone = true;
    };
  }, []);
  return null;
}

const tellNotIndonesian = () => alert(notIndonesian.title, notIndonesian.text, [{ text: 'OK' }]);

async function checkAccount(onSuccess: () => void, isGone: () => boolean) {
  const answer = await ask('wallet.walletBalance');
  if (isGone() || !isWalletAnswer(answer)) return;
  const balance = answer.reply;
  if (!text(at(balance, 'ovraId'))) await openAccount(onSuccess, isGone);
  else if (hasForeignNumber(balance)) tellNotIndonesian();
  else if (at(balance, 'responseMessage', 'en') === 'SUCCESS') keepBalance(balance);
}

async function openAccount(onSuccess: () => void, isGone: () => boolean) {
  const { user, phoneNumber } = store.getState().userData;
  const email = text(user.emails?.[0]?.address);
  const body = { name: text(user.name), email, phone: phoneNumber };
  const signUp = await change('wallet.signUp', { body, judge: byCode });
  if (isGone() || signUp.is === 'unclear') return;
  const after = afterSignUp(signUp.reply, { numberCheck: false, signUpcheck: false });
  if (after.is === 'notIndonesian') tellNotIndonesian();
  if (after.is !== 'open') return;

  const code = await change('wallet.sendEmailOtp', { body: { email } });
  if (isGone() || code.is === 'unclear') return;
  if (code.is === 'refused') toast('Failed', 'long');
  else {
    const buttons = [{ text: 'Cancel' }, { text: 'Okay', onPress: onSuccess }];
    alert('', messageOf(code.reply), buttons, { cancelable: false });
  }
}
