import type { VariantDetails } from '@/config/edition';
import { userTypes } from './actionTypes';
import { type Received, slice } from './slice';

export { clearData } from './personalData';

/** The signed-in user in the chat server's words; before the chat sign-in only their names. */
export type ChatUser = {
  id?: string;
  token?: string;
  username?: string;
  name?: string;
  firstName?: string;
  lastName?: string;
  language?: string;
  status?: string;
  customFields?: unknown;
  emails?: { address?: string }[];
  roles?: string[];
};

/** A value that is an empty list while there is none. */
type OrNone<Value> = Value | never[];

type UserData = {
  userData: unknown;
  /** Token of the chat service. */
  userToken: OrNone<string>;
  userLocation: unknown;
  /** The wallet's last answer. */
  balance: OrNone<number | string>;
  /** The wallet account. */
  ovraId: OrNone<string>;
  token: OrNone<string>;
  COUNTRYCODE: never[];
  personalDataOrganization: { name: string }[];
  user: ChatUser;
  streamToken: OrNone<string>;
  kavelaAccessToken: string;
  walletAccessToken: string;
  marketplaceAccessToken: string;
  phoneNumber: string;
  email: string;
  shopToken: string;
  googleId: string;
  appleId: string;
  /** A payment went through: the wallet homes ask for the balance again. */
  refreshBalance: boolean;
  chatSound: boolean;
  /** The wallet's customer type: "N" or "P". */
  userType: string;
  /** The marketplace's record of the user, with `shop` when they have one. */
  merchantUser: Received;
  /** The marketplace has said whether the user has a shop. */
  isShopKnown: boolean;
  /** The user may write posts. */
  userProfileType: boolean;
  userDOB: string;
  /** The chosen sub-app of the ebrix edition. */
  ebrixVariantDetails: VariantDetails;
  /** The country's dialling code, chosen at sign-in. */
  code?: string;
};

const { reducer, set, change, put } = slice<UserData>({
  userData: [],
  userToken: [],
  userLocation: [],
  balance: 0,
  ovraId: '',
  token: [],
  COUNTRYCODE: [],
  personalDataOrganization: [],
  user: {},
  streamToken: [],
  kavelaAccessToken: '',
  walletAccessToken: '',
  marketplaceAccessToken: '',
  phoneNumber: '',
  email: '',
  shopToken: '',
  googleId: '',
  appleId: '',
  refreshBalance: false,
  chatSound: true,
  userType: 'N',
  merchantUser: {},
  isShopKnown: false,
  userProfileType: false,
  userDOB: '',
  ebrixVariantDetails: {},
});
export const userDataReducer = reducer;

type ServiceTokens = Partial<Pick<UserData, 'kavelaAccessToken' | 'walletAccessToken' | 'marketplaceAccessToken'>>;

export const saveAllToken = change(
  'SAVEALLTOKEN',
  'allToken',
  (state, { kavelaAccessToken = '', walletAccessToken = '', marketplaceAccessToken = '' }: ServiceTokens) => ({
    ...state,
    kavelaAccessToken,
    walletAccessToken,
    marketplaceAccessToken,
  }),
);
export const saveUser = set(userTypes.USER, 'user');
export const refreshBalance = set('REFRESHBALANCE', 'refreshBalance', 'payload');
export const saveUserData = set(userTypes.USERDATA, 'userData');
export const setEbrixVariant = set(userTypes.SET_EBRIX_VARIANT, 'ebrixVariantDetails');
export const saveUserToken = set(userTypes.USERTOKEN, 'userToken');
export const setShopToken = set(userTypes.SET_SHOP_TOKEN, 'shopToken', 'payload');
export const setMerchantUser = set('SET_MECHANT_USER', 'merchantUser', 'payload');
export const setShopKnown = set('SHOP_KNOWN', 'isShopKnown', 'payload');
export const saveUserLocation = set(userTypes.USERLOCATION, 'userLocation');
export const saveStreamUser = set(userTypes.STREAMTOKEN, 'streamToken');
export const saveLastBalance = set(userTypes.LAST_BALANCE, 'balance');
export const saveUserOvraId = set(userTypes.OVRA_ID, 'ovraId');
export const saveUserCountryCode = set(userTypes.COUNTRYCODE, 'code');
export const savePhoneNumber = set('SET_PHONE_NUMBER', 'phoneNumber');
export const saveEmail = set('SET_EMAIL', 'email');
export const saveGoogleId = set('SET_GOOGLE_ID', 'googleId');
export const saveAppleId = set('SET_APPLE_ID', 'appleId');
export const saveMarketPlaceToken = set(userTypes.MARKETPLACETOKEN, 'token');
export const toogleChatSound = set('CHAT_SOUND', 'chatSound');
export const setUserType = set('USER_TYPE', 'userType');
export const setUserProfileType = set('SET_USER_PROFILE', 'userProfileType', 'payload');
export const setUserDob = set('SET_USER_DOB', 'userDOB', 'payload');
put(userTypes.CLEARTOKEN, {
  userData: [],
  userToken: [],
  userLocation: [],
  balance: [],
  ovraId: [],
  token: [],
  COUNTRYCODE: [],
  streamToken: [],
  personalDataOrganization: [{ name: '' }, { name: '' }, { name: '' }, { name: '' }],
  kavelaAccessToken: '',
  walletAccessToken: '',
  marketplaceAccessToken: '',
});

/** `hasFailed`: the server didn't tell which contacts use the app. */
const contacts = slice({ isSyncing: false, hasFailed: false });
export const contactsReducer = contacts.reducer;
export const syncing = contacts.put(userTypes.SYNCING, { isSyncing: true, hasFailed: false });
export const syncFailed = contacts.put('SYNC_FAILED', { isSyncing: false, hasFailed: true });
export const finishedSyncing = contacts.put(userTypes.FINISHED_SYNCING, { isSyncing: false });

/** A place's name, and the position that it was found by. */
export type PrayerPlace = { name: string; spot: string };

/** The last valid prayer times: the service's answer, with its day and place. */
export type LastPrayerTimes = { day: string; place: PrayerPlace; answer: unknown };

const noTimes: { last: LastPrayerTimes | '' } = { last: '' };
const prayerTimes = slice(noTimes);
export const prayerTimesReducer = prayerTimes.reducer;
export const setLastPrayerTimes = prayerTimes.set('SET_LAST_PRAYER_TIMES', 'last', 'payload');

/** Other data of the prayer home, and the features that were on: both are shown until the services answer. */
const cacheData = slice<{ prayerData: unknown[]; switches: unknown }>({ prayerData: [], switches: '' });
export const cacheDataReducer = cacheData.reducer;
export const setPrayerCache = cacheData.set(userTypes.SET_PRAYER_CACHE, 'prayerData', 'payload');
export const setLastSwitches = cacheData.set('SET_LAST_SWITCHES', 'switches', 'payload');
// An empty list means that another user or sub-app begins.
prayerTimes.change(userTypes.SET_PRAYER_CACHE, 'payload', (state, prayerData: unknown[]) =>
  prayerData.length ? state : noTimes,
);
