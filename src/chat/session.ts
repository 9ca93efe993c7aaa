import { at, list, text } from '@/api/read';
import { hosts } from '@/config/hosts';
import { AppDatabase } from '@/database/AppDatabase';
import { onAppState } from '@/platform/appState';
import { forgetStills } from '@/platform/filmStill';
import { deletePushToken, pushToken } from '@/platform/notifications';
import { deviceInfo, isIOS } from '@/platform/os';
import { askPermission } from '@/platform/permissions';
import { loginSuccess } from '@/store/chat';
import { connectRequest, disconnect, lineSuccess as lineOpened } from '@/store/connection';
import { connectChatSDK, connectFailureChatSDK, connectSuccess, logoutChatSDK } from '@/store/session';
import { entries } from '@/store/storage';
import { store } from '@/store/store';
import { type ChatUser, saveUser } from '@/store/user';
import { ChatClient, type Credentials, isRefusal, type Login } from './ChatClient';
import { countUnread } from './countUnread';
import { currentClient, presentClient, setClient } from './currentClient';
import { DraftCache } from './DraftCache';
import { keepUp } from './keepUp';
import { endLogin } from './leftLogins';
import { listenToLine } from './lineEvents';
import { realtimeCalls } from './operations';
import { getPermissions } from './permissions';
import { userEvents } from './roomChanges';
import { forgetOpenRoom } from './roomOnScreen';
import { handleRoomsRequest } from './rooms';
import { Scope } from './Scope';
import { emptyOutbox, tidyOutbox } from './uploads';

const RETRY = 10_000;
/** In milliseconds: the app asks for the room list this often while there is no realtime line. */
const POLL = 10_000;
/**
 * In milliseconds: the first room list waits this long for the line, because a list read earlier has to be read again.
 */
const HEAD_START = 2000;
/** In milliseconds: a sign-out waits this long for the server. */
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

/** Everything that lasts as long as one connection: its client, listeners and timers. */
let connection = new Scope();

const texts = ['username', 'name', 'firstName', 'lastName', 'language', 'status'] as const;

const chatUserOf = ({ me, userId: id, authToken: token }: Login): ChatUser => ({
  ...Object.fromEntries(texts.flatMap(field => (text(me[field]) ? [[field, text(me[field])]] : []))),
  customFields: me.customFields,
  emails: list(me.emails).map(email => ({ address: text(at(email, 'address')) })),
  roles: list(me.roles).map(text),
  id,
  token,
});

/** Signs in to the chat server and keeps the user's record, and the token for the next sign-in. */
export async function loginChat(credentials: Credentials, client = presentClient()): Promise<ChatUser> {
  const login = await client.logIn(credentials);
  const user = chatUserOf(login);
  void entries.set('quorinToken', login.authToken);
  void entries.set('userdata', JSON.stringify(user));
  store.dispatch(saveUser(user));
  store.dispatch(loginSuccess(user));
  // Nobody waits for the line: requests work without one, and some networks never let one through.
  void client.line.logIn(login.authToken).catch(() => {});
  return user;
}

/** Listens to the user's own streams and keeps the room list up to date; `now` reads it at once. */
export function subscribeRooms(): { now: () => Promise<void>; stop: () => void } {
  const client = presentClient();
  const { line, login } = client;
  const scope = new Scope();
  let wasRead = false;
  const { now } = keepUp(client, scope, POLL, async () => {
    // No announcement for messages that came while the app was closed: the list shows them. Later ones are announced.
    const isAnswered = await handleRoomsRequest({ tellsNews: wasRead });
    wasRead ||= isAnswered;
    return isAnswered;
  });
  scope.own(line.on('connected', now));
  scope.own(line.on('close', now));
  scope.own(line.on('stream-notify-user', userEvents(client)));
  for (const event of userStreams) line.subscribe('stream-notify-user', `${login?.userId}/${event}`);
  return { now, stop: () => scope.end() };
}

/** The credentials with which the user can sign in, the best first. */
async function waysIn(loginToken?: { username: string }): Promise<Credentials[]> {
  const resume = await entries.get('quorinToken');
  const { auth, userData } = store.getState();
  const username = loginToken?.username ?? (auth.isLoggedIn ? text(userData.userToken) : '');
  return [...(resume ? [{ resume }] : []), ...(username ? [{ username }] : [])];
}

/** Signs in with the first credentials that the server accepts; false when it accepts none. */
async function logInBy(ways: Credentials[], client: ChatClient): Promise<boolean> {
  for (const way of ways) {
    try {
      await loginChat(way, client);
    } catch (error) {
      if (isRefusal(error)) continue;
      throw error;
    }
    if ('username' in way) void registerPushToken();
    return true;
  }
  return false;
}

