/*
 * Connects the drawer's entries to what they do. The caller passes in how to close the drawer and
 * how to guard an action for guests, and gets back `run`, with a function for each entry, and
 * `isRunning`, for those that take time. Plain entries close the drawer and open a page; the slow
 * ones go through a `useBusy` of their own, so one at work doesn't mark the others.
 */
import { messageOf } from '@/api/call';
import { tellFailure } from '@/api/tellFailure';
import { askToSignOut } from '@/components/organism/session/askToSignOut';
import { changeShop } from '@/components/organism/session/changeShop';
import { useBusy } from '@/components/organism/useBusy';
import { upgradePage } from '@/components/organism/wallet/pageFromWallet';
import { settings } from '@/config/settings';
import { reportEvent } from '@/platform/analytics';
import { toast } from '@/platform/notices';
import { useAppSelector } from '@/store/store';
import type { DrawerAction } from './drawerEntries';
import { openPage, type Params, pageInFront, type RouteName, replaceRoot } from './go';

type Drawer = {
  close: () => void;
  /** Runs an action for signed-in users, and asks guests to sign in. */
  signedIn: (action: () => void) => () => void;
};

/** The actions of the drawer's entries, and those that still run. `open` opens a page in place of the drawer. */
export function useDrawerActions({ close, signedIn }: Drawer) {
  const userType = useAppSelector(state => state.userData.userType);
  const upgrade = useBusy();
  const mall = useBusy();
  const leaving = useBusy();

  const open = <Name extends RouteName>(name: Name, params?: Params<Name>) => {
    close();
    openPage(name, params);
  };

  // The page in front is noted before the wait, because the user may have gone elsewhere by the
  // time the address arrives. The drawer closes only in `open`, so it is left as it is when there
  // is no address.
  const upgradeProfile = async () => {
    const page = pageInFront();
    const url = await upgradePage();
    if (url) page.move(() => open('WebViewScreen', { url, title: 'KYC' }));
  };

  // Any end but "done" is reported as a failure and leaves the drawer open. An empty message from
  // the service gives way to the fixed text.
  const updateToMall = async () => {
    const end = await changeShop({ aim: 'mall', by: 'market.updateToMall' });
    if (end.is !== 'done') return tellFailure(end, 'Failed, please try again');
    close();
    toast(messageOf(end.reply) || 'Successfully updated to Mall!!', 'short');
  };

  // `Record` makes the compiler ask for an entry here when `DrawerAction` gains a name. `void`
  // drops the promises, as callers don't wait for them.
  const run: Record<DrawerAction, () => void> = {
    profile: signedIn(() => (userType === 'P' ? open('ProfileScreen') : void upgrade.busy(upgradeProfile))),
    membership: signedIn(() => open('MembershipRegistration')),
    settings: () => open('KavelaSetting'),
    importKey: () => open('PrivateKey', { from: 'sideBar' }),
    // Replaces the root instead of opening a page on top, so it can't use `open` and closes the
    // drawer itself.
    login: () => {
      close();
      replaceRoot('Auth');
    },
    changePin: () => open('ChangePin'),
    proMerchant: () => open('SellerOptions', { hide: true, fromHamburger: 'sidebar' }),
    activateMerchant: () => {
      reportEvent('open_merchant_login_sheet');
      open('SellerOptions', { hide: false, fromHamburger: 'sidebar' });
    },
    sellerStatus: () => open('ProSellerStatus'),
    updateToMall: () => void mall.busy(updateToMall),
    qrCode: () => open('MyQRCode'),
    faq: () => open('WebViewScreen', { url: settings.links.faq ?? '', title: '' }),
    about: () => open('AboutUs'),
    help: () => open('Help', { title: '', email: '', phoneNumber: '' }),
    feedback: () => open('Feedback'),
    logout: () => void leaving.busy(askToSignOut),
  };
  // Entries missing here never count as running. `profile` is busy only during an upgrade, not for
  // users of type "P", whose page opens at once.
  const isRunning: Partial<Record<DrawerAction, boolean>> = {
    profile: upgrade.isBusy,
    updateToMall: mall.isBusy,
    logout: leaving.isBusy,
  };
  return { open, run, isRunning };
}
