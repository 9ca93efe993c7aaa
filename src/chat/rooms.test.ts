/*
 * Runs the chat client against a fake server and checks what reaches the stored rooms and
 * messages, the store and the notifications. Before each test a server is connected; the test then
 * sets replies in `server.answers` or sends events, lets time pass with `passTime`, and reads the
 * result. Work that needs an answer is started first and awaited after that time, since the
 * replies arrive during it. Replies stay set until they are replaced, so a later reconnection gets
 * them again. The merging cases call `mergeRoom` directly.
 */
import { AppDatabase } from '@/database/AppDatabase';
import { MessageStatus } from '@/database/messageShape';
import { shownNotifications } from '@/platform/device/notificationTray';
import { entries } from '@/store/storage';
import { store } from '@/store/store';
import { ChatService } from './ChatService';
import { connectedServer, leaveServer, passTime } from './fakeServer';
import { mergeRoom } from './rooms';

let server: Awaited<ReturnType<typeof connectedServer>>;

beforeEach(async () => {
  server = await connectedServer();
});

afterEach(leaveServer);

const subscription = (rid: string, fields = {}) => ({ _id: `s-${rid}`, rid, t: 'p', name: rid, ...fields });
/**
 * The id doubles as the text, and `minute` sets both times, so a test can tell order and expected
 * timestamps from that number. Whatever is in `fields` wins over these defaults.
 */
const message = (_id: string, rid: string, minute: number, fields = {}) => ({
  _id,
  rid,
  msg: _id,
  ts: new Date(Date.UTC(2027, 0, 1, 0, minute)).toISOString(),
  _updatedAt: new Date(Date.UTC(2027, 0, 1, 0, minute)).toISOString(),
  u: { _id: 'ana', username: 'ana' },
  ...fields,
});
const stored = (rid: string) => AppDatabase.active.get('subscriptions', rid);
const messageIds = async (rid: string) =>
  (await AppDatabase.active.fetch('messages', { where: { rid }, newest: 'ts' })).map(({ id }) => id);

/**
 * Replaces both lists and breaks the line, which makes the client connect again and read them. The
 * two seconds leave time for the reconnection, the answers and the writes.
 */
async function sync(subscriptions: object[], rooms: object[] = []) {
  server.answers['subscriptions.get'] = { update: subscriptions };
  server.answers['rooms.get'] = { update: rooms };
  server.breakLines();
  await passTime(2000);
}

// Each row holds a title, the fields of the user's own subscription, the fields of the room, and
// the part of the merged record that matters. Fields that aren't named in the last column are not
// compared.
test.each([
  ['a group without a picture', { t: 'p' }, {}, { roomImg: '/roomavatar/r?T=2027-01-01T00:00:00.000Z' }],
  ['a direct room without a picture', { t: 'd' }, {}, { roomImg: undefined }],
  ["the room's picture", { t: 'p', url: '/mine' }, { url: '/room' }, { roomImg: '/room' }],
  ['no name', { name: '', fname: 'Ana' }, {}, { name: 'Ana' }],
  ['silence', { mobilePushNotifications: 'nothing' }, {}, { notifications: true }],
  ['roles', { roles: ['owner', { value: 'x' }] }, {}, { roles: [{ value: 'owner' }, { value: 'x' }] }],
  ['muted people', {}, { muted: ['ana', null] }, { muted: [{ value: 'ana' }] }],
  [
    'a discussion',
    {},
    { customFields: { groupName: 'Plan', type: 'discussion', parent_roomId: 'top' } },
    { customFields: '{"groupName":"Plan","type":"discussion","parent_roomId":"top"}', roomType: 'top' },
  ],
  ['fields without a name', {}, { customFields: { color: 1 } }, { customFields: null, roomType: null }],
])('merging: %s', (_, own, room, wanted) => {
  // The fixed `_updatedAt` is what makes the first row's picture address predictable: it comes
  // back there as the `T` parameter.
  const merged = mergeRoom(subscription('r', own), { _id: 'r', _updatedAt: '2027-01-01T00:00:00.000Z', ...room });
  expect(merged).toMatchObject(wanted);
});

