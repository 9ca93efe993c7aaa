import { useEffect, useEffectEvent, useRef } from 'react';
import { call } from '@/api/call';
import { at, number } from '@/api/read';
import { useBusy } from '@/components/organism/useBusy';
import { hasForeignNumber, notIndonesian } from '@/components/organism/wallet/walletAnswers';
import { alert } from '@/platform/notices';
import { useAppSelector } from '@/store/store';
import { keepBalance } from './keepBalance';

/** Only Indonesian numbers have a wallet. Others learn it once, and wait no longer when they have read it. */
const tellNoWallet = () =>
  new Promise<void>(resolve => {
    alert(notIndonesian.title, notIndonesian.text, [{ text: 'OK', onPress: resolve }], { cancelable: false });
  });

/** The balance as the wallet told it last. It is asked for when the page opens and by `refresh`. */
export function useBalance() {
  const balance = useAppSelector(state => state.userData.balance);
  const { isBusy, busy } = useBusy();
  const isTold = useRef(false);

  const ask = async () => {
    const reply = await call('wallet.walletBalance').catch(() => undefined);
    if (hasForeignNumber(reply) && !isTold.current) {
      await tellNoWallet();
      isTold.current = true;
    } else if (at(reply, 'responseMessage', 'en') === 'SUCCESS') keepBalance(reply);
  };
  const refresh = () => void busy(ask);
  const askAtOnce = useEffectEvent(refresh);
  useEffect(() => askAtOnce(), []);

  return { balance: number(balance) ?? 0, isBusy, refresh };
}
