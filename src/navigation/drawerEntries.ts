import type { ImageSourcePropType } from 'react-native';
import { at, isRecord, text } from '@/api/read';
import type { TextKey } from '@/translations/useText';

/** What decides which entries the drawer has. */
export type DrawerState = {
  isLoggedIn: boolean;
  variant: string;
  /** Wallet, shop, key import and QR code belong to this edition. */
  isFull: boolean;
  pinSet: boolean;
  shopToken: string;
  merchantUser: unknown;
  /** The service lets the user bring a key of their own. */
  myReportKey: boolean;
};

export type DrawerAction =
  | 'profile'
  | 'membership'
  | 'settings'
  | 'importKey'
  | 'login'
  | 'changePin'
  | 'proMerchant'
  | 'activateMerchant'
  | 'sellerStatus'
  | 'updateToMall'
  | 'qrCode'
  | 'faq'
  | 'about'
  | 'help'
  | 'feedback'
  | 'logout';

type Entry = {
  action: DrawerAction;
  label: { key: TextKey<'sideBar'> } | { text: string };
  icon: ImageSourcePropType;
  /** Drawn in black whatever the picture's own colours. */
  tinted?: true;
  when: (state: DrawerState) => boolean;
};

const shop = (state: DrawerState, field: string) => text(at(state.merchantUser, 'shop', field));
const hasShop = (state: DrawerState) => isRecord(at(state.merchantUser, 'shop'));
const hasWallet = (state: DrawerState) => state.isLoggedIn && state.isFull;

const entries: Entry[] = [
  { action: 'profile', label: { key: 'Profile' }, icon: require('@/resource/icons/profile.png'), when: s => s.isFull },
  {
    action: 'membership',
    label: { text: 'Lintro Membership' },
    icon: require('@/resource/icons/menu_language.png'),
    when: s => s.variant === 'lintro',
  },
  {
    action: 'settings',
    label: { key: 'settings' },
    icon: require('@/resource/icons/menu_setting.png'),
    when: () => true,
  },
  {
    action: 'importKey',
    label: { key: 'importPrivatekey' },
    icon: require('@/resource/icons/add.png'),
    tinted: true,
    when: s => s.myReportKey && s.isFull && s.variant !== 'vuzuzude',
  },
  { action: 'login', label: { key: 'login' }, icon: require('@/resource/icons/login.png'), when: s => !s.isLoggedIn },
  {
    action: 'changePin',
    label: { key: 'changePin' },
    icon: require('@/resource/icons/menu_change.png'),
    when: s => hasWallet(s) && s.pinSet,
  },
  {
    action: 'proMerchant',
    label: { key: 'proMerchant' },
    icon: require('@/resource/icons/gerai.png'),
    when: s => hasWallet(s) && s.shopToken !== '' && shop(s, 'shop_account_type') === 'basic',
  },
  {
    action: 'activateMerchant',
    label: { key: 'swapMerchant' },
    icon: require('@/resource/icons/gerai.png'),
    when: s => hasWallet(s) && s.shopToken === '',
  },
  {
    action: 'sellerStatus',
    label: { text: 'Seller Status' },
    icon: require('@/resource/icons/gerai.png'),
    when: s => hasWallet(s) && hasShop(s) && shop(s, 'shop_account_type') !== 'basic',
  },
  {
    action: 'updateToMall',
    label: { key: 'updateToMall' },
    icon: require('@/resource/icons/marketplace.png'),
    when: s => hasWallet(s) && shop(s, 'shop_account_type') === 'premium' && shop(s, 'shopFor') === 'minimart',
  },
  { action: 'qrCode', label: { key: 'myQRCode' }, icon: require('@/resource/icons/scan.png'), when: hasWallet },
  {
    action: 'faq',
    label: { key: 'faq' },
    icon: require('@/resource/icons/question.png'),
    when: s => s.isLoggedIn && s.variant !== 'vuzuzude',
  },
  {
    action: 'about',
    label: { key: 'about' },
    icon: require('@/resource/icons/Info.png'),
    tinted: true,
    when: s => s.isLoggedIn,
  },
  {
    action: 'help',
    label: { key: 'help' },
    icon: require('@/resource/icons/Help.png'),
    tinted: true,
    when: s => s.isLoggedIn,
  },
  {
    action: 'feedback',
    label: { key: 'feedback' },
    icon: require('@/resource/icons/feedback.png'),
    when: s => s.isLoggedIn,
  },
  { action: 'logout', label: { key: 'logout' }, icon: require('@/resource/icons/logout.png'), when: s => s.isLoggedIn },
];

export const drawerEntries = (state: DrawerState) => entries.filter(entry => entry.when(state));