test('the room list follows the server, also when a membership was renewed', async () => {
  await sync([subscription('a'), subscription('b')], [{ _id: 'a', lastMessage: message('m', 'a', 1) }]);
  // A message that is still being sent is stored under the id that the next list brings as last
  // message, so the server's copy has to take its place and turn TEMP into SENT.
  await AppDatabase.active.action(write => write.put('messages', [{ id: 'n', rid: 'a', status: MessageStatus.TEMP }]));
  expect(await stored('b')).toBeDefined();

  // Room "a" comes back under another subscription `_id` but the same `rid`, so it must stay one
  // row. Room "b" is missing from this list and has to go. The odd record, which names no room,
  // mustn't spoil the rest.
  await sync(
    [subscription('a', { _id: 'renewed', unread: 4 }), { odd: true }],
    [{ _id: 'a', lastMessage: message('n', 'a', 2) }],
  );
  expect(await stored('a')).toMatchObject({ _id: 'renewed', unread: 4, lastMessage: { msg: 'n' } });
  expect(await stored('b')).toBeUndefined();
  expect(await AppDatabase.active.get('messages', 'n')).toMatchObject({ status: MessageStatus.SENT, msg: 'n' });

  // An empty list isn't taken to mean that the user has left every room: "a" stays.
  await sync([]);
  expect(await stored('a')).toBeDefined();
});

test('the unread messages are counted, whatever is on the screen', async () => {
  const count = () => store.getState().stream.count;
  // Both rooms are open and still count: 2 + 1 gives "(3)". The event then sets "a" to 0, which
  // leaves "(1)", and with nothing unread the text is empty instead of "(0)".
  await sync([subscription('a', { unread: 2, open: true }), subscription('b', { unread: 1, open: true })]);
  expect(count()).toBe('(3)');
  // The room was read on another phone.
  server.event('stream-notify-user', 'me/subscriptions-changed', 'updated', subscription('a', { unread: 0 }));
  await passTime(10);
  expect(count()).toBe('(1)');
  await sync([subscription('b', { unread: 0, open: true })]);
  expect(count()).toBe('');
});

test('a list whose answer got lost is asked for again', async () => {
  let asked = 0;
  // The first two requests are cut off and the third is answered, so the room can be stored only
  // if the client tries twice more within the 6.1 seconds below.
  server.answers['subscriptions.get'] = () => {
    asked += 1;
    return asked < 3 ? 'cut' : { update: [subscription('late')] };
  };
  server.breakLines();
  await passTime(6100);
  expect(await stored('late')).toBeDefined();
});

test('a list that the phone has no room for is not asked for again and again', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  // Every write fails until `mockRestore`, whereas the server keeps answering. That tells a full
  // phone from a lost answer, which is worth another request.
  const write = jest.spyOn(AppDatabase.active, 'action').mockRejectedValue(new Error('database or disk is full'));
  await sync([subscription('r')]);
  // Counted after the first attempt has failed. The number must be the same twenty seconds later,
  // and the store must report the rooms as present although none could be written.
  const asked = server.to('rooms.get').length;
  await passTime(20_000);
  write.mockRestore();
  expect(server.to('rooms.get')).toHaveLength(asked);
  expect(store.getState().rooms.roomPresent).toBe(true);
});

test('changes that come while the list is on its way are newer than the list', async () => {
  // The answer is held back for a second. After 1.5 seconds the list has been asked for but hasn't
  // come, so the three events below overtake it.
  server.answers['subscriptions.get'] = async () => {
    await new Promise(resolve => setTimeout(resolve, 1000));
    return { update: [subscription('old', { unread: 1 }), subscription('left')] };
  };
  server.breakLines();
  await passTime(1500);
  const change = (kind: string, record: object) =>
    server.event('stream-notify-user', 'me/subscriptions-changed', kind, record);
  change('inserted', subscription('new'));
  change('updated', subscription('old', { unread: 2 }));
  change('removed', subscription('left'));
  await passTime(1000);
  // The late list says unread 1 for "old", still contains "left" and doesn't know "new". In all
  // three points the events win: 2 stays, "left" isn't brought back, and "new" isn't removed as
  // missing.
  const rooms = await AppDatabase.active.fetch('subscriptions');
  expect(rooms.map(({ id, unread }) => [id, unread])).toEqual([
    ['old', 2],
    ['new', null],
  ]);
});

