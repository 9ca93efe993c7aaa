import { text } from '@/api/read';
import { useAppSelector } from '@/store/store';
import { openCodePad } from './pin/askPin';
import { WalletAccountCheck } from './WalletAccountCheck';
import { WalletLockCheck } from './WalletLockCheck';

/** The checks that homes make for the wallet: that there is one, and that it isn't locked. */
export function WalletChecks() {
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);
  const hasWallet = useAppSelector(state => text(state.userData.ovraId) !== '');
  return (
    <>
      {isLoggedIn && <WalletAccountCheck onSuccess={openCodePad} />}
      {hasWallet && <WalletLockCheck />}
    </>
  );
}
