/*
 * Checks which drawer entries guests, users and sellers get, by comparing the whole list of
 * actions. Both a missing or extra entry and a changed order fail. The traits aren't replaced
 * here, so a change to an edition's traits can alter the results too.
 */
import { type DrawerState, drawerEntries } from './drawerEntries';

/**
 * The reply about keys is positive here, which is why guests are expected to see importKey.
 */
const guest: DrawerState = {
  isLoggedIn: false,
  edition: { build: 'novaren', variant: 'novaren' },
  pinSet: false,
  shopToken: '',
  shop: undefined,
  myReportKey: true,
};
const user = { ...guest, isLoggedIn: true, myReportKey: false };
/**
 * The token's value doesn't matter, just that it isn't empty.
 */
const shop = (shop_account_type: string, shopFor: string) => ({
  ...user,
  shopToken: 't',
  shop: { shop_account_type, shopFor },
});
/**
 * The tail shared by the signed-in novaren users, in drawing order.
 */
const rest = ['qrCode', 'faq', 'about', 'help', 'feedback', 'logout'];

test.each([
  ['a guest', guest, ['profile', 'settings', 'importKey', 'login']],
  [
    'a guest of lintro',
    { ...guest, edition: { build: 'lintro', variant: 'lintro' } },
    ['profile', 'membership', 'settings', 'importKey', 'login'],
  ],
  [
    'a user without a shop',
    { ...user, pinSet: true },
    ['profile', 'settings', 'changePin', 'activateMerchant', ...rest],
  ],
  ['a basic seller', shop('basic', 'minimart'), ['profile', 'settings', 'proMerchant', ...rest]],
  ['a premium minimart', shop('premium', 'minimart'), ['profile', 'settings', 'sellerStatus', 'updateToMall', ...rest]],
  ['a mall', shop('premium', 'mall'), ['profile', 'settings', 'sellerStatus', ...rest]],
  ['a seller whose shop is unknown', { ...user, shopToken: 't' }, ['profile', 'settings', ...rest]],
  [
    'a user of duveverov',
    { ...user, edition: { build: 'duveverov', variant: 'duveverov' }, pinSet: true },
    ['settings', 'faq', 'about', 'help', 'feedback', 'logout'],
  ],
])('%s sees just their entries', (_who, state, actions) => {
  expect(drawerEntries(state).map(({ action }) => action)).toEqual(actions);
});
