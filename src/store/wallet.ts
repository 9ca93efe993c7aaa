import { slice } from './slice';

export type Favourite = { username: string; name: string; number: string };

type Wallet = {
  favourite: Favourite[];
  /** The user's points. */
  vuzeZovaro: number | '';
  /** There are unread money requests. */
  dot: boolean;
  refreshLumi: boolean;
  /** The ids of requests for points that the user has fulfilled; a list may still contain them. */
  answeredPoints: readonly string[];
  /** The remaining PIN tries. */
  pinAttempt: number;
  /** The time of the last failed try but one, in milliseconds. */
  pinReset: number | '';
  pinSet: boolean;
  /** The time of a PIN change that got no answer, in milliseconds: either PIN may be valid. */
  pinDoubt: number | '';
};

const { reducer, set } = slice<Wallet>({
  favourite: [],
  vuzeZovaro: '',
  dot: false,
  refreshLumi: false,
  answeredPoints: [],
  pinAttempt: 3,
  pinReset: '',
  pinSet: false,
  pinDoubt: '',
});
export const walletReducer = reducer;

export const addFavourite = set('ADD_FAVOURITE', 'favourite', 'favArray');
export const setVuzeZovaro = set('SET_LUMI_POINTS', 'vuzeZovaro');
export const showRedDot = set('SHOW_RED_DOT', 'dot');
export const refreshVuzeZovaro = set('REFRESH_LUMI_POINTS', 'refreshLumi');
export const setAnsweredPoints = set('SET_ANSWERED_POINTS', 'answeredPoints');
export const incrPinAttempt = set('PIN_ATTEMPT', 'pinAttempt', 'attempt');
export const pinReset = set('PIN_RESET', 'pinReset', 'reset');
export const pinSetStatus = set('PIN_SET', 'pinSet');
export const setPinDoubt = set('PIN_DOUBT', 'pinDoubt');
