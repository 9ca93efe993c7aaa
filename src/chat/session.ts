import { at, text } from '@/api/read';
import { hosts } from '@/config/hosts';
import { AppDatabase } from '@/database/AppDatabase';
import { onAppState } from '@/platform/appState';
import { deletePushToken, pushToken } from '@/platform/notifications';
import { deviceInfo, isIOS } from '@/platform/os';
import { ask } from '@/platform/permissions';
import { DatabaseBusy } from '@/platform/sqlite';
import { loginSuccess } from '@/store/chat';
import { connectRequest, disconnect, connectSuccess as lineOpened } from '@/store/connection';
import { connectChatSDK, connectFailureChatSDK, connectSuccess, logoutChatSDK } from '@/store/session';
import { entries } from '@/store/storage';
import { store } from '@/store/store';
import { type ChatUser, saveUser } from '@/store/user';
import { ChatClient, type Credentials, type Login, Refused } from './ChatClient';
import { chatClient, currentClient, setClient } from './currentClient';
import { listenToLine } from './lineEvents';
import { realtimeCalls } from './operations';
import { getPermissions } from './permissions';
import { userEvents } from './roomChanges';
import { forgetOpenRoom } from './roomOnScreen';
import { handleRoomsRequest } from './rooms';
import { Scope } from './Scope';

const RETRY = 10_000;
/** How long a sign-out waits for the server. */
const GOODBYE = 3000;

const userStreams = [
  'message',
  'otr',
  'webrtc',
  'notification',
  'rooms-changed',
  'subscriptions-changed',
  'uiInteraction',
  'e2ekeyRequest',
  'userData',
];

/** What lives as long as one connection: its client, listeners and timers. */
let connection = new Scope();

export const getChatInstance = () => new ChatClient(hosts.chatProduction);

const chatUserOf = (login: Login): ChatUser => {
  const { username, name, firstName, lastName, language, status, customFields, emails, roles } = login.me;
  const user = { username, name, firstName, lastName, language, status, customFields, emails, roles };
  return { ...(user as ChatUser), id: login.userId, token: login.authToken };
};

/** Signs in to the chat server and brings the rooms up to date. Fails when the server doesn't let the user in. */
export async function loginChat(credentials: Credentials): Promise<ChatUser> {
  const client = chatClient();
  store.dispatch(connectChatSDK());
  const login = await client.logIn(credentials).catch(error => {
    if (error instanceof Refused && error.status === 401) store.dispatch(connectFailureChatSDK());
    throw error;
  });
  // The rooms can also be read without a line.
  const onLine = await client.line.logIn(login.authToken).catch(() => undefined);
  client.assertOpen();
  const user = chatUserOf(login);
  const resumeToken = text(at(onLine, 'token'));
  if (resumeToken) void entries.set('quorinToken', resumeToken);
  void entries.set('userdata', JSON.stringify(user));
  store.dispatch(saveUser(user));
  store.dispatch(loginSuccess(user));
  // Before the list is read, so that no change falls between the two.
  subscribeRooms();
  await handleRoomsRequest();
  client.assertOpen();
  void getPermissions();
  store.dispatch(connectSuccess());
  return user;
}

/** Listens to the user's own stream, and reads the room list again whenever the line opens or breaks. */
export function subscribeRooms(): { stop: () => void } {
  const client = chatClient();
  const { line, login } = client;
  const stops = [
    line.on('connected', handleRoomsRequest),
    line.on('close', handleRoomsRequest),
    line.on('stream-notify-user', userEvents(client)),
  ];
  for (const event of userStreams) line.subscribe('stream-notify-user', `${login?.userId}/${event}`);
  return {
    stop() {
      for (const stop of stops) stop();
    },
  };
}

/** How the user can sign in, the best way first. */
async function waysIn(loginToken?: { username: string }): Promise<Credentials[]> {
  const resume = await entries.get('quorinToken');
  const { auth, userData } = store.getState();
  const username = loginToken?.username ?? (auth.isLoggedIn ? text(userData.userToken) : '');
  return [...(resume ? [{ resume }] : []), ...(username ? [{ username }] : [])];
}

type Options = {
  /** The token that the sign-in brought. */
  loginToken?: { username: string };
};

/**
 * Opens the conversation with the chat server, in place of the one before. It never fails: how it went stands in the
 * store, and while the server is out of reach it tries again.
 */
export async function connect({ loginToken }: Options = {}): Promise<void> {
  store.dispatch(connectRequest());
  connection.end();
  setClient(null);
  const scope = new Scope();
  connection = scope;
  const retry = () => scope.after(RETRY, () => void connect({ loginToken }));
  try {
    await AppDatabase.setActiveDB();
  } catch (error) {
    store.dispatch(connectFailureChatSDK());
    // Another tab of this address gives the database back when it is closed.
    if (error instanceof DatabaseBusy) retry();
    return;
  }
  if (scope.ended) return;

  const client = getChatInstance();
  scope.own(() => client.close());
  setClient(client);
  scope.own(client.line.on('connected', () => store.dispatch(lineOpened())));
  scope.own(client.line.on('close', () => store.dispatch(disconnect())));
  scope.own(client.line.on('refused', retry));
  scope.own(onAppState(state => state === 'active' && client.line.wake()));
  listenToLine(client, scope);

  try {
    await forgetOpenRoom();
    const ways = await waysIn(loginToken);
    if (scope.ended || !(await logInBy(ways))) return;
    await client.line.open();
    store.dispatch(connectSuccess());
  } catch (error) {
    if (!scope.ended && !isRefusal(error)) retry();
  } finally {
    client.waitNoLonger();
  }
}

const TOO_MANY = 429;

/** A plain no, which stays a no when asked again. */
const isRefusal = (error: unknown) => error instanceof Refused && error.status < 500 && error.status !== TOO_MANY;

/** False when the server lets the user in by none of the ways. */
async function logInBy(ways: Credentials[]): Promise<boolean> {
  for (const way of ways) {
    try {
      await loginChat(way);
    } catch (error) {
      if (error instanceof Refused && error.status === 401) continue;
      throw error;
    }
    if ('username' in way) {
      void registerPushToken();
      void realtimeCalls.setAvatarFromService().catch(() => {});
    }
    return true;
  }
  return ways.length === 0;
}

/** Ends the chat login. Whatever the server answers, nothing of this user's chat stays on the phone. */
export async function logoutChat(): Promise<void> {
  const client = currentClient();
  // First of all nothing may come in any more: the tables are about to belong to somebody else.
  connection.end();
  setClient(null);
  const goodbye = client?.logOut().catch(() => {});
  await AppDatabase.reset().catch(error => console.warn('The database could not be emptied', error));
  await Promise.race([goodbye, new Promise(resolve => setTimeout(resolve, GOODBYE))]);
  store.dispatch(logoutChatSDK());
  await entries.remove('quorinToken');
  await entries.remove('syncDate');
  await removePushToken();
}

export const sendToken = (token: string): Promise<unknown> =>
  chatClient().post('push.token', {
    value: token,
    type: isIOS ? 'apn' : 'gcm',
    appName: deviceInfo.applicationId,
  });

export async function getToken(): Promise<void> {
  const token = await pushToken();
  if (token) await sendToken(token.value);
}

/** Lets the server reach this phone while the app isn't running. Without that, messages come when it is opened. */
export async function registerPushToken(): Promise<void> {
  await ask('notifications');
  void getToken().catch(() => {});
}

/** The server knows no way to forget a token, so the phone makes it worthless; the next sign-in gets a new one. */
export const removePushToken = (): Promise<void> => deletePushToken().catch(() => {});
