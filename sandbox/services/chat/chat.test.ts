/*
 * Runs the whole sandbox once and talks to its chat service over HTTP and WebSocket, as two or
 * three people at a time. `signIn` gets a person's tokens and gives back helpers for REST calls,
 * and `connect` uses the chat token to open a realtime line. Before each test the sandbox is
 * reset, and after it the lines it opened are cut. Tests for silence rely on message order: they
 * send a ping and check that nothing came before the pong.
 */
import WebSocket from 'ws';
import { at, isRecord, list, record, text } from '../../../src/api/read.ts';
import { startSandbox } from '../../sandbox.ts';
import { pack, unpack } from './contactList.ts';

/**
 * These are usernames and phone numbers in one: `signIn` puts a plus sign in front to get the
 * phone number.
 */
const siti = '628110000111';
const budi = '628110000222';
const dewi = '628110000333';
const headers = {
  'Content-Type': 'application/json',
  Authorization: 'Bearer ',
  appName: 'novaren',
  androidAppVersion: '2.3.18',
  iOSAppVersion: '1.1.6',
};

let sandbox: Awaited<ReturnType<typeof startSandbox>>;
/**
 * `connect` adds each line it opens here, so that the cleanup after a test also reaches lines of a
 * test that failed halfway.
 */
const lines: WebSocket[] = [];

beforeAll(async () => {
  sandbox = await startSandbox();
});
beforeEach(() => post('/sandbox/reset', {}));
afterEach(() => {
  // `splice(0)` empties the list while handing over its content, so no line is cut twice.
  // `terminate` drops the connection without waiting for a closing handshake.
  for (const line of lines.splice(0)) line.terminate();
});
afterAll(() => sandbox.close());

/**
 * Headers in `more` win over the common ones because they are spread last.
 */
async function post(path: string, body: unknown, more: Record<string, string> = {}): Promise<Record<string, unknown>> {
  const answer = await fetch(`${sandbox.url}${path}`, {
    method: 'POST',
    headers: { ...headers, ...more },
    body: JSON.stringify(body),
  });
  // The HTTP status comes last on purpose: a refusal's body has its own `status: 'error'`, which
  // would otherwise hide the number that the tests compare, such as 400.
  return { ...record(await answer.json()), status: answer.status };
}

/** Signs in by phone, as the app does, and asks the chat service in that person's name. */
async function signIn(userName: string) {
  const person = { phone: `+${userName}`, userName, loggedInApp: 'novaren', version: 'v2' };
  await post('/service/chat/api/v1/createOtp', person);
  // The code must be requested before it can be checked, and the answer carries separate tokens
  // for the chat login and the social service.
  const tokens = await post('/service/chat/api/v1/verifyOtp', { ...person, otp: '123456' });
  const userToken = text(at(tokens, 'accessToken'));
  // The login call expects the user token in the field `username`; the chat token it returns is a
  // different one.
  const login = await post('/service/chat/api/v1/login', { username: userToken });
  const [id, token] = [text(at(login, 'userId')), text(at(login, 'authToken'))];
  // The chat service wants both headers and refuses a token that comes with another person's id.
  const own = { 'X-Auth-Token': token, 'X-User-Id': id };
  return {
    id,
    token,
    userToken,
    social: text(at(tokens, 'kavelaAccessToken')),
    order: (path: string, body: unknown) => post(`/service/chat/api/v1/${path}`, body, own),
    async ask(path: string): Promise<Record<string, unknown>> {
      const answer = await fetch(`${sandbox.url}/service/chat/api/v1/${path}`, { headers: { ...headers, ...own } });
      return { ...record(await answer.json()), status: answer.status };
    },
  };
}

type Client = Awaited<ReturnType<typeof signIn>>;

