/*
 * Runs the chat service against a fake server and checks what arrives there and what is left in
 * the store, the stored entries and the database. The shared `server` is made anew before each
 * test; a test changes its answers or its line first and then lets `passTime` or `until` carry the
 * work on. Calls that need time are therefore started without awaiting them, and their promises
 * are awaited or dropped later. The tests follow a session from sign-in through lost lines and
 * ended sessions to the sign-out, with messages, typing and presence in between.
 */
import { AppDatabase } from '@/database/AppDatabase';
import { MessageStatus } from '@/database/messageShape';
import { pushToken } from '@/platform/notifications';
import { login, logout } from '@/store/session';
import { entries } from '@/store/storage';
import { store } from '@/store/store';
import { saveUserToken } from '@/store/user';
import { ChatService } from './ChatService';
import { type FakeRequest, fakeServer, leaveServer, passTime, until } from './fakeServer';

/**
 * The first login request carries exactly this as its body. Once a session is stored, the body is
 * `{ resume: 'session' }` instead, which is how the tests tell the two kinds of login apart.
 */
const loginToken = { username: 'token' };
/**
 * A status together with a JSON reply counts as a refusal, which ends the attempts. A 404 with an
 * HTML page does not: the sign-in is tried again after that.
 */
const refused = { status: 401, reply: { status: 'error', message: 'Unauthorized' } };

let server: ReturnType<typeof fakeServer>;

beforeEach(async () => {
  server = fakeServer();
  store.dispatch(login());
});

afterEach(leaveServer);

/**
 * Tells of the sign-in, not of the realtime line: it becomes true even when the server lets no
 * line in.
 */
const isConnected = () => store.getState().server.connected;

const connected = async () => {
  void ChatService.connect({ loginToken });
  await until(isConnected);
};

/**
 * Delays the login answer. The usual answer is taken out before it is replaced, because reading it
 * inside the new function would find that function itself. Call this before the login goes out.
 */
const answerLoginsAfter = (time: number) => {
  const { login: usual } = server.answers;
  server.answers.login = async () => {
    await new Promise(resolve => setTimeout(resolve, time));
    return typeof usual === 'object' ? usual : 'cut';
  };
};

/**
 * The texts of a room from oldest to newest: they are fetched newest first and then turned round.
 */
const rows = async (rid: string) =>
  (await AppDatabase.active.fetch('messages', { where: { rid }, newest: 'ts' })).map(({ msg }) => msg).reverse();

/**
 * The id doubles as the text, so a list of texts also shows which messages are there. `fields`
 * comes last and so wins: `{ msg: 'edited' }` gives the message `first` the text `edited`.
 */
const message = (_id: string, rid: string, ts: number, fields = {}) => ({
  _id,
  rid,
  msg: _id,
  ts: new Date(ts),
  u: { _id: 'ana', username: 'ana' },
  ...fields,
});

test('a sign-in reads the rooms, stores the token to resume, and tells the store', async () => {
  await connected();
  expect(store.getState().server).toMatchObject({ connected: true, connecting: false });
  expect(store.getState().userData.user).toMatchObject({ id: 'me', token: 'session', username: '62811' });
  expect(await entries.get('quorinToken')).toBe('session');
  expect(server.to('push.token')[0]?.body).toMatchObject({ type: 'gcm', value: (await pushToken())?.value });

  // The token given here must not go out: the session stored by the first sign-in takes
  // precedence, so the second login resumes it.
  void ChatService.connect({ loginToken: { username: 'another' } });
  await until(() => server.to('login').length > 1);
  expect(server.to('login').map(({ body }) => body)).toEqual([{ username: 'token' }, { resume: 'session' }]);
});

test('without a line the sign-in is tried again after ten seconds, with the same token', async () => {
  server.goDown();
  void ChatService.connect({ loginToken });
  await passTime(100);
  server.goDown(false);
  // 100 + 9000 ms is still short of the ten seconds, so the returned line alone starts nothing;
  // the next 1000 ms bring the retry. The attempt made while the server was down isn't among the
  // logins it counts.
  await passTime(9000);
  expect(server.to('login')).toHaveLength(0);
  await passTime(1000);
  await until(isConnected);
  expect(server.to('login').map(({ body }) => body)).toEqual([{ username: 'token' }]);
});