test("only the server's own no counts as a failure of the session", async () => {
  // A cut connection says nothing about the login, so `failure` stays false. An answer with status
  // 401 does, and its status is kept in the store.
  server.answers['subscriptions.get'] = 'cut';
  server.breakLines();
  await passTime(2000);
  expect(store.getState().rooms.failure).toBe(false);
  server.answers['subscriptions.get'] = { status: 401, reply: { status: 'error' } };
  server.breakLines();
  await passTime(2000);
  expect(store.getState().rooms).toMatchObject({ failure: true, errorMessage: { status: 401 } });
});

describe('a new last message', () => {
  // Text, room and title of each notification so far, in the order in which they were shown.
  const told = () => shownNotifications.map(({ message, data }) => [message, data?.rid, data?.ProfileName]);
  // Sends the room's record with this last message. Without an argument the record has none, which
  // the client takes as a sign that the room's messages were deleted.
  const change = async (lastMessage?: object) => {
    server.event('stream-notify-user', 'me/rooms-changed', 'updated', { _id: 'r', t: 'p', lastMessage });
    await passTime(10);
  };

  // Runs after the outer setup. It empties the shared list of notifications and stores "old", of
  // minute 1, as the last message that later ones are compared with.
  beforeEach(async () => {
    shownNotifications.length = 0;
    await sync([subscription('r', { fname: 'Keluarga' })], [{ _id: 'r', lastMessage: message('old', 'r', 1) }]);
  });

  test('is announced once, and only when it is new, of somebody else and not on the screen', async () => {
    // The same message comes again with a reaction: the record has changed, but there is nothing
    // new to announce.
    await change(message('old', 'r', 1, { reactions: { ':+1:': { usernames: ['x'] } } }));
    expect(told()).toEqual([]);
    await change(message('new', 'r', 2));
    await change(message('new', 'r', 2));
    expect(told()).toEqual([['Keluarga: new', 'r', 'Keluarga']]);
    await change(message('mine', 'r', 3, { u: { _id: 'me' } }));
    // The last message was deleted, so an older one takes its place.
    await change(message('new', 'r', 2));
    // With the room noted as open and the app not in the background, the message counts as seen.
    // Once "background" is noted below, the same open room does notify.
    await entries.set('RoomId', 'r');
    await change(message('seen', 'r', 4));
    expect(told()).toHaveLength(1);
    await entries.set('AppBackground', 'background');
    await change(message('unseen', 'r', 5));
    expect(told()).toHaveLength(2);
    await change(message('file', 'r', 6, { msg: undefined, attachments: [{ title: 'pantai.jpg' }] }));
    expect(told()[2]?.[0]).toBe('Keluarga: pantai.jpg');
    // An answer begins with a link to the quoted message. Neither that link nor the quoted text of
    // the attachment belongs in the notification, just the words written behind it.
    const answer = { msg: '[ ](https://chat/group/keluarga?msg=1)  Siap', attachments: [{ text: 'Jadi?' }] };
    await change(message('answer', 'r', 7, answer));
    expect(told()[3]?.[0]).toBe('Keluarga: Siap');
  });

  test('is announced, in order, however many come at once, while the rooms are written but a few times', async () => {
    const writes = jest.spyOn(AppDatabase.active, 'action');
    const minutes = Array.from({ length: 50 }, (_, place) => place + 2);
    for (const minute of minutes) {
      // Not awaited, so the events of a burst arrive while earlier changes are still being stored.
      // Those that wait are written together, yet each message must be announced by itself.
      void change(message(`m${minute}`, 'r', minute));
      // The next messages come while these are being announced.
      if (minute % 10 === 0) await new Promise(resolve => setImmediate(resolve));
    }
    await passTime(10);
    expect(told().map(([text]) => text)).toEqual(minutes.map(minute => `Keluarga: m${minute}`));
    expect(await stored('r')).toMatchObject({ lastMessage: { _id: 'm51' } });
    // Counts every database action, not just those for rooms: 50 messages have to get by with
    // fewer than 15.
    expect(writes.mock.calls.length).toBeLessThan(15);
  });

  test('that came while the app was closed is only shown in the list', async () => {
    server.answers['subscriptions.get'] = { update: [subscription('r', { unread: 1 })] };
    server.answers['rooms.get'] = { update: [{ _id: 'r', lastMessage: message('missed', 'r', 2) }] };
    // Connects anew, as at the start of the app, instead of just breaking the line. What the first
    // list of such a connection brings is stored but not announced, even with an unread count of
    // 1.
    void ChatService.connect();
    await passTime(3000);
    expect(await stored('r')).toMatchObject({ lastMessage: { _id: 'missed' } });
    expect(told()).toEqual([]);
  });

  test('that the line did not bring is announced when the list is read again', async () => {
    const list = (unread: number, minute: number) =>
      sync(
        [subscription('r', { fname: 'Keluarga', unread }), subscription('new', { unread })],
        ['r', 'new'].map(_id => ({ _id, lastMessage: message(`${_id}${minute}`, _id, minute) })),
      );
    // With nothing unread, the newer message of minute 2 is stored silently. Minute 3 comes with
    // one unread and is announced for both rooms; reading the same list once more adds nothing.
    await list(0, 2);
    expect(told()).toEqual([]);
    await list(1, 3);
    await list(1, 3);
    expect(told().map(([text]) => text)).toEqual(['Keluarga: r3', 'new: new3']);
  });

  test('that is gone takes the stored ones with it, but not those that were never sent', async () => {
    // A message whose sending failed has never been at the server, so its absence there proves
    // nothing. It survives the loss of the last message, but not the removal of the room itself
    // further down.
    await AppDatabase.active.action(write =>
      write.put('messages', [{ id: 'draft', rid: 'r', status: MessageStatus.ERROR }]),
    );
    await change(undefined);
    expect(await messageIds('r')).toEqual(['draft']);
    expect(await stored('r')).toMatchObject({ unread: 0, lastMessage: null });
    server.event('stream-notify-user', 'me/subscriptions-changed', 'removed', { rid: 'r' });
    await passTime(10);
    expect(await messageIds('r')).toEqual([]);
    expect(await stored('r')).toBeUndefined();
  });
});