/** Opens a realtime line; `until` waits for a matching message, and also finds earlier ones. */
async function connect({ token }: { token: string }) {
  const line = new WebSocket(`${sandbox.url.replace('http', 'ws')}/service/chat/websocket`);
  lines.push(line);
  // Everything the line receives is kept in order, so a test can ask for a message that came
  // before it started to wait. Tests for silence empty this list first.
  const heard: Record<string, unknown>[] = [];
  let wake = () => {};
  line.on('message', data => {
    heard.push(record(JSON.parse(String(data))));
    wake();
  });
  // The socket refuses to send while it is still connecting, so nothing may be sent before this
  // resolves.
  await new Promise(resolve => line.once('open', resolve));
  const send = (message: object) => line.send(JSON.stringify(message));
  // Looks through all messages heard so far, then sleeps until the next one arrives and looks
  // again. It has no time limit of its own; if nothing fits, the test runner's limit ends the
  // test. `wake` holds one waiter, so await one call on a line before starting the next.
  async function until(fits: (message: Record<string, unknown>) => boolean) {
    for (;;) {
      const found = heard.find(fits);
      if (found) return found;
      await new Promise<void>(resolve => {
        wake = resolve;
      });
    }
  }
  let calls = 0;
  // Sends a method call under a fresh number and waits for the result with the same number. A
  // refused call resolves too, with an `error` field, so tests must check for that themselves.
  const call = (method: string, ...params: unknown[]) => {
    calls += 1;
    const id = String(calls);
    send({ msg: 'method', method, params, id });
    return until(message => message.msg === 'result' && message.id === id);
  };
  const listen = (name: string, event: string) => {
    const id = `${name} ${event}`;
    send({ msg: 'sub', id, name, params: [event, false] });
    // The server confirms with a list of ids in `subs` or refuses with `nosub`. Both end the wait,
    // so a test for a refusal gets an answer instead of hanging.
    return until(({ msg, subs, id: of }) => list(subs).includes(id) || (msg === 'nosub' && of === id));
  };
  // The order matters: the greeting must be confirmed before the login, and the login must be
  // answered before the tests subscribe to streams meant for this person.
  send({ msg: 'connect', version: '1', support: ['1'] });
  await until(({ msg }) => msg === 'connected');
  await call('login', { resume: token });
  // Returns the earliest event of that name still in `heard`, so a second wait for the same name
  // finds the same message again.
  const event = (name: string) => until(message => at(message, 'fields', 'eventName') === name);
  return { heard, send, until, call, listen, event };
}

async function directRoom(client: Client, username: string) {
  const { room } = await client.order('im.create', { username });
  return text(at(room, '_id'));
}

test('two people write to each other: the other open app hears it, counts it and sees it read', async () => {
  const [a, b] = [await signIn(siti), await signIn(budi)];
  const rid = await directRoom(a, budi);
  const [lineA, lineB] = [await connect(a), await connect(b)];
  // The subscriptions are confirmed before the message is sent; an event that goes out earlier
  // would not reach these lines.
  await lineA.listen('stream-room-messages', rid);
  await lineB.listen('stream-room-messages', rid);
  await lineB.listen('stream-notify-user', `${b.id}/subscriptions-changed`);
  await lineB.listen('stream-notify-user', `${b.id}/rooms-changed`);

  // The client picks the message's id, which lets the test recognise this very message later.
  await a.order('chat.sendMessage', { message: { _id: 'AAAAAAAAAAAAAAAAA', rid, msg: 'halo' } });

  const heard = await lineB.until(message => at(message, 'fields', 'args', 0, 'msg') === 'halo');
  expect(at(heard, 'fields', 'args', 0)).toMatchObject({
    _id: 'AAAAAAAAAAAAAAAAA',
    msg: 'halo',
    unread: true,
    u: { _id: a.id, username: siti },
    ts: { $date: expect.any(Number) },
  });
  const subscription = await lineB.event(`${b.id}/subscriptions-changed`);
  // One new message from the other person makes `unread` 1.
  expect(at(subscription, 'fields', 'args')).toMatchObject(['updated', { rid, unread: 1, alert: true, open: true }]);
  const room = await lineB.event(`${b.id}/rooms-changed`);
  expect(at(room, 'fields', 'args', 1, 'lastMessage', 'msg')).toBe('halo');

  await b.order('subscriptions.read', { rid });
  // The sender's line first hears the message with `unread: true`, which does not fit; only the
  // copy sent after reading, without that mark, ends the wait.
  const isRead = (message: unknown) => isRecord(message) && message._id === 'AAAAAAAAAAAAAAAAA' && !message.unread;
  await lineA.until(message => isRead(at(message, 'fields', 'args', 0)));
  const { messages } = await b.ask(`im.history?roomId=${rid}&count=50`);
  expect(at(messages, 0)).toMatchObject({ msg: 'halo' });
});

