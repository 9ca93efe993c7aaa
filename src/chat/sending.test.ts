import { at } from '@/api/read';
import { unread } from '@/api/unread';
import { AppDatabase } from '@/database/AppDatabase';
import { MessageStatus } from '@/database/messageShape';
import { outbox } from '@/platform/outbox';
import { entries } from '@/store/storage';
import { store } from '@/store/store';
import { saveUserToken } from '@/store/user';
import { ChatService } from './ChatService';
import { connectedServer, type FakeRequest, leaveServer, passTime } from './fakeServer';
import { toggleReaction } from './reactions';
import { shareCard } from './shareCard';
import { emptyOutbox, tidyOutbox } from './uploads';

let server: Awaited<ReturnType<typeof connectedServer>>;

/** In milliseconds: a message without an answer is tried for this long. */
const TRYING = 5000;

beforeAll(async () => {
  server = await connectedServer();
});

beforeEach(async () => {
  server.asked.length = 0;
  await AppDatabase.reset();
});

// Lets the attempts end, so that none of them reaches the next test.
afterEach(() => passTime(TRYING));
afterAll(leaveServer);

/** The only row of a table. */
async function only<Name extends 'messages' | 'uploads'>(table: Name) {
  const rows = await AppDatabase.active.fetch(table);
  expect(rows).toHaveLength(1);
  return rows[0];
}

const echo = ({ body }: FakeRequest) => ({
  success: true,
  message: { ...Object(body.message), ts: '2027-01-01T00:00:00.000Z' },
});

test('a message shows at once, is marked when it fails, and is sent again under the same id', async () => {
  server.answers['chat.sendMessage'] = async () => {
    await new Promise(resolve => setTimeout(resolve, 100));
    return { status: 500, reply: { success: false } };
  };
  void ChatService.sendMessage('r', 'halo', '62811');
  await passTime(50);
  const draft = await only('messages');
  expect(draft).toMatchObject({ msg: 'halo', status: MessageStatus.TEMP, u: { _id: '1', username: '62811' } });
  expect(draft?.id).toMatch(/^[A-Za-z0-9]{17}$/);
  await passTime(TRYING);
  const failed = await only('messages');
  expect(failed).toMatchObject({ id: draft?.id, msg: 'halo', status: MessageStatus.ERROR });

  server.answers['chat.sendMessage'] = echo;
  if (failed) void ChatService.resendMessage(failed);
  await passTime(10);
  expect(await only('messages')).toMatchObject({
    id: draft?.id,
    status: MessageStatus.SENT,
    ts: new Date('2027-01-01T00:00:00.000Z'),
  });
  for (const { body } of server.to('chat.sendMessage')) {
    expect(body.message).toEqual({ _id: draft?.id, rid: 'r', msg: 'halo' });
  }
});

test('an answer shows what it answers before the server has it', async () => {
  server.answers['chat.sendMessage'] = 'cut';
  const parent = { id: 'p', _id: 'p', rid: 'r', msg: 'Jadi?', ts: 1, u: { _id: 'ana', username: '62812' } };
  await AppDatabase.active.action(write => write.put('messages', [parent]));
  void ChatService.sendMessage('r', 'Jadi', '62811', 'me', 'p');
  await passTime(10);
  const [answer] = await AppDatabase.active.fetch('messages', { where: { tmid: 'p' } });
  expect(answer?.attachments).toMatchObject([{ text: 'Jadi?', author_name: '62812' }]);
});

