import { becomeSubApp, noSubApp } from '@/components/organism/session/becomeSubApp';
import { entries } from '@/store/storage';
import { store } from '@/store/store';
import {
  saveAllToken,
  saveLastBalance,
  savePhoneNumber,
  saveStreamUser,
  saveUser,
  saveUserOvraId,
  saveUserToken,
  setMerchantUser,
  setShopKnown,
  setShopToken,
  setUserDob,
  setUserProfileType,
} from '@/store/user';

/** Deletes what an accepted code has stored for a user who never finished the sign-in. */
export function forgetUnfinishedSignIn() {
  const empty = [
    savePhoneNumber(''),
    saveUser({}),
    saveUserToken(''),
    saveStreamUser(''),
    saveAllToken({}),
    setUserProfileType(false),
    setUserDob(''),
    setMerchantUser({}),
    setShopToken(''),
    setShopKnown(false),
    saveUserOvraId(''),
    saveLastBalance('0'),
  ];
  for (const action of empty) store.dispatch(action);
  becomeSubApp(noSubApp);
  // Otherwise the next user would publish this photo as their own.
  void entries.remove('profilePic').catch(() => undefined);
}