test('a message sent again under its id stays one message', async () => {
  const a = await signIn(siti);
  const rid = await directRoom(a, budi);
  const message = { _id: 'BBBBBBBBBBBBBBBBB', rid, msg: 'sekali saja' };
  // The fault strikes one matching request. The first attempt fails for the client, and the
  // second, with the same id and text, gets through.
  await post('/sandbox/faults', { match: 'POST /api/v1/chat.sendMessage', times: 1, do: 'lose' });
  await expect(a.order('chat.sendMessage', { message })).rejects.toThrow();

  const again = await a.order('chat.sendMessage', { message });

  expect(again).toMatchObject({ status: 200, message: { _id: message._id } });
  const { messages } = await a.ask(`im.history?roomId=${rid}&count=50`);
  // Counting by text shows that the retry was taken for the same message and not stored as a
  // second one.
  expect(list(messages).filter(row => at(row, 'msg') === 'sekali saja')).toHaveLength(1);
  const b = await signIn(budi);
  // The same id from another member of the room is refused, so an id cannot be used to take over
  // someone else's message.
  expect(await b.order('chat.sendMessage', { message })).toMatchObject({ status: 400, success: false });
});

test('nobody reads, writes or hears in a room that isn’t theirs', async () => {
  const [a, stranger] = [await signIn(siti), await signIn(dewi)];
  const rid = await directRoom(a, budi);
  const { messages } = await a.ask(`im.history?roomId=${rid}`);
  // A member looks up the id, because the stranger's requests to react, pin and delete must name a
  // message.
  const messageId = at(messages, 0, '_id');
  const line = await connect(stranger);

  const refusals = await Promise.all([
    stranger.ask(`im.history?roomId=${rid}`),
    stranger.ask(`chat.syncMessages?roomId=${rid}&lastUpdate=2020-01-01T00:00:00.000Z`),
    stranger.ask(`chat.getPinnedMessages?roomId=${rid}`),
    stranger.ask(`usersInRoom?rid=${rid}`),
    stranger.order('chat.sendMessage', { message: { rid, msg: 'halo' } }),
    stranger.order('chat.react', { messageId, emoji: ':heart:' }),
    stranger.order('chat.pinMessage', { messageId }),
    stranger.order('chat.delete', { roomId: rid, msgId: messageId }),
  ]);
  // Comparing whole lists shows in a failure which of the requests was not refused.
  expect(refusals.map(({ status }) => status)).toEqual(refusals.map(() => 400));
  // The realtime line has to refuse as well as the REST calls: first the room's stream, then
  // another user's private stream, then the history method.
  expect(await line.listen('stream-room-messages', rid)).toMatchObject({ msg: 'nosub' });
  expect(await line.listen('stream-notify-user', `${a.id}/message`)).toMatchObject({ msg: 'nosub' });
  expect(await line.call('loadHistory', rid, null, 50, null)).toHaveProperty('error');
});

test('after the logout the line stays silent and the token is worth nothing', async () => {
  const [a, b] = [await signIn(siti), await signIn(budi)];
  const rid = await directRoom(a, budi);
  const line = await connect(a);
  await line.listen('stream-room-messages', rid);
  await line.listen('stream-notify-user', `${a.id}/rooms-changed`);

  await a.order('logout', {});
  // Drops the replies from signing in and the notices that the streams have ended, so that only
  // what comes after the logout counts.
  line.heard.length = 0;
  await b.order('chat.sendMessage', { message: { rid, msg: 'masih di sana?' } });
  // Messages on one line arrive in order. The other person's message has been handled by now, so
  // an event caused by it would come before this pong.
  line.send({ msg: 'ping', id: 'last' });

  await line.until(({ msg }) => msg === 'pong');
  expect(line.heard).toEqual([{ msg: 'pong', id: 'last' }]);
  // The logout ends the token for REST calls and for resuming a session, not just for the open
  // line.
  expect(await a.ask('rooms.get')).toMatchObject({ status: 401 });
  expect(await post('/service/chat/api/v1/login', { resume: a.token })).toMatchObject({ status: 401 });
});

