/*
 * Decides which entries the side drawer shows. A fixed list holds every possible entry with its
 * label, picture and a condition, and a filter runs the conditions against the state it is given.
 * Nothing is remembered between calls, so the caller passes fresh state whenever the sign-in, the
 * edition or the shop changes.
 */
import type { ImageSourcePropType } from 'react-native';
import type { Edition } from '@/config/edition';
import { hasTrait } from '@/config/traits';
import type { TextKey } from '@/translations/useText';

/** The state that decides which entries the drawer has. */
export type DrawerState = {
  isLoggedIn: boolean;
  edition: Pick<Edition, 'build' | 'variant'>;
  pinSet: boolean;
  /**
   * Empty when the user has no shop.
   */
  shopToken: string;
  /**
   * Undefined also while a token exists but the shop's details aren't known.
   */
  shop: Record<string, unknown> | undefined;
  /** The service lets the user bring a key of their own. */
  myReportKey: boolean;
};

/**
 * SideDrawer finds the handler and the running mark under these names and uses them as list keys,
 * so an action may occur once in the list below.
 */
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
  /** The picture is drawn in black, whatever its own colours are. */
  tinted?: true;
  when: (state: DrawerState) => boolean;
};

/**
 * The edition is passed on explicitly, so the answer depends on the given state and tests can try
 * several editions.
 */
const isFull = ({ edition }: DrawerState) => hasTrait('fullDrawer', edition);
const hasWallet = (state: DrawerState) => state.isLoggedIn && isFull(state);

/**
 * The order here is the order in the drawer.
 */
const entries: Entry[] = [
  { action: 'profile', label: { key: 'Profile' }, icon: require('@/resource/icons/profile.png'), when: isFull },
  {
    action: 'membership',
    label: { text: 'Lintro Membership' },
    icon: require('@/resource/icons/menu_language.png'),
    when: s => hasTrait('membership', s.edition),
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
    // Being signed in isn't required: a guest sees this entry too once the service allows it.
    when: s => s.myReportKey && isFull(s) && hasTrait('keyImport', s.edition),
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
    // A shop that is still unknown fails the comparison through the optional chaining, so nothing
    // is offered too early.
    when: s => hasWallet(s) && s.shopToken !== '' && s.shop?.shop_account_type === 'basic',
  },
  {
    action: 'activateMerchant',
    label: { key: 'swapMerchant' },
    icon: require('@/resource/icons/gerai.png'),
    // Looks at the token alone: a seller whose shop details haven't arrived isn't asked to
    // activate one again.
    when: s => hasWallet(s) && s.shopToken === '',
  },
  {
    action: 'sellerStatus',
    label: { text: 'Seller Status' },
    icon: require('@/resource/icons/gerai.png'),
    // An account type other than 'basic' is enough, so both a premium minimart and a premium mall
    // pass.
    when: s => hasWallet(s) && s.shop !== undefined && s.shop.shop_account_type !== 'basic',
  },
  {
    action: 'updateToMall',
    label: { key: 'updateToMall' },
    icon: require('@/resource/icons/marketplace.png'),
    // A premium minimart passes; a premium mall fails on shopFor and a basic minimart on the
    // account type.
    when: s => hasWallet(s) && s.shop?.shop_account_type === 'premium' && s.shop?.shopFor === 'minimart',
  },
  { action: 'qrCode', label: { key: 'myQRCode' }, icon: require('@/resource/icons/scan.png'), when: hasWallet },
  {
    action: 'faq',
    label: { key: 'faq' },
    icon: require('@/resource/icons/question.png'),
    when: s => s.isLoggedIn && hasTrait('faq', s.edition),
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
