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

/** Drops what an accepted code left in the store when its user never came through to the app. */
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
  // The next user would publish the photo as their own.
  void entries.remove('profilePic').catch(() => undefined);
}