test('people who are removed from a group get no more news of it', async () => {
  const [a, b] = [await signIn(siti), await signIn(budi)];
  const [lineA, lineB] = [await connect(a), await connect(b)];
  const created = await lineA.call('createPrivateGroup', 'Masak', [budi], false, { groupName: 'Masak' }, {});
  const rid = text(at(created, 'result', 'rid'));
  await lineB.listen('stream-room-messages', rid);
  await lineB.listen('stream-notify-user', `${b.id}/subscriptions-changed`);

  // Three rules in a row: a plain member may not remove anyone, the last owner may not leave, and
  // the owner may remove a member.
  expect(await b.order('groups.kick', { roomId: rid, userId: a.id })).toMatchObject({ errorType: 'error-not-allowed' });
  expect(await a.order('groups.leave', { roomId: rid })).toMatchObject({ errorType: 'error-you-are-last-owner' });
  expect(await a.order('groups.kick', { roomId: rid, userId: b.id })).toMatchObject({ success: true });
  // The removed person is still told about the removal itself; the silence starts after that, so
  // the list is emptied only once this has arrived.
  const removed = await lineB.event(`${b.id}/subscriptions-changed`);
  expect(at(removed, 'fields', 'args')).toMatchObject(['removed', { rid }]);
  lineB.heard.length = 0;
  await a.order('chat.sendMessage', { message: { rid, msg: 'rahasia' } });
  lineB.send({ msg: 'ping' });
  await lineB.until(({ msg }) => msg === 'pong');
  // The one message is the pong. The text sent to the group did not reach the removed person,
  // although their app never cancelled its subscription.
  expect(lineB.heard).toHaveLength(1);
});

test('a group is renamed, cleaned and left; its discussion goes with it', async () => {
  const [a, b] = [await signIn(siti), await signIn(budi)];
  const lineA = await connect(a);
  const created = await lineA.call('createPrivateGroup', 'Masak', [budi], false, { groupName: 'Masak' }, {});
  const roomId = text(at(created, 'result', 'rid'));
  // `parent_roomId` ties the discussion to its group, which is why leaving the group below also
  // takes the person out of the discussion.
  const customFields = { groupName: 'Resep', parent_roomId: roomId, type: 'discussion' };
  const discussion = await b.order('createDiscussion', { name: 'Resep', users: [siti], customFields });
  expect(at(discussion, 'room')).toMatchObject({ rid: expect.any(String), u: { _id: b.id } });
  // Asks the server anew each time, so it shows the rooms as they are at that step.
  const roomsOf = async (client: Client) =>
    list((await client.ask('subscriptions.get')).update).map(row => text(at(row, 'name')));
  expect(await roomsOf(a)).toEqual(expect.arrayContaining(['Masak', 'Resep']));

  expect(await b.order('groups.rename', { roomId, name: 'Dapur' })).toMatchObject({
    error: 'Editing room is not allowed [error-action-not-allowed]',
  });
  expect(await a.order('groups.rename', { roomId, name: 'Dapur' })).toMatchObject({
    group: { customFields: { groupName: 'Dapur' } },
  });

  await b.order('chat.sendMessage', { message: { rid: roomId, msg: 'lama' } });
  // The range ends a minute ahead, so that the message written just before surely falls inside it.
  const clean = { roomId, oldest: '2020-01-01T00:00:00.000Z', latest: new Date(Date.now() + 60_000).toISOString() };
  // The same request is refused for a member and then works for the owner, so the refusal is about
  // the role and not about the range.
  expect(await b.order('rooms.cleanHistory', clean)).toMatchObject({ status: 400 });
  await a.order('rooms.cleanHistory', clean);
  const { update } = await b.ask('rooms.get');
  // Once the history is empty, the room may no longer show a last message in the list of rooms.
  expect(list(update).find(row => at(row, '_id') === roomId)).not.toHaveProperty('lastMessage');

  // A second owner is needed first; otherwise the group's only owner would be refused on leaving.
  await a.order('groups.addOwner', { roomId, userId: b.id });
  expect(await a.order('groups.leave', { roomId, typeDiscussion: false })).toMatchObject({ success: true });
  expect(await roomsOf(a)).not.toEqual(expect.arrayContaining(['Resep']));
  // The person who stays keeps both rooms, the group under its new name.
  expect(await roomsOf(b)).toEqual(expect.arrayContaining(['Dapur', 'Resep']));
});

