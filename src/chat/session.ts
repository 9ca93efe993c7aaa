import { at, list, text } from '@/api/read';
import { hosts } from '@/config/hosts';
import { AppDatabase } from '@/database/AppDatabase';
import { onAppState } from '@/platform/appState';
import { forgetStills } from '@/platform/filmStill';
import { deletePushToken, pushToken } from '@/platform/notifications';
import { deviceInfo, isIOS } from '@/platform/os';
import { askPermission } from '@/platform/permissions';
import { DatabaseBusy } from '@/platform/sqlite';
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
/** How often the room list is asked for while there is no realtime line. */
const POLL = 10_000;
/** How long the first room list waits for the line: read before it, the list has to be read again. */
const HEAD_START = 2000;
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

const texts = ['username', 'name', 'firstName', 'lastName', 'language', 'status'] as const;

const chatUserOf = ({ me, userId: id, authToken: token }: Login): ChatUser => ({
  ...Object.fromEntries(texts.flatMap(field => (text(me[field]) ? [[field, text(me[field])]] : []))),
  customFields: me.customFields,
  emails: list(me.emails).map(email => ({ address: text(at(email, 'address')) })),
  roles: list(me.roles).map(text),
  id,
  token,
});

/** Signs in to the chat server and keeps what that brings: the user's record, and the token to come back with. */
export async function loginChat(credentials: Credentials, client = presentClient()): Promise<ChatUser> {
  const login = await client.logIn(credentials);
  const user = chatUserOf(login);
  void entries.set('quorinToken', login.authToken);
  void entries.set('userdata', JSON.stringify(user));
  store.dispatch(saveUser(user));
  store.dispatch(loginSuccess(user));
  // Not waited for: requests work without a line, and some networks never let one through.
  void client.line.logIn(login.authToken).catch(() => {});
  return user;
}

/** Listens to the user's own stream and keeps the room list up to date; `now` reads it at once. */
export function subscribeRooms(): { now: () => Promise<void>; stop: () => void } {
  const client = presentClient();
  const { line, login } = client;
  const scope = new Scope();
  let wasRead = false;
  const { now } = keepUp(client, scope, POLL, async () => {
    // What came while the app was closed stands in the list; what comes from now on is told.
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

/** How the user can sign in, the best way first. */
async function waysIn(loginToken?: { username: string }): Promise<Credentials[]> {
  const resume = await entries.get('quorinToken');
  const { auth, userData } = store.getState();
  const username = loginToken?.username ?? (auth.isLoggedIn ? text(userData.userToken) : '');
  return [...(resume ? [{ resume }] : []), ...(username ? [{ username }] : [])];
}

/** False when the server lets the user in by none of the ways. */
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

/** Brings rooms and rights up to date after the first login of a connection. */
async function synchronise(client: ChatClient, scope: Scope) {
  const headStart = new Promise<void>(resolve => scope.after(HEAD_START, resolve));
  await Promise.race([client.line.open().catch(() => {}), headStart]);
  client.assertOpen();
  // Before the list is read, so that no change falls between the two.
  const rooms = subscribeRooms();
  scope.own(rooms.stop);
  await rooms.now();
  client.assertOpen();
  void getPermissions();
  store.dispatch(connectSuccess());
}

/** The server doesn't let this user in any more: nothing asks it again before the user comes back to the app. */
function standDown() {
  connection.end();
  setClient(null);
  connection = new Scope();
  connection.own(onAppState(state => state === 'active' && void connect()));
  store.dispatch(connectFailureChatSDK());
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
  try {
    await AppDatabase.setActiveDB();
  } catch (error) {
    store.dispatch(connectFailureChatSDK());
    // Another tab of this address gives the database back when it is closed.
    if (error instanceof DatabaseBusy) scope.after(RETRY, () => void connect({ loginToken }));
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
    // Whoever wrote something meanwhile has signed in with it.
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

/** Has the server end the login that is kept on this phone, and one that the sign-out has overtaken. */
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
  // First of all nothing may come in any more: the tables are about to belong to somebody else.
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

/** Lets the server reach this phone while the app isn't running. Without that, messages come when it is opened. */
export async function registerPushToken(): Promise<void> {
  await askPermission('notifications');
  void getToken().catch(() => {});
}

/** The server knows no way to forget a token, so the phone makes it worthless; the next sign-in gets a new one. */
export const removePushToken = (): Promise<void> => deletePushToken().catch(() => {});