test.each([
  ['was deleted meanwhile goes without it', [{ _id: 'p' }], { msg: 'Jadi', status: 0, tmid: null, attachments: [] }],
  ['is there fails when the server refuses it', [], { status: MessageStatus.ERROR, tmid: 'p' }],
])('an answer to what %s', async (_what, deleted, left) => {
  const no = { status: 400, reply: { success: false, errorType: 'error-message-not-found' } };
  server.answers['chat.sendMessage'] = asked => (at(asked.body, 'message', 'tmid') ? no : echo(asked));
  server.answers['chat.syncMessages'] = { result: { updated: [], deleted } };
  const parent = { id: 'p', _id: 'p', rid: 'r', msg: 'Jadi?', ts: 1, u: { _id: 'ana', username: '62812' } };
  await AppDatabase.active.action(async write => {
    await write.put('subscriptions', [{ id: 'r', rid: 'r', t: 'd', caughtUpTo: 1 }]);
    await write.put('messages', [parent]);
  });
  void ChatService.sendMessage('r', '[ ](https://chat/direct/r?msg=p)  Jadi', '62811', 'me', 'p');
  await passTime(TRYING);
  const [answer] = await AppDatabase.active.fetch('messages', { where: { msg: { not: 'Jadi?' } } });
  expect(answer).toMatchObject(left);
});

test('of several taps on a reaction the last one counts', async () => {
  let isThere = false;
  server.answers['chat.react'] = async () => {
    await new Promise(resolve => setTimeout(resolve, 500));
    isThere = !isThere;
    return { success: true };
  };
  await AppDatabase.active.action(write => write.put('messages', [{ id: 'm', rid: 'r', msg: 'halo', ts: 1 }]));
  const message = await only('messages');
  const shown = async () => (await only('messages'))?.reactions?.length ?? 0;
  for (const taps of [2, 3]) {
    for (let tap = 0; tap < taps; tap += 1) {
      if (message) void toggleReaction(message, ':heart:');
      await passTime(100);
    }
    expect(await shown()).toBe(taps % 2);
    await passTime(3000);
    expect([isThere, await shown()]).toEqual([taps % 2 === 1, taps % 2]);
  }
});

test.each([
  ['stands where the server has it', true, 1, ['fulfilled'], 1],
  ['is taken back where the server doesn’t have it', false, 1, ['rejected'], 0],
  ['is no failure for a user who has taken it back meanwhile', false, 2, ['fulfilled', 'fulfilled'], 0],
])('a reaction whose answer is lost %s', async (_what, isThere, taps, ends, left) => {
  server.answers['chat.react'] = async () => {
    await new Promise(resolve => setTimeout(resolve, 50));
    return 'cut' as const;
  };
  const reactions = isThere ? { ':heart:': { usernames: ['62811'] } } : {};
  const updated = [{ _id: 'm', rid: 'r', msg: 'halo', reactions }];
  server.answers['chat.syncMessages'] = { result: { updated, deleted: [] } };
  await AppDatabase.active.action(async write => {
    await write.put('subscriptions', [{ id: 'r', rid: 'r', t: 'd', caughtUpTo: 1 }]);
    await write.put('messages', [{ id: 'm', rid: 'r', msg: 'halo', ts: 1 }]);
  });
  const message = await only('messages');
  if (!message) return;
  const calls: Promise<void>[] = [];
  for (let tap = 0; tap < taps; tap += 1) {
    calls.push(toggleReaction(message, ':heart:'));
    await passTime(20);
  }
  const all = Promise.allSettled(calls);
  await passTime(100);
  expect((await all).map(({ status }) => status)).toEqual(ends);
  expect((await only('messages'))?.reactions ?? []).toHaveLength(left);
});

test('a message that the phone cannot store is not sent, and the writer learns of it', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  const write = jest.spyOn(AppDatabase.active, 'action').mockRejectedValue(new Error('database or disk is full'));
  expect(await ChatService.sendMessage('r', 'halo', '62811')).toBe(false);
  await expect(ChatService.resendMessage({ id: 'failed', rid: 'r' })).rejects.toThrow('full');
  write.mockRestore();
  expect(server.to('chat.sendMessage')).toEqual([]);
});