test('an uploaded picture becomes a message, and only the room’s members get the file', async () => {
  const [a, stranger] = [await signIn(siti), await signIn(dewi)];
  const rid = await directRoom(a, budi);
  const form = new FormData();
  form.append('file', new Blob(['picture'], { type: 'image/png' }), 'kue lapis.png');
  form.append('description', 'baru matang');
  // A line that repeats a request repeats its files too.
  await post('/sandbox/faults', { match: `POST /api/v1/rooms.upload/${rid}`, times: 1, do: 'twice' });
  // This calls `fetch` directly because `post` would send JSON. With a form as body, `fetch` sets
  // the content type itself, including the boundary between the parts.
  const answer = await fetch(`${sandbox.url}/service/chat/api/v1/rooms.upload/${rid}`, {
    method: 'POST',
    headers: { 'X-Auth-Token': a.token, 'X-User-Id': a.id },
    body: form,
  });
  expect(answer.status).toBe(200);
  const { messages } = await a.ask(`im.history?roomId=${rid}`);
  const attachment = at(messages, 0, 'attachments', 0);
  const sent = { type: 'file', title: 'kue lapis.png', description: 'baru matang' };
  // The repeated request gives two messages with the same attachment, both at the top of the
  // history.
  expect(list(messages).slice(0, 2)).toMatchObject([{ attachments: [sent] }, { attachments: [sent] }]);
  // Files are fetched with the id and token in the address instead of in headers.
  const fetchAs = ({ id, token }: Client) =>
    fetch(`${sandbox.url}/service/chat${text(at(attachment, 'image_url'))}?rc_uid=${id}&rc_token=${token}`);
  const file = await fetchAs(a);
  expect(await file.text()).toBe('picture');
  expect(file.headers.get('Cache-Control')).toBe('no-store');
  // The stranger's own id and token are valid; they are refused because they are not a member of
  // the file's room.
  expect((await fetchAs(stranger)).status).toBe(401);
});

test('a portrait is a picture that can do nothing', async () => {
  const line = await connect(await signIn(siti));
  // Both calls send the same content, so the declared type alone decides between refusal and
  // success.
  const wear = (type: string) => line.call('setAvatarFromService', `data:${type};base64,PHN2Zy8+`, '', 'upload');
  expect(await wear('image/svg+xml')).toMatchObject({ error: { error: 'error-invalid-image' } });
  expect(await wear('image/png')).not.toHaveProperty('error');
});

test('a blocked direct room takes no messages until it is unblocked', async () => {
  const [a, b] = [await signIn(siti), await signIn(budi)];
  const rid = await directRoom(a, budi);
  const line = await connect(a);
  const message = { rid, msg: 'halo?' };
  // One side blocks, and the other side's message is refused. The same message goes through after
  // the unblocking, so nothing else about it was wrong.
  await line.call('blockUser', { rid, blocked: b.id });
  expect(await b.order('chat.sendMessage', { message })).toMatchObject({ status: 400, errorType: 'room_is_blocked' });
  await line.call('unblockUser', { rid, blocked: b.id });
  expect(await b.order('chat.sendMessage', { message })).toMatchObject({ status: 200 });
});