test('a database that can’t be opened for the moment is tried again', async () => {
  // Only the first call fails; the next one reaches the real method. No login within the first
  // second shows that the sign-in needs its database first.
  jest.spyOn(AppDatabase, 'setActiveDB').mockRejectedValueOnce(new Error('No room'));
  void ChatService.connect({ loginToken });
  await passTime(1000);
  expect(server.to('login')).toHaveLength(0);
  await until(isConnected);
});

test('a message that is written when the line is back signs in at once, and only once', async () => {
  server.goDown();
  void ChatService.connect({ loginToken });
  await passTime(1000);
  server.goDown(false);
  // About nine seconds of the pause are left here, and the message cuts them short.
  void ChatService.sendMessage('r', 'halo', '62811');
  await until(isConnected);
  // Long enough to go past the moment of the planned retry, which would show up as a second login
  // if it still ran.
  await passTime(20_000);
  expect(server.to('chat.sendMessage')).toHaveLength(1);
  expect(server.to('login')).toHaveLength(1);
  expect(isConnected()).toBe(true);
});

test('a message that is written before the login is sent after it', async () => {
  answerLoginsAfter(1000);
  void ChatService.connect({ loginToken });
  await until(() => server.to('login').length > 0);
  void ChatService.sendMessage('r', 'halo', '62811');
  // Half of the login's 1000 ms. The message has to be held back now, since only the login's
  // answer brings the token that its header carries afterwards.
  await passTime(500);
  expect(server.to('chat.sendMessage')).toHaveLength(0);
  await passTime(1000);
  expect(server.to('chat.sendMessage').map(({ headers }) => headers.get('X-Auth-Token'))).toEqual(['session']);
});

test('a call before the chat has begun waits for its login, and for its line', async () => {
  answerLoginsAfter(1000);
  server.answers.spotlight = { users: [{ username: '62812', name: 'Ana' }] };
  // Asked before any `connect`, so there is neither a session nor a login on its way. A single
  // failing call would make the whole promise fail.
  const asked = Promise.all([
    ChatService.findDirectUser('62812'),
    ChatService.createDirectMessage('62812'),
    ChatService.groupMembers('r'),
  ]);
  await passTime(1000);
  void ChatService.connect({ loginToken });
  await passTime(2000);
  expect(await asked).toMatchObject([{ name: '62812' }, {}, {}]);
  for (const path of ['im.create', 'groups.members'])
    expect(server.to(path).map(({ headers }) => headers.get('X-Auth-Token'))).toEqual(['session']);
});

// Each row holds a name, the milliseconds allowed after the event, and the event itself. Signing
// out must end the waiting with no time passing, while a chat that never begins may keep a call
// for up to twenty seconds.
test.each([
  ['the user signs out', 0, () => void store.dispatch(logout())],
  [
    'the server lets nobody in',
    100,
    () => {
      server.answers.login = refused;
      void ChatService.connect({ loginToken });
    },
  ],
  [
    'there is no line',
    100,
    () => {
      server.goDown();
      void ChatService.connect({ loginToken });
    },
  ],
  ['the chat never begins', 20_000, () => {}],
])('the waiting ends when %s', async (_, time, happen) => {
  const end = ChatService.findDirectUser('62812').catch(() => 'failed');
  await passTime(100);
  happen();
  await passTime(time);
  // `race` takes the first promise that has already settled, in the order of the list. If `end` is
  // still open, the plain value wins, so a call that hangs gives `waits` instead of blocking the
  // test.
  expect(await Promise.race([end, 'waits'])).toBe('failed');
});

test('a message that is written while nobody can sign in fails, and does not wait for ever', async () => {
  server.answers.login = refused;
  server.answers['chat.sendMessage'] = refused;
  void ChatService.connect({ loginToken });
  void ChatService.sendMessage('r', 'halo', '62811');
  // The pauses between the attempts to send add up to 0 + 1000 + 3000 = 4000 ms, so five seconds
  // have room for all of them.
  await passTime(5000);
  const [message] = await AppDatabase.active.fetch('messages');
  expect(message).toMatchObject({ msg: 'halo', status: MessageStatus.ERROR });
});

