import { userTypes } from './actionTypes';
import { plainAction, type Received, slice } from './slice';
import { entries } from './storage';

type Auth = {
  /** The user has finished signing in, so "Main" shows instead of "Auth". */
  isLoggedIn: boolean;
  isLoggedInSdk: boolean;
  isLoggedInSdkError: boolean;
  userRole?: string;
};

const auth = slice<Auth>({ isLoggedIn: false, isLoggedInSdk: false, isLoggedInSdkError: false });
export const authReducer = auth.reducer;

export const login = auth.put(userTypes.LOGIN, { isLoggedIn: true, isLoggedInSdkError: false });
auth.put(userTypes.LOGOUT, { isLoggedIn: false, userRole: '' });
export const logout = () => ({ type: userTypes.LOGOUT, userRole: '' });

type Server = { connected: boolean; failure: boolean; connecting: boolean; jakartaServerStatus: Received };

const server = slice<Server>({ connected: false, failure: false, connecting: false, jakartaServerStatus: {} });
export const serverReducer = server.reducer;
server.set(userTypes.SET_JAKARTA_SERVER_STATUS, 'jakartaServerStatus', 'status');

// Both slices hold the state of the chat sign-in.
auth.put(userTypes.REQUEST, { isLoggedInSdk: false, isLoggedInSdkError: false });
auth.put(userTypes.SUCCESS, { isLoggedInSdk: true, isLoggedInSdkError: false });
auth.put(userTypes.FAILURE, { isLoggedInSdk: false, isLoggedInSdkError: true });
export const connectChatSDK = server.put(userTypes.REQUEST, { connected: false, failure: false, connecting: true });
export const connectSuccess = server.put(userTypes.SUCCESS, { connected: true, failure: false, connecting: false });
export const connectFailureChatSDK = server.put(userTypes.FAILURE, {
  connected: false,
  failure: true,
  connecting: false,
});
export const connectFailure = (err: unknown) => ({ type: userTypes.FAILURE, err });
export const logoutChatSDK = connectChatSDK;

/** Brings every slice back to its initial value. */
export const onClear = plainAction('DESTROY_SESSION');

/** An entry's value, read from JSON; false when there is none or it can't be read. */
export async function retrieveuser(key: string): Promise<unknown> {
  try {
    const kept = await entries.get(key);
    return kept !== null && JSON.parse(kept);
  } catch {
    return false;
  }
}