/** Brings rooms and permissions up to date after the first login of a connection. */
async function synchronise(client: ChatClient, scope: Scope) {
  const headStart = new Promise<void>(resolve => scope.after(HEAD_START, resolve));
  await Promise.race([client.line.open().catch(() => {}), headStart]);
  client.assertOpen();
  // Listens before the list is read, so that no change is missed in between.
  const rooms = subscribeRooms();
  scope.own(rooms.stop);
  await rooms.now();
  client.assertOpen();
  void getPermissions();
  store.dispatch(connectSuccess());
}

/** Ends the connection of a user whom the server refuses. The next attempt comes when they return to the app. */
function standDown() {
  connection.end();
  setClient(null);
  connection = new Scope();
  connection.own(onAppState(state => state === 'active' && void connect()));
  store.dispatch(connectFailureChatSDK());
}

type Options = {
  /** The token from the sign-in to the app. */
  loginToken?: { username: string };
};

/**
 * Opens the connection to the chat server, in place of the earlier one. It never fails: the store says how it ended,
 * and while the server can't be reached it tries again.
 */
export async function connect({ loginToken }: Options = {}): Promise<void> {
  store.dispatch(connectRequest());
  connection.end();
  setClient(null);
  const scope = new Scope();
  connection = scope;
  try {
    await AppDatabase.setActiveDB();
  } catch {
    store.dispatch(connectFailureChatSDK());
    // Another tab of this address can hold the database until it is closed, or the phone has no room for the moment.
    scope.after(RETRY, () => void connect({ loginToken }));
    return;
  }
  if (scope.ended) return;

  void tidyOutbox().catch(() => {});
  scope.own(countUnread());
  let synchronised: Promise<void> | undefined;
  const client = new ChatClient(hosts.chatProduction, async () => {
    await forgetOpenRoom();
    const isIn = await logInBy(await waysIn(loginToken), client);
    if (isIn) synchronised ??= synchronise(client, scope);
    else if (!scope.ended) standDown();
    return isIn;
  });
  scope.own(() => client.close());
  setClient(client);
  const { line } = client;
  scope.own(line.on('connected', () => store.dispatch(lineOpened())));
  scope.own(line.on('connected', () => void realtimeCalls.setAvatarFromService().catch(() => {})));
  scope.own(line.on('close', () => store.dispatch(disconnect())));
  scope.own(line.on('refused', () => void client.renew(client.login?.authToken)));
  scope.own(onAppState(state => state === 'active' && line.wake()));
  listenToLine(client, scope);

  const signIn = async () => {
    // The user has written something meanwhile, which has signed them in.
    if (client.login) return;
    store.dispatch(connectChatSDK());
    try {
      if (await client.signIn()) await synchronised;
    } catch {
      scope.after(RETRY, signIn);
    }
  };
  await signIn();
}

/** Has the server end the login that is stored on this phone, and one that was still being made at the sign-out. */
async function sayGoodbye(client: ChatClient | null) {
  const kept: unknown = JSON.parse((await entries.get('userdata')) ?? 'null');
  const token = text(at(kept, 'token'));
  await endLogin(text(at(kept, 'id')), token);
  const last = await client?.lastLogin();
  if (last && last.authToken !== token) await endLogin(last.userId, last.authToken);
}

/** Ends the chat login. Whatever the server answers, nothing of this user's chat stays on the phone. */
export async function logoutChat(): Promise<void> {
  const client = currentClient();
  // Closed first: nothing may come in any more, since the tables will soon belong to the next user.
  connection.end();
  setClient(null);
  const goodbye = sayGoodbye(client).catch(error => console.warn('The chat login was not ended', error));
  DraftCache.clear();
  await AppDatabase.reset().catch(error => console.warn('The database could not be emptied', error));
  await forgetStills();
  await emptyOutbox().catch(error => console.warn('Files that were to be sent could not be dropped', error));
  await Promise.race([goodbye, new Promise(resolve => setTimeout(resolve, GOODBYE))]);
  store.dispatch(logoutChatSDK());
  for (const entry of ['userdata', 'quorinToken', 'syncDate']) await entries.remove(entry);
  await removePushToken();
}

export const sendToken = (token: string): Promise<unknown> =>
  presentClient().post('push.token', {
    value: token,
    type: isIOS ? 'apn' : 'gcm',
    appName: deviceInfo.applicationId,
  });

export async function getToken(): Promise<void> {
  const token = await pushToken();
  if (token) await sendToken(token.value);
}

/** Lets the server send pushes to this phone. Without them, messages come when the app is opened. */
export async function registerPushToken(): Promise<void> {
  await askPermission('notifications');
  void getToken().catch(() => {});
}

/** Makes this phone's push token invalid, as the server can't forget it. The next sign-in gets a new one. */
export const removePushToken = (): Promise<void> => deletePushToken().catch(() => {});
