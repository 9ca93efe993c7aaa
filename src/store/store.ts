/*
 * Joins the slices into one Redux tree and opens the app's store as soon as the module is loaded.
 * Actions enter through `root`, which treats two types specially: one swaps in a complete tree,
 * the other makes the slices start afresh. The rest go straight to the combined slices.
 */
import { useDispatch, useSelector } from 'react-redux';
import { combineReducers, type Dispatch, legacy_createStore, type UnknownAction } from 'redux';
import {
  activeUsersReducer,
  createChannelReducer,
  messagesReducer,
  roomReducer,
  roomsReducer,
  serverloginReducer,
} from './chat';
import { marketplaceReducer } from './marketplace';
import { persist } from './persistence';
import { personalDataReducer } from './personalData';
import { prefrencesReducer, streamReducer } from './preferences';
import { sentrovaReducer } from './sentrova';
import { authReducer, onClear, serverReducer } from './session';
import { apiReducer, cartReducer, selectedUsersReducer } from './unused';
import { cacheDataReducer, contactsReducer, prayerTimesReducer, userDataReducer } from './user';
import { walletReducer } from './wallet';

/**
 * Every slice sees each action that gets here, so one type can move several: "SUCCESS" changes
 * both `auth` and `server`. If none changes, the same tree object comes back.
 */
const slices = combineReducers({
  state: (state: Record<string, never> = {}) => state,
  api: apiReducer,
  auth: authReducer,
  userData: userDataReducer,
  personalData: personalDataReducer,
  server: serverReducer,
  messages: messagesReducer,
  room: roomReducer,
  rooms: roomsReducer,
  serverlogin: serverloginReducer,
  activeUsers: activeUsersReducer,
  selectedUsers: selectedUsersReducer,
  createChannel: createChannelReducer,
  cart: cartReducer,
  contacts: contactsReducer,
  stream: streamReducer,
  sentrova: sentrovaReducer,
  prefrences: prefrencesReducer,
  marketplace: marketplaceReducer,
  wallet: walletReducer,
  cacheData: cacheDataReducer,
  prayerTimes: prayerTimesReducer,
});

export type RootState = ReturnType<typeof slices>;

const endOfSession = onClear().type;

const restore = (tree: RootState) => ({ type: 'RESTORE', tree });
const isRestore = (action: UnknownAction): action is ReturnType<typeof restore> => action.type === 'RESTORE';

function root(tree: RootState | undefined, action: UnknownAction): RootState {
  // The tree is taken over as it is, without a pass through the slices, so it must already be
  // complete.
  if (isRestore(action)) return action.tree;
  // Given no tree, each slice falls back to its default state.
  return slices(action.type === endOfSession ? undefined : tree, action);
}

/** Makes the store. The app does so once; tests do it again, to see the state after a restart. */
export function openStore() {
  const store = legacy_createStore(root);
  return { store, persistor: persist(store, root, restore) };
}

/**
 * Modules that import `store` share this one instance.
 */
export const { store, persistor } = openStore();

export const useAppSelector = useSelector.withTypes<RootState>();
export const useAppDispatch = useDispatch.withTypes<Dispatch>();