test('a plain no is told and not asked again', async () => {
  server.answers.login = refused;
  void ChatService.connect({ loginToken });
  // Room for several retries at ten seconds each, so a single login proves that a refusal stops
  // them.
  await passTime(60_000);
  expect(server.to('login')).toHaveLength(1);
  expect(store.getState().server).toMatchObject({ failure: true, connecting: false });
});

test('when the stored login has run out, the token of the sign-in opens a new one', async () => {
  await entries.set('quorinToken', 'old');
  store.dispatch(saveUserToken('token'));
  const { login: usual } = server.answers;
  // Refuses every attempt to resume, whatever the token, so only the saved token of the sign-in
  // can open the session.
  server.answers.login = ({ body }) => ('resume' in body || typeof usual !== 'object' ? refused : usual);
  void ChatService.connect();
  await until(isConnected);
  expect(await entries.get('quorinToken')).toBe('session');
});

test('a page of a gateway is no refusal: the sign-in is tried again', async () => {
  const { login: usual = {} } = server.answers;
  server.answers.login = { status: 404, reply: '<html>Not found</html>' };
  void ChatService.connect({ loginToken });
  // Still inside the ten-second pause, so the usual answer is back in place before the second
  // attempt asks for it.
  await passTime(9000);
  server.answers.login = usual;
  await passTime(1000);
  await until(isConnected);
});

describe('a session that the server ends', () => {
  const isGood = ({ headers }: FakeRequest) => headers.get('X-Auth-Token') === 'second';

  beforeEach(async () => {
    await connected();
    await passTime(10_000);
    // Set only after the first sign-in, which had to succeed with the usual answer. From here the
    // old session can't be resumed, and a fresh login yields the token `second`, the only one that
    // `isGood` accepts.
    server.answers.login = ({ body }) =>
      'resume' in body ? refused : { userId: 'me', authToken: 'second', me: { username: '62811' } };
    server.answers['chat.sendMessage'] = asked => (isGood(asked) ? { success: true } : refused);
    store.dispatch(saveUserToken('token'));
  });

  test('while the app is open is followed by a new one, and what was written goes out under it', async () => {
    // A request under the old session that is refused two seconds later, when the new session
    // already exists. It has to be repeated under that one and must not cause yet another login.
    server.answers['im.create'] = async asked => {
      if (isGood(asked)) return { success: true };
      await new Promise(resolve => setTimeout(resolve, 2000));
      return refused;
    };
    const slow = ChatService.createDirectMessage('ana');
    void ChatService.sendMessage('r', 'halo', '62811');
    void ChatService.sendMessage('r', 'apa kabar', '62811');
    await until(() => server.to('chat.sendMessage').filter(isGood).length === 2);
    await passTime(10);
    const messages = await AppDatabase.active.fetch('messages');
    expect(messages.map(({ status }) => status)).toEqual([MessageStatus.SENT, MessageStatus.SENT]);
    await passTime(2000);
    expect(await slow).toEqual({ success: true });
    // One from the setup and one after the session ended; a third would mean that the late refusal
    // had opened a session of its own.
    expect(server.to('login').filter(({ body }) => 'username' in body)).toHaveLength(2);
    expect(server.heard.findLast(({ method }) => method === 'login')).toMatchObject({ params: [{ resume: 'second' }] });
    expect(store.getState().userData.user.token).toBe('second');
  });

  test('is told by the line too', async () => {
    const own = server.heard.find(({ name }) => name === 'stream-notify-user');
    server.refusesLogins = true;
    // Ends the subscription to the user's own notices from the server's side. While the line
    // refuses logins for two seconds, the app can't get back in with the old session.
    server.tell({ msg: 'nosub', id: own?.id });
    await passTime(2000);
    server.refusesLogins = false;
    await passTime(5000);
    expect(server.lines.size).toBe(1);
    expect(store.getState().userData.user.token).toBe('second');
  });

  test('for good is told, and nothing asks again and again', async () => {
    server.answers.login = refused;
    void ChatService.sendMessage('r', 'halo', '62811');
    await until(() => store.getState().server.failure);
    await passTime(5000);
    expect(await AppDatabase.active.fetch('messages')).toMatchObject([{ status: MessageStatus.ERROR }]);
    // Compared with itself later, because the number of logins before the failure is told doesn't
    // matter, only that none follow.
    const before = server.to('login').length;
    await passTime(60_000);
    expect(server.to('login')).toHaveLength(before);
  });
});