test('an answer that was lost does not undo what came by another way', async () => {
  server.answers['chat.sendMessage'] = async asked => {
    const { _id } = Object(asked.body.message);
    await AppDatabase.active.action(write => write.put('messages', [{ id: _id, status: MessageStatus.SENT }]));
    return 'cut' as const;
  };
  void ChatService.sendMessage('r', 'halo', '62811', 'me', 'thread');
  await passTime(TRYING);
  const message = await only('messages');
  expect(message).toMatchObject({ status: MessageStatus.SENT, tmid: 'thread' });
  // Its menu was opened before.
  server.answers['chat.sendMessage'] = 'cut';
  if (message) void ChatService.resendMessage(message);
  await passTime(TRYING);
  expect(await only('messages')).toMatchObject({ status: MessageStatus.SENT });
});

test('messages stand and arrive in the order in which they were written, below the others', async () => {
  const ahead = new Date(Date.now() + 600_000);
  await AppDatabase.active.action(write => write.put('messages', [{ id: 'other', rid: 'r', ts: ahead, msg: 'other' }]));
  const arrived = new Set<unknown>();
  // The line breaks during the first message, which arrives late all the same.
  server.answers['chat.sendMessage'] = ({ body }) => {
    const { msg } = Object(body.message);
    const isFirst = server.to('chat.sendMessage').length === 1;
    setTimeout(() => arrived.add(msg), isFirst ? 3000 : 0);
    return isFirst ? 'cut' : { success: true };
  };
  for (const text of ['one', 'two', 'three']) void ChatService.sendMessage('r', text, '62811');
  await passTime(100);
  const rows = await AppDatabase.active.fetch('messages', { newest: 'ts' });
  expect(rows.map(({ msg }) => msg)).toEqual(['three', 'two', 'one', 'other']);
  await passTime(TRYING);
  expect([...arrived]).toEqual(['one', 'two', 'three']);
});

test('messages behind one that fails aren’t sent without it', async () => {
  server.answers['chat.sendMessage'] = { status: 500, reply: {} };
  server.answers['chat.syncMessages'] = async () => {
    await new Promise(resolve => setTimeout(resolve, 50));
    return { result: { updated: [], deleted: [] } };
  };
  await AppDatabase.active.action(write => write.put('subscriptions', [{ id: 'r', caughtUpTo: 1 }]));
  for (let place = 0; place < 100; place += 1) void ChatService.sendMessage('r', `m${place}`, '62811');
  await passTime(TRYING);
  expect(await AppDatabase.active.fetch('messages', { where: { status: MessageStatus.ERROR } })).toHaveLength(100);
  expect(new Set(server.to('chat.sendMessage').map(({ body }) => at(body, 'message', 'msg')))).toEqual(new Set(['m0']));
  expect(server.to('chat.syncMessages').length).toBeLessThan(10);
});

test('a message that the server refuses doesn’t hold up the next one', async () => {
  server.answers['chat.sendMessage'] = async asked => {
    await new Promise(resolve => setTimeout(resolve, 100));
    return at(asked.body, 'message', 'msg') === 'one' ? { status: 400, reply: { success: false } } : echo(asked);
  };
  for (const text of ['one', 'two']) void ChatService.sendMessage('r', text, '62811');
  await passTime(TRYING);
  const rows = await AppDatabase.active.fetch('messages');
  const ends = Object.fromEntries(rows.map(({ msg, status }) => [msg, status]));
  expect(ends).toEqual({ one: MessageStatus.ERROR, two: MessageStatus.SENT });
});

test('on a silent line a message isn’t tried for longer than its writer would wait', async () => {
  server.answers['chat.sendMessage'] = 'silence';
  void ChatService.sendMessage('r', 'halo', '62811');
  await passTime(45_000);
  expect(await only('messages')).toMatchObject({ status: MessageStatus.ERROR });
});

test('a message whose writer has left isn’t sent in the name of the next user', async () => {
  server.answers['chat.sendMessage'] = 'cut';
  void ChatService.sendMessage('r', 'halo', '62811');
  await passTime(10);
  store.dispatch(saveUserToken('next'));
  await passTime(TRYING);
  expect(server.to('chat.sendMessage')).toHaveLength(1);
});