test('pages of a long history meet without a gap, and a catch-up names what was deleted', async () => {
  const a = await signIn(siti);
  const { update } = await a.ask('rooms.get');
  const room = list(update).find(row => at(row, 'name') === 'Pengajian Al-Hikmah');
  const rid = text(at(room, '_id'));
  const seen = new Set<unknown>();
  // Without `latest` the first page holds the newest messages.
  let latest = '';
  for (let page = 0; page < 4; page += 1) {
    const { messages } = await a.ask(`groups.history?roomId=${rid}&count=50${latest}`);
    for (const message of list(messages)) seen.add(at(message, '_id'));
    // Pages run from new to old, so the entry at index 49 is the oldest of a full page, and its
    // time is where the next page starts.
    latest = `&latest=${text(at(messages, 49, 'ts'))}`;
  }
  // Four pages of 50 give 200 different ids only if no message appears on two pages and each page
  // is full.
  expect(seen.size).toBe(200);

  // Taken before both messages are sent, so the catch-up has to cover all that follows.
  const since = new Date().toISOString();
  const { message } = await a.order('chat.sendMessage', { message: { rid, msg: 'salah kirim' } });
  await a.order('chat.sendMessage', { message: { rid, msg: 'benar' } });
  await a.order('chat.delete', { roomId: rid, msgId: at(message, '_id') });
  const { result } = await a.ask(`chat.syncMessages?roomId=${rid}&lastUpdate=${since}`);
  // The deleted message must be named, and no other, so that an app that had already shown it can
  // remove it.
  expect(list(at(result, 'deleted')).map(row => at(row, '_id'))).toEqual([at(message, '_id')]);
  expect(list(at(result, 'updated')).map(row => at(row, 'msg'))).toContain('benar');
});

test('everything that was shared in the first conversations can be opened', async () => {
  const a = await signIn(siti);
  const { update } = await a.ask('rooms.get');
  const room = list(update).find(row => at(row, 'name') === 'Arisan (RT 05)');
  const { messages } = await a.ask(`groups.history?roomId=${text(at(room, '_id'))}&count=50`);
  // Messages without a shared item yield an empty list here and drop out.
  const shared = list(messages).flatMap(message => at(message, 'attachments', 0, 'data') ?? []);
  const opened = shared.map(async data => {
    // A shared product is known by `_id`, while posts and news carry `postId`; `newsTitle` then
    // tells news from posts.
    const [id, product] = [text(at(data, 'postId')), text(at(data, '_id'))];
    const path = product
      ? `market/open/product/detail?productId=${product}`
      : `social/${at(data, 'newsTitle') ? 'newsFeed/newsFeedDetail' : 'social/postDetail'}?postId=${id}`;
    const versions = product && { androidAppVersion: '', iOSAppVersion: '' };
    const own = { ...headers, ...versions, Authorization: `Bearer ${a.social}` };
    return (await fetch(`${sandbox.url}/service/${path}`, { headers: own })).json();
  });
  expect(await Promise.all(opened)).toEqual(shared.map(() => expect.objectContaining({ success: true })));
  // Guards the line above, which would also pass if nothing had been shared at all.
  expect(shared).toHaveLength(4);
});

test('the contact list names who is registered', async () => {
  const a = await signIn(siti);
  const answer = await post(
    '/service/chat/api/v1/customOne',
    { text: pack([budi, '628999999999', dewi]) },
    { Authorization: a.userToken },
  );
  expect(answer.success).toBe(true);
  // The unknown number is left out and the others keep their order.
  expect(unpack(text(at(answer, 'text')))).toEqual({ QxUser: [budi, dewi] });
});

test('another user writes by the control call', async () => {
  const b = await signIn(budi);
  const line = await connect(b);
  await line.listen('stream-notify-user', `${b.id}/notification`);
  // `from` and `to` are phone numbers, and the text goes into the direct room of these two. The
  // notification carries the sender's display name, not the number.
  await post('/sandbox/chat', { from: siti, to: budi, msg: 'kue sudah siap' });
  const heard = await line.event(`${b.id}/notification`);
  expect(at(heard, 'fields', 'args', 0)).toMatchObject({ title: 'Siti Aminah', text: 'kue sudah siap' });
});