test('without a realtime line, requests go on, and the line is tried less and less often', async () => {
  server.letsLinesIn = false;
  void ChatService.connect({ loginToken });
  await until(isConnected);
  await AppDatabase.active.action(write => write.put('subscriptions', [{ id: 'r', caughtUpTo: 1 }]));
  const { stop } = ChatService.subscribeRoom('r');
  await passTime(60_000);
  expect(server.to('chat.syncMessages').length).toBeGreaterThan(10);
  expect(server.to('rooms.get').length).toBeGreaterThan(5);
  expect(server.to('login')).toHaveLength(1);
  expect(server.to('push.token')).toHaveLength(1);
  const early = server.dialled;
  await passTime(120_000);
  // The second span is twice as long as the first. Fewer than half as many attempts in it means
  // that their rate has fallen below a quarter: after 12 in the first minute, at most 5 in the
  // next two.
  expect(server.dialled - early).toBeLessThan(early / 2);
  stop();

  server.letsLinesIn = true;
  server.goDown();
  await passTime(10_000);
  server.goDown(false);
  // Requests get through again, so the app tries the line at once.
  await passTime(10_000);
  expect(server.lines.size).toBe(1);
});

test('a photo of this phone is published once', async () => {
  await entries.set('profilePic', JSON.stringify({ data: 'abc' }));
  // The sign-in works without a line, but the photo is published by a call over the line, so it
  // has to wait until one is let in.
  server.letsLinesIn = false;
  void ChatService.connect({ loginToken });
  await until(isConnected);
  server.letsLinesIn = true;
  await passTime(10_000);
  const published = () => server.heard.filter(({ method }) => method === 'setAvatarFromService');
  expect(published().map(({ params }) => params)).toEqual([['data:image/jpeg;base64,abc', '', 'upload']]);
  // The new line must not publish the photo again; its entry is gone once it has been published.
  server.breakLines();
  await passTime(5000);
  expect(published()).toHaveLength(1);
  expect(await entries.get('profilePic')).toBeNull();

  // The user chooses another one while the first is being published.
  await entries.set('profilePic', JSON.stringify({ data: 'def' }));
  const next = JSON.stringify({ data: 'ghi' });
  // The getter runs when the server looks up its answer, which is in the middle of publishing
  // `def`. Storing `ghi` at that moment imitates a new choice by the user.
  Object.defineProperty(server.answers, 'setAvatarFromService', { get: () => void entries.set('profilePic', next) });
  server.breakLines();
  await passTime(5000);
  expect(published()).toHaveLength(2);
  // The entry may be removed only if it still holds what was published; otherwise the newer photo
  // would be lost.
  expect(await entries.get('profilePic')).toBe(next);
});

test('a connection that still begins at the sign-out is given up', async () => {
  void ChatService.connect({ loginToken });
  const leaving = ChatService.logoutChat();
  await passTime(3000);
  await leaving;
  expect(ChatService.sdk).toBeNull();
});

test('a login that is on its way at the sign-out ends at the server too', async () => {
  answerLoginsAfter(5000);
  void ChatService.connect({ loginToken });
  await until(() => server.to('login').length > 0);
  const leaving = ChatService.logoutChat();
  await passTime(3000);
  await leaving;
  // The login is answered only after 5000 ms, so at 3000 there is no session token to sign out
  // with. The sign-out finishes without it, and the logout follows when the late answer brings the
  // token.
  expect(server.to('logout')).toHaveLength(0);
  await passTime(2000);
  expect(server.to('logout').map(({ headers }) => headers.get('X-Auth-Token'))).toEqual(['session']);
  expect(store.getState().userData.user).toEqual({});
  expect(await entries.get('quorinToken')).toBeNull();
});