describe('a card', () => {
  const card = { id: 'post', msg: '', attachment: { postImageUrl: 'photo.jpg', fields: [], attachments: [] } };
  const share = async () => {
    const sharing = shareCard('r', card).then(
      () => 'shared',
      () => 'failed',
    );
    await passTime(TRYING);
    return sharing;
  };
  const sentIds = () => [...new Set(server.to('chat.sendMessage').map(({ body }) => at(body, 'message', '_id')))];

  test('is the same message until the server has answered, and then another one', async () => {
    server.answers['chat.sendMessage'] = 'cut';
    expect(await share()).toBe('failed');
    expect(await only('messages')).toMatchObject({ status: MessageStatus.ERROR, attachments: [card.attachment] });
    server.answers['chat.sendMessage'] = echo;
    expect(await share()).toBe('shared');
    expect(await only('messages')).toMatchObject({ status: MessageStatus.SENT, attachments: [card.attachment] });
    expect(sentIds()).toHaveLength(1);
    expect(await share()).toBe('shared');
    expect(sentIds()).toHaveLength(2);
  });

  test('that waits in its room is sent whole from there', async () => {
    server.answers['chat.sendMessage'] = 'cut';
    await share();
    const failed = await only('messages');
    server.answers['chat.sendMessage'] = echo;
    if (failed) await ChatService.resendMessage(failed);
    expect(server.to('chat.sendMessage').at(-1)?.body.message).toMatchObject({ attachments: [card.attachment] });
    const sent = server.to('chat.sendMessage').length;
    // The user doesn't know that it has arrived, and shares it again.
    expect(await share()).toBe('shared');
    expect(server.to('chat.sendMessage')).toHaveLength(sent);
  });

  test('that its user has deleted is a new message when it is shared again', async () => {
    server.answers['chat.sendMessage'] = 'cut';
    expect(await share()).toBe('failed');
    await ChatService.dropFailed((await only('messages'))?.id ?? '');
    server.answers['chat.sendMessage'] = echo;
    expect(await share()).toBe('shared');
    expect(sentIds()).toHaveLength(2);
  });

  test('is the same message also when the login ended before the server could say that it has it', async () => {
    const { login } = server.answers;
    server.answers.login = 'cut';
    server.answers['chat.sendMessage'] = () =>
      server.to('chat.sendMessage').length === 1 ? 'cut' : { status: 401, reply: { status: 'error' } };
    expect(await share()).toBe('failed');
    expect(await only('messages')).toMatchObject({ status: MessageStatus.ERROR });
    Object.assign(server.answers, { login, 'chat.sendMessage': echo });
    expect(await share()).toBe('shared');
    expect(sentIds()).toHaveLength(1);
  });

  test('that has arrived counts as shared, also when no answer came', async () => {
    await AppDatabase.active.action(write =>
      write.put('subscriptions', [{ id: 'r', rid: 'r', t: 'd', caughtUpTo: 1 }]),
    );
    server.answers['chat.sendMessage'] = asked => {
      server.answers['chat.syncMessages'] = { result: { updated: [echo(asked).message], deleted: [] } };
      return 'cut';
    };
    expect(await share()).toBe('shared');
  });

  test('that is refused leaves nothing behind', async () => {
    server.answers['chat.sendMessage'] = { status: 400, reply: { success: false, errorType: 'room_is_blocked' } };
    expect(await share()).toBe('failed');
    expect(await AppDatabase.active.fetch('messages')).toEqual([]);
    await share();
    expect(sentIds()).toHaveLength(2);
  });
});

