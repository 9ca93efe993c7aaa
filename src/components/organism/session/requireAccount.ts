import { replaceRoot } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { store } from '@/store/store';
import { textOf } from '@/translations/useText';

/** Asks a guest of the market whether they want to sign in. */
export const askForAccount = () =>
  alert(
    textOf('MarketPlaceHome', 'loginRequired'),
    textOf('MarketPlaceHome', 'pleaseLogin'),
    [
      { text: 'OK', onPress: () => replaceRoot('Auth') },
      { text: 'Cancel', style: 'cancel' },
    ],
    { cancelable: false },
  );

/**
 * Runs an action for signed-in users, and asks guests to sign in. Like `useLoginGate`, for pages that draw nothing for
 * it.
 */
export function requireAccount(action: () => void) {
  if (store.getState().auth.isLoggedIn) action();
  else askForAccount();
}