test('a sign-out that the server missed is made up for, once', async () => {
  await connected();
  await until(() => server.lines.size > 0);
  server.goDown();
  const leaving = ChatService.logoutChat();
  await passTime(3000);
  await leaving;
  // Empties the entries while the server is still down; the logout it missed must go out later all
  // the same, with the token of the ended session.
  await entries.clear();
  await passTime(10_000);
  server.goDown(false);
  await passTime(30_000);
  expect(server.to('logout').map(({ headers }) => headers.get('X-Auth-Token'))).toEqual(['session']);
  expect(await entries.get('leftLogins')).toBeNull();
});

test('a message is there at once; those close behind it are stored together, in their latest form', async () => {
  await connected();
  await entries.set('RoomId', 'r');
  server.event('stream-room-messages', 'r', message('first', 'r', 1));
  await passTime(1);
  expect(await rows('r')).toEqual(['first']);
  // Begins after the first message, so that its write isn't counted. The spy still calls the real
  // method.
  const writes = jest.spyOn(AppDatabase.active, 'action');
  // Twenty-eight forms of one message, from 2 to 29, which must end as a single row.
  for (let place = 2; place < 30; place += 1) server.event('stream-room-messages', 'r', message('m', 'r', place));
  server.event('stream-room-messages', 'r', message('gone', 'r', 30));
  server.event('stream-room-messages', 'r', message('first', 'r', 1, { msg: 'edited' }));
  server.event('stream-notify-room', 'r/deleteMessage', { _id: 'gone' });
  // Comes again after its deletion and must not bring the message back.
  server.event('stream-room-messages', 'r', message('gone', 'r', 30));
  await passTime(100);
  expect(await rows('r')).toEqual(['edited', 'm']);
  // Thirty-two events have come in since the spy was set, so fewer than three writes shows that
  // they were gathered.
  expect(writes.mock.calls.length).toBeLessThan(3);
  expect(server.to('subscriptions.read')).toHaveLength(1);
  await passTime(1000);
  expect(server.to('subscriptions.read')).toHaveLength(2);
});

test('people show as typing until they stop, or for five seconds', async () => {
  await connected();
  const typing = () => store.getState().room.userTypingData;
  server.event('stream-notify-room', 'r/typing', 'ana', true);
  expect(typing()).toEqual({ _rid: 'r', username: 'ana', typing: true });
  await passTime(4900);
  expect(typing()?.typing).toBe(true);
  // Each notice starts the five seconds again, and a notice of somebody else doesn't end it.
  server.event('stream-notify-room', 'r/typing', 'ana', true);
  server.event('stream-notify-room', 'r/typing', 'budi', false);
  await passTime(4900);
  expect(typing()?.typing).toBe(true);
  await passTime(100);
  expect(typing()?.typing).toBe(false);
});

test('the others are told that the user types until five seconds after the last time', async () => {
  await connected();
  // `flatMap` removes one level of lists, so the extra brackets keep the parameters of each notice
  // together.
  const told = () => server.heard.flatMap(({ method, params }) => (method === 'stream-notify-room' ? [params] : []));
  const notice = { rid: 'r', username: 'me' };
  ChatService.watchUserTyping({ ...notice, status: true });
  await passTime(4000);
  ChatService.watchUserTyping({ ...notice, status: true });
  await passTime(4000);
  // Eight seconds in, there is one notice for each call and none of an end: the second call, at
  // four seconds, moved the end from five to nine.
  expect(told()).toHaveLength(2);
  await passTime(1000);
  expect(told().at(-1)).toEqual(['r/typing', 'me', false]);
  ChatService.watchUserTyping({ ...notice, status: true });
  ChatService.watchUserTyping({ ...notice, status: false });
  // Goes past five seconds again. The total is 3 + 2 = 5, so after an explicit stop no second end
  // is told.
  await passTime(6000);
  expect(told()).toHaveLength(5);
});

test('a line that broke opens at once for what the user asks of it, but not to tell that they type', async () => {
  await connected();
  const asked = () => server.heard.filter(({ method }) => method === 'addUsersToRoom').length;
  server.breakLines();
  ChatService.watchUserTyping({ rid: 'r', username: 'me', status: true });
  await passTime(500);
  expect(server.lines.size).toBe(0);
  void ChatService.addUsersToRoom('r', ['ana']);
  await passTime(100);
  expect(asked()).toBe(1);

  server.goDown();
  // Both run together, because the call can only fail while time passes. The rejection of the
  // first is what `Promise.all` hands on.
  await expect(Promise.all([ChatService.addUsersToRoom('r', ['ana']), passTime(100)])).rejects.toThrow(
    'The line is closed',
  );
  expect(asked()).toBe(1);
});