describe('a file', () => {
  const path = 'rooms.upload/r';
  const file = { path: 'blob:picked', name: 'halo.txt', description: 'Look', type: 'text/plain' } as const;
  const uploads = () => AppDatabase.active.fetch('uploads');
  const send = (name: string = file.name) => void ChatService.sendFileMessage('r', { ...file, name });
  /** In milliseconds: a file without an answer is looked for during this time. */
  const LOOKING = 6000;
  const sendAgain = async () => {
    const [row] = await uploads();
    if (row) void ChatService.resendFile(row);
    await passTime(LOOKING);
  };
  /** The server's message for a file that has arrived. */
  const arrived = (title: string, second: number, size?: number) => ({
    _id: `${title}${second}`,
    rid: 'r',
    ts: new Date(second * 1000).toISOString(),
    u: { _id: 'me', username: '62811' },
    attachments: [{ type: 'file', title, description: 'Look', image_size: size }],
  });
  const tell = (...updated: object[]) => {
    server.answers['chat.syncMessages'] = { result: { updated, deleted: [] } };
  };

  beforeEach(async () => {
    jest.spyOn(console, 'warn').mockImplementation();
    // The content of the picked file.
    Object.assign(globalThis, { fetch: async () => ({ blob: async () => new Blob(['halo']) }) });
    tell();
    await emptyOutbox();
    await entries.remove('attempts');
    const room = { id: 'r', rid: 'r', t: 'd', caughtUpTo: new Date(10_000) };
    await AppDatabase.active.action(write => write.put('subscriptions', [room]));
  });

  test('that the server takes leaves nothing behind, also when it answers elsewhere', async () => {
    server.answers[path] = { status: 302, reply: { success: true } };
    send();
    await passTime(10);
    const [asked] = server.to(path);
    expect(Object.fromEntries(Object(asked?.body.form))).toMatchObject({ description: 'Look' });
    expect(asked?.headers.get('X-Auth-Token')).toBe('session');
    expect(await uploads()).toEqual([]);
    expect(await outbox.names()).toEqual([]);
    // The next one could be taken for a copy of it.
    send();
    await passTime(10);
    const names = server.to(path).map(({ body }) => Object(body.form).get('file').name);
    expect(names).toEqual(['halo.txt', expect.not.stringMatching(/^halo\.txt$/)]);
  });

  test('that is refused stays to be sent again, whatever became of the one that was picked', async () => {
    server.answers[path] = { status: 413, reply: { error: 'Too large' } };
    send();
    await passTime(10);
    expect(await only('uploads')).toMatchObject({ rid: 'r', name: 'halo.txt', size: 4, error: true });
    server.answers[path] = { success: true, message: arrived('halo.txt', 20) };
    await sendAgain();
    const [, again] = server.to(path);
    expect(await Object(again?.body.form).get('file').text()).toBe('halo');
    expect(await uploads()).toEqual([]);
    expect(await only('messages')).toMatchObject({ id: 'halo.txt20' });
  });

  test.each([
    ['a file that arrived', 'halo.txt', 20, 0],
    ['one from before', 'halo.txt', 5, 1],
    ['another one', 'foto.jpg', 20, 1],
  ])('whose answer is lost is looked for: %s', async (_, name, second, left) => {
    server.answers[path] = () => {
      tell(arrived(name, second));
      return 'cut';
    };
    send();
    await passTime(LOOKING);
    expect(await uploads()).toHaveLength(left);
    expect(await outbox.names()).toHaveLength(left);
  });

  test('that arrives late is there once, also in a room that the phone hears of only now', async () => {
    await AppDatabase.active.action(write => write.remove('subscriptions', { id: 'r' }));
    server.answers['subscriptions.get'] = { update: [{ rid: 'r', t: 'd' }] };
    server.answers['im.history'] = {
      messages: [{ ...arrived('surat.txt', 5), _updatedAt: new Date(5000).toISOString() }],
    };
    // A guest network answers in the server's place.
    server.answers[path] = { status: 200, reply: '<html></html>' };
    send('surat.txt');
    await passTime(LOOKING);
    expect(await only('uploads')).toMatchObject({ error: true, sentAfter: new Date(5000) });
    tell(arrived('surat.txt', 20));
    await sendAgain();
    expect(await uploads()).toEqual([]);
    expect(server.to(path)).toHaveLength(1);

    // The next file arrives only at its second attempt.
    send('foto.jpg');
    await passTime(LOOKING);
    server.answers[path] = { success: true, message: arrived('foto.jpg', 40) };
    await sendAgain();
    expect(await uploads()).toEqual([]);
    // The user's second phone sends a file of the same name.
    tell(arrived('foto.jpg', 40), arrived('foto.jpg', 60));
    await passTime(LOOKING);
    expect(server.to('chat.delete')).toEqual([]);
  });

  test.each([
    ['the line', 'foto.jpg', [400, 400], 45, ['foto.jpg45']],
    ['the user’s other phone, with other content', 'foto.jpg', [400, 500], 45, []],
    ['the user’s other phone, a while later', 'foto.jpg', [400, 400], 60, []],
    ['one or the other, for all that a paper tells', 'laporan.pdf', [undefined, undefined], 45, []],
  ])('that has come twice by %s', async (_who, name, [first, second], time, gone) => {
    server.answers['chat.delete'] = { success: true };
    server.answers[path] = () => {
      tell(arrived(name, 40, first), arrived(name, time, second));
      return { success: true };
    };
    send(name);
    await passTime(LOOKING);
    expect(server.to('chat.delete').map(({ body }) => body.msgId)).toEqual(gone);
  });

  test('that was sent late, sent again and deleted stays deleted', async () => {
    server.answers['chat.delete'] = { success: true };
    server.answers[path] = 'cut';
    send('foto.jpg');
    await passTime(LOOKING);
    server.answers[path] = { success: true, message: arrived('foto.jpg', 40) };
    await sendAgain();
    const message = await only('messages');
    if (message) await ChatService.unsendFile(message);
    void ChatService.deleteMessage({ _id: 'foto.jpg40', rid: 'r' });
    await passTime(LOOKING);
    expect(await AppDatabase.active.fetch('messages')).toEqual([]);
    tell(arrived('foto.jpg', 60));
    await passTime(60_000);
    expect(server.to('chat.delete').map(({ body }) => body.msgId)).toContain('foto.jpg60');
    expect(await AppDatabase.active.fetch('messages')).toEqual([]);
    // This late it can only come from the user's other phone.
    tell(arrived('foto.jpg', 120));
    await passTime(60_000);
    expect(server.to('chat.delete').map(({ body }) => body.msgId)).not.toContain('foto.jpg120');
  });

  test('is sent again once, however often that is pressed', async () => {
    server.answers[path] = { status: 413, reply: {} };
    send();
    await passTime(10);
    const row = await only('uploads');
    for (const _press of [1, 2]) if (row) void ChatService.resendFile(row);
    await passTime(LOOKING);
    expect(server.to(path)).toHaveLength(2);
  });

  test('isn’t taken for a left one while it is being stored', async () => {
    const { action } = AppDatabase.active;
    jest.spyOn(AppDatabase.active, 'action').mockImplementationOnce(async work => {
      await tidyOutbox();
      return action.call(AppDatabase.active, work);
    });
    send();
    await passTime(10);
    expect(await Object(server.to(path)[0]?.body.form).get('file').text()).toBe('halo');
  });

  test('that was lost while its user was signed out is told when they are back', async () => {
    server.answers[path] = 'cut';
    send();
    await passTime(LOOKING);
    await AppDatabase.active.action(write => write.remove('uploads', {}));
    const note = jest.spyOn(unread, 'note');
    await passTime(20 * 60_000);
    expect(note.mock.calls).toEqual([
      [expect.objectContaining({ text: 'Your file “halo.txt” didn’t arrive.', isQuiet: true })],
    ]);
  });

  test('waits for the one before, and can be taken back at any time', async () => {
    server.answers[path] = 'silence';
    send('one');
    send('two');
    await passTime(10);
    expect(server.to(path)).toHaveLength(1);
    const [one, two] = await uploads();
    expect([one?.name, two?.name].sort()).toEqual(['one', 'two']);
    for (const upload of await uploads()) {
      expect(ChatService.isUploadActive(upload.id)).toBe(true);
      await ChatService.cancelUpload(upload);
    }
    await passTime(10);
    expect(await outbox.names()).toEqual([]);
    expect(server.to(path)).toHaveLength(1);
    server.answers[path] = { success: true };
    send('three');
    await passTime(10);
    expect(await uploads()).toEqual([]);
  });
});
