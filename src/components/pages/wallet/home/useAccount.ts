import { useState } from 'react';
import { unlessLeft } from '@/api/asker';
import type { ReadAnswer } from '@/api/call';
import { at } from '@/api/read';
import { useBusy } from '@/components/organism/useBusy';
import { keepBalance } from '@/components/organism/wallet/balance';
import { askCustomer, isLocked } from '@/components/organism/wallet/customer';
import { type LockStep, sendLink } from '@/components/organism/wallet/lock';
import { type Opened, openWallet } from '@/components/organism/wallet/openWallet';
import { tellNotIndonesian, useBalance } from '@/components/organism/wallet/useBalance';
import { accountIn, readCustomer } from '@/components/organism/wallet/walletAnswers';
import { settings } from '@/config/settings';
import { useTrait } from '@/config/traits';
import { toast } from '@/platform/notices';
import { store } from '@/store/store';
import { incrPinAttempt, pinSetStatus } from '@/store/wallet';

const { phone, email } = settings.customerCare;
const askCare = `Your Request cannot be processed, please contact OVRA customer care at ${phone} or ${email}`;

/** The obstacles between the user and their wallet. */
const nothing = {
  /** The phone number can't have a wallet, and the user has read that. */
  isForeign: false,
  /** The reason why no wallet could be opened. */
  refusal: '',
  /** The service's message about where a code was sent by e-mail. */
  codeSent: '',
  lacksPin: false,
  lock: { is: 'over' } as LockStep,
  /** The wallet comes from the firm's shop, which hasn't opened one yet. */
  lacksAccount: false,
};

/** The balance, and everything that a working wallet needs: an account, a PIN, and no lock. */
export function useAccount() {
  const isFromShop = useTrait('walletFromShop');
  const [state, setState] = useState(nothing);
  const { busyWith, busy } = useBusy();
  const become = (change: Partial<typeof nothing>) => setState(before => ({ ...before, ...change }));

  const askAboutCustomer = async () => {
    const reply = await askCustomer().catch(unlessLeft);
    if (!reply) return toast('Failed to check account status!', 'long');
    const customer = readCustomer(reply);
    if (customer) become({ lacksPin: !customer.statusPin });
    const locked = isLocked(reply);
    if (locked === false) {
      if (store.getState().wallet.pinAttempt === 0) store.dispatch(incrPinAttempt(3));
      become({ lock: { is: 'over' } });
    }
    // A user who is already on the way to the unlocking link goes on from there.
    if (locked) setState(before => (before.lock.is === 'over' ? { ...before, lock: { is: 'locked' } } : before));
  };
  const checkCustomer = () => void busy(askAboutCustomer, 'customer');

  const showOpened = async (opened: Opened) => {
    if (opened.is === 'notIndonesian') {
      await tellNotIndonesian();
      become({ isForeign: true });
    } else if (opened.is === 'codeNotSent') toast('Failed', 'long');
    else if (opened.is === 'codeSent') {
      become({ codeSent: opened.text });
      checkCustomer();
    } else become({ refusal: opened.text || askCare });
  };

  const balance = useBalance(async (answer: ReadAnswer) => {
    const account = accountIn(answer);
    if (account === 'there') {
      keepBalance(answer.reply);
      become({ lacksAccount: false });
      if (!isFromShop) checkCustomer();
    } else if (account === 'foreign') {
      if (!state.isForeign) await tellNotIndonesian();
      become({ isForeign: true });
    } else if (isFromShop) {
      become({ lacksAccount: at(answer.reply, 'responseMessage', 'en') === 'No such account found' });
    } else if (account === 'none') {
      await openWallet({ numberCheck: state.isForeign, signUpcheck: state.refusal !== '' }, showOpened);
    }
  });

  return {
    ...state,
    balance,
    isSending: busyWith.includes('link'),
    closeCode: () => become({ codeSent: '' }),
    closeRegistration: () => become({ lacksAccount: false }),
    tooglePin: () => {
      become({ lacksPin: false });
      store.dispatch(pinSetStatus(true));
    },
    unlock: (lock: LockStep) => {
      become({ lock });
      if (lock.is === 'over') checkCustomer();
      if (lock.is === 'sending') void busy(async () => become({ lock: await sendLink(lock.way) }), 'link');
    },
  };
}