test('presence reaches the store once a burst is over, the latest word last', async () => {
  await connected();
  const tell = (id: string, fields?: object) => server.tell({ msg: 'changed', collection: 'users', id, fields });
  tell('a', { status: 'away', name: 'Ana' });
  await passTime(2000);
  tell('a', { status: 'online' });
  await passTime(1500);
  tell('b');
  tell('a', { statusText: 'hi' });
  // 1900 ms after the last word, though 3400 after the first of this burst: each word starts the
  // two seconds again, and the store still shows the old state.
  await passTime(1900);
  expect(store.getState().activeUsers).toEqual({ a: { status: 'away', name: 'Ana' } });
  await passTime(100);
  // The words about one person are merged: the name stays from the first burst, the status is
  // replaced and the text is added. Somebody without fields gets an empty entry.
  expect(store.getState().activeUsers).toEqual({ a: { status: 'online', name: 'Ana', statusText: 'hi' }, b: {} });
});

test('a message that is being taken in during the sign-out is not stored', async () => {
  await connected();
  await entries.set('RoomId', 'r');
  jest.spyOn(console, 'warn').mockImplementation();
  let leaving: Promise<void> | undefined;
  // Starts the sign-out at the very moment the arriving message is looked up in the database,
  // between its arrival and its storing.
  jest.spyOn(AppDatabase.active, 'fetch').mockImplementationOnce(async () => {
    leaving = ChatService.logoutChat();
    return [];
  });
  server.event('stream-room-messages', 'r', message('secret', 'r', 1));
  await passTime(5000);
  // Makes sure that the replaced `fetch` was really called; without that, an empty room would
  // prove nothing.
  expect(leaving).toBeDefined();
  expect(await rows('r')).toEqual([]);
});

test('guests can ask the server nothing, and what asks in passing goes on', async () => {
  store.dispatch(logout());
  // A search gives an empty list and a typing notice passes silently, but a call whose result the
  // user waits for has to fail.
  expect(await ChatService.search({ text: 'ana' })).toEqual([]);
  ChatService.watchUserTyping({ rid: 'r', username: 'me', status: false });
  await expect(ChatService.createDirectMessage('ana')).rejects.toThrow();
});

test('after the sign-out nothing of the user comes back, whatever the server does', async () => {
  await connected();
  await entries.set('RoomId', 'r');
  await entries.set('syncDate', '2027-01-01');
  const token = await pushToken();
  // Takes 500 ms, so that the rooms asked for before the sign-out arrive after it.
  server.answers['subscriptions.get'] = async () => {
    await new Promise(resolve => setTimeout(resolve, 500));
    return { update: [{ _id: 's', rid: 'r', t: 'p', name: 'Secret' }] };
  };
  server.answers.logout = 'silence';
  // Kept in a variable so that it can still speak after the sign-out, when the server no longer
  // counts it among its lines.
  const [line] = server.lines;
  line?.onclose?.();
  server.event('stream-room-messages', 'r', message('late', 'r', 1));
  await passTime(10);

  store.dispatch(logout());
  const leaving = ChatService.logoutChat();
  await passTime(3000);
  await leaving;

  server.event('stream-room-messages', 'r', message('later', 'r', 2));
  // Speaks through the old line itself, so a listener left on it would still take the message in.
  line?.tell({ msg: 'changed', collection: 'stream-room-messages', fields: { args: [message('x', 'r', 3)] } });
  await passTime(20_000);
  expect(server.lines.size).toBe(0);
  expect(await rows('r')).toEqual([]);
  expect(await AppDatabase.active.fetch('subscriptions')).toEqual([]);
  expect(await entries.get('quorinToken')).toBeNull();
  expect(await entries.get('syncDate')).toBeNull();
  expect((await pushToken())?.value).not.toBe(token?.value);
});
