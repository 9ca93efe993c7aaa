import { avatarAddress } from '@/api/avatar';
import { ask, change } from '@/api/call';
import { at, text } from '@/api/read';
import { becomeSubApp } from '@/components/organism/session/becomeSubApp';
import { completeSignIn } from '@/components/organism/session/completeSignIn';
import { readShop } from '@/components/organism/session/shop';
import { keepBalance } from '@/components/organism/wallet/balance';
import { accountIn } from '@/components/organism/wallet/walletAnswers';
import { edition, type VariantDetails } from '@/config/edition';
import { hasTrait } from '@/config/traits';
import { setAnalyticsUser } from '@/platform/analytics';
import { store } from '@/store/store';
import {
  saveAllToken,
  savePhoneNumber,
  saveStreamUser,
  saveUser,
  saveUserToken,
  setPrayerCache,
  setUserDob,
  setUserProfileType,
} from '@/store/user';
import { type AfterCode, afterCode } from './afterCode';
import { forgetUnfinishedSignIn } from './forgetUnfinishedSignIn';
import { readSignInUser, type SignInUser } from './signInUser';

export type Verified =
  | { is: 'accepted'; user: SignInUser; next: AfterCode }
  /** The reason for the refusal; empty if the service gave none. */
  | { is: 'refused'; text: string }
  /** No answer came, or the page has closed. */
  | { is: 'unclear' };

/**
 * Has the code checked, and stores what comes with the answer. A code works only once, so if anything fails after it
 * was accepted, that part counts as missing and the sign-in goes on.
 */
export async function verifyCode(
  phone: string,
  otp: string,
  subApps: VariantDetails[],
  signal?: AbortSignal,
): Promise<Verified> {
  forgetUnfinishedSignIn();
  const outcome = await change('chat.verifyOtp', {
    body: { phone: `+${phone}`, userName: phone, otp, loggedInApp: edition().variant },
    signal,
  });
  if (outcome.is !== 'done') return outcome;
  const { reply } = outcome;
  // Stored only now: this number decides whose data on the phone can be read, and merely typing it gives no right to
  // them.
  store.dispatch(savePhoneNumber(`+${phone}`));

  const user = readSignInUser(at(reply, 'user'));
  const { username, name, firstName, lastName } = user;
  // The chat server sends the rest a moment later.
  store.dispatch(saveUser({ username, name, firstName, lastName }));
  if (user.ebrixRegistered) {
    subApps.filter(({ appName }) => appName === user.loggedInApp).forEach(becomeSubApp);
  }
  store.dispatch(setUserProfileType(user.isAdmin));
  store.dispatch(setUserDob(user.dob));
  void setAnalyticsUser(username);
  store.dispatch(saveUserToken(text(at(reply, 'accessToken'))));
  store.dispatch(saveStreamUser(text(at(reply, 'streamUserToken'))));
  store.dispatch(
    saveAllToken({
      kavelaAccessToken: text(at(reply, 'kavelaAccessToken')),
      walletAccessToken: text(at(reply, 'walletAccessToken')),
      marketplaceAccessToken: text(at(reply, 'marketplaceAccessToken')),
    }),
  );
  if (hasTrait('subApps')) store.dispatch(setPrayerCache([]));

  const [wallet] = await Promise.all([
    ask('wallet.walletBalance', { signal }).catch(() => undefined),
    readShop(signal).catch(() => undefined),
  ]);
  if (signal?.aborted) return { is: 'unclear' };
  keepBalance(wallet?.reply);

  // Only a clear "none" counts. Users who can't have a wallet would be asked for one at every sign-in, and if the
  // wallet doesn't answer, they may well have one.
  const lacksWallet = wallet !== undefined && accountIn(wallet) === 'none';
  return { is: 'accepted', user, next: afterCode({ user, edition: edition(), lacksWallet }) };
}

/** Signs in a user whose account is complete. */
export function finishSignIn(user: SignInUser, next: Extract<AfterCode, { finish: true }>) {
  const params = {
    MembershipRegistration: { user },
    MemberShipPaymentOptions: { name: user.name, email: user.email },
  };
  return completeSignIn({
    image: avatarAddress(user.username),
    ...(next.open && { open: { page: next.open, params: params[next.open] } }),
  });
}
