import { slice } from './slice';

export type Favourite = { username: string; name: string; number: string };

type Wallet = {
  favourite: Favourite[];
  /** The points that the user has. */
  vuzeZovaro: number | '';
  /** Money requests are unread. */
  dot: boolean;
  refreshLumi: boolean;
  /** Requests for points that were answered with some, by their ids; a list may still have them. */
  answeredPoints: readonly string[];
  /** PIN tries that are left. */
  pinAttempt: number;
  /** When the last try but one failed, in milliseconds. */
  pinReset: number | '';
  pinSet: boolean;
  /** When another PIN was asked for without an answer, in milliseconds: the old one may count, or the new one. */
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