describe('catching up', () => {
  // The moment from which each request for missed messages asked, oldest request first.
  const asked = () => server.to('chat.syncMessages').map(({ query }) => query.get('lastUpdate'));
  // Counts down from the newest, one message a minute: `page(100, 50)` holds m100 to m51.
  const page = (from: number, count: number) =>
    Array.from({ length: count }, (_, place) => message(`m${from - place}`, 'r', from - place));

  beforeEach(() => sync([subscription('r')], [{ _id: 'r' }]));

  test('begins with the newest page and goes on where it ended, whatever was read meanwhile', async () => {
    server.answers['groups.history'] = { messages: page(100, 50) };
    const loading = ChatService.loadMessagesForRoom({ rid: 'r', t: 'p' });
    await passTime(10);
    expect(await loading).toHaveLength(50);
    // Reading the room sets its `lastOpen` to 05:00, far beyond the newest message. If catching up
    // began there, everything between would be skipped.
    const reading = ChatService.readMessages('r', new Date(Date.UTC(2027, 0, 1, 5)));
    await passTime(10);
    await reading;

    // A failed request mustn't move the starting point: the next one asks from minute 100 again.
    // After m101 has been stored, the third asks from minute 101.
    server.answers['chat.syncMessages'] = 'cut';
    const failing = ChatService.loadMissedMessages('r').catch(() => 'failed');
    await passTime(10);
    expect(await failing).toBe('failed');
    server.answers['chat.syncMessages'] = {
      result: { updated: [message('m101', 'r', 101)], deleted: [{ _id: 'm100' }] },
    };
    for (const _ of [1, 2]) {
      const caughtUp = ChatService.loadMissedMessages('r');
      await passTime(10);
      await caughtUp;
    }
    const minute = (place: number) => new Date(Date.UTC(2027, 0, 1, 0, place)).toISOString();
    expect(asked()).toEqual([minute(100), minute(100), minute(101)]);
    expect((await messageIds('r')).slice(0, 2)).toEqual(['m101', 'm99']);
    // A copy from before the deletion arrives late.
    server.event('stream-room-messages', 'r', message('m100', 'r', 100));
    // The deletion has to be remembered: m100 is gone from the table by now, and a plain write of
    // the late copy would bring it back.
    await passTime(200);
    expect((await messageIds('r')).slice(0, 2)).toEqual(['m101', 'm99']);
  });

  test('an answer that is no page does not count as the end of the history', async () => {
    // The second answer does have an empty list, but its status says error. Taking either one for
    // the last page would set `historyFrom` and hide all older messages for good.
    for (const answer of [{}, { status: 'error', messages: [] }]) {
      server.answers['groups.history'] = answer;
      void ChatService.loadMessagesForRoom({ rid: 'r', t: 'p' });
      await passTime(10);
    }
    expect(await stored('r')).toMatchObject({ historyFrom: null, caughtUpTo: null });
  });

  test("a phone's clock that runs ahead skips nothing", async () => {
    await AppDatabase.active.action(async write => {
      await write.put('messages', [{ id: 'm', rid: 'r', ts: '2027-01-01T00:10:00.000Z', status: MessageStatus.SENT }]);
    });
    // The phone claims that the room was last open at 08:00, while its newest stored message is
    // from 00:10. The request must use the earlier moment, which comes from the server's clock.
    const caughtUp = ChatService.loadMissedMessages('r', new Date('2027-01-01T08:00:00.000Z'));
    await passTime(10);
    await caughtUp;
    expect(asked()).toEqual(['2027-01-01T00:10:00.000Z']);
  });

  test('an older page begins at the gap, with what shares its moment, not below a single old message', async () => {
    server.answers['groups.history'] = { messages: page(200, 50) };
    const first = ChatService.loadMessagesForRoom({ rid: 'r', t: 'p' });
    await passTime(10);
    await first;
    // Catching up brings a changed message from minute 3, far below the first page, which ends at
    // m151. The messages between them are still unknown, so the oldest stored message is no
    // measure for the next page.
    server.answers['chat.syncMessages'] = { result: { updated: [message('old', 'r', 3)], deleted: [] } };
    const caughtUp = ChatService.loadMissedMessages('r');
    await passTime(10);
    await caughtUp;

    void ChatService.loadMessagesForRoom({ rid: 'r', t: 'p' });
    await passTime(10);
    const gap = new Date(message('m151', 'r', 151).ts).getTime();
    // One millisecond is added to the time of m151, so that other messages of that same moment are
    // asked for too.
    expect(server.to('groups.history')[1]?.query.get('latest')).toBe(new Date(gap + 1).toISOString());
  });

  test('a page that comes late leaves no gap behind', async () => {
    // Each request keeps the answer and delay that were set when it was made, so pages can
    // overtake one another. The loading isn't awaited, because it may still be on its way when the
    // next one starts.
    const load = async (messages: object[], delay: number) => {
      server.answers['groups.history'] = async () => {
        await new Promise(resolve => setTimeout(resolve, delay));
        return { messages };
      };
      void ChatService.loadMessagesForRoom({ rid: 'r', t: 'p' });
      await passTime(10);
    };
    // The second newest page is still loading when the first has come and the oldest is asked for.
    await load(page(200, 50), 1000);
    await load(page(100, 50), 0);
    await load(page(50, 10), 2000);
    await passTime(3000);
    // Nothing between m100 and m151 has been loaded. Catching up must therefore go on from m100,
    // although m200 is stored by now; the short last page puts `historyFrom` at the very
    // beginning.
    const caughtUpTo = new Date(message('m100', 'r', 100).ts);
    expect(await stored('r')).toMatchObject({ historyFrom: new Date(0), caughtUpTo });
  });

  test('an open room asks every five seconds while the line is broken, and its successor lives on', async () => {
    const first = ChatService.subscribeRoom('r', new Date());
    await passTime(10);
    const second = ChatService.subscribeRoom('r', new Date());
    // The second call has already ended the first one's scope. This late stop must not touch the
    // second, which is what a screen that closes after its successor has opened would do.
    first.stop();
    await passTime(10);
    const before = asked().length;
    server.letsLinesIn = false;
    server.breakLines();
    // Just short of the five seconds, so nothing has been asked yet. After 5.2 more, 10.1 in all,
    // the requests at 5 and 10 seconds have been made.
    await passTime(4900);
    expect(asked()).toHaveLength(before);
    await passTime(5200);
    expect(asked()).toHaveLength(before + 2);
    // Stopping has to end the polling as well: half a minute later the count is unchanged.
    second.stop();
    await passTime(30_000);
    expect(asked()).toHaveLength(before + 2);
  });
});
