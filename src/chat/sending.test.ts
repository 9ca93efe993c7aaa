import { AppDatabase } from '@/database/AppDatabase';
import { MessageStatus } from '@/database/messageShape';
import { ChatService } from './ChatService';
import { type Asked, connectedServer, leaveServer, pass } from './fakeServer';

let server: Awaited<ReturnType<typeof connectedServer>>;

beforeAll(async () => {
  server = await connectedServer();
});

beforeEach(async () => {
  server.asked.length = 0;
  await AppDatabase.reset();
});

afterAll(leaveServer);

/** The one row of a table. */
async function only<Name extends 'messages' | 'uploads'>(table: Name) {
  const rows = await AppDatabase.active.fetch(table);
  expect(rows).toHaveLength(1);
  return rows[0];
}

const echo = ({ body }: Asked) => ({
  success: true,
  message: { ...Object(body.message), ts: '2027-01-01T00:00:00.000Z' },
});

test('a message shows at once, is marked when it fails, and is sent again under the same id', async () => {
  server.answers['chat.sendMessage'] = async () => {
    await new Promise(resolve => setTimeout(resolve, 100));
    return { status: 500, reply: { success: false } };
  };
  void ChatService.sendMessage('r', 'halo', '62811');
  await pass(50);
  const draft = await only('messages');
  expect(draft).toMatchObject({ msg: 'halo', status: MessageStatus.TEMP, u: { _id: '1', username: '62811' } });
  expect(draft?.id).toMatch(/^[A-Za-z0-9]{17}$/);
  await pass(100);
  const failed = await only('messages');
  expect(failed).toMatchObject({ id: draft?.id, msg: 'halo', status: MessageStatus.ERROR });

  server.answers['chat.sendMessage'] = echo;
  if (failed) void ChatService.resendMessage(failed);
  await pass(10);
  expect(await only('messages')).toMatchObject({
    id: draft?.id,
    status: MessageStatus.SENT,
    ts: new Date('2027-01-01T00:00:00.000Z'),
  });
  expect(server.to('chat.sendMessage').map(({ body }) => body.message)).toEqual([
    { _id: draft?.id, rid: 'r', msg: 'halo' },
    { _id: draft?.id, rid: 'r', msg: 'halo' },
  ]);
});

test('a message that the phone cannot store is not sent, and the writer learns of it', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  const write = jest.spyOn(AppDatabase.active, 'action').mockRejectedValue(new Error('database or disk is full'));
  expect(await ChatService.sendMessage('r', 'halo', '62811')).toBe(false);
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
  await pass(10);
  expect(await only('messages')).toMatchObject({ status: MessageStatus.SENT, tmid: 'thread' });
});

test('messages stand and arrive in the order in which they were written, below the others', async () => {
  const ahead = new Date(Date.now() + 600_000);
  await AppDatabase.active.action(write => write.put('messages', [{ id: 'other', rid: 'r', ts: ahead, msg: 'other' }]));
  const arrived: unknown[] = [];
  server.answers['chat.sendMessage'] = async ({ body }) => {
    await new Promise(resolve => setTimeout(resolve, arrived.length ? 0 : 500));
    arrived.push(Object(body.message).msg);
    return { success: true };
  };
  for (const text of ['one', 'two', 'three']) void ChatService.sendMessage('r', text, '62811');
  await pass(100);
  const rows = await AppDatabase.active.fetch('messages', { newest: 'ts' });
  expect(rows.map(({ msg }) => msg)).toEqual(['three', 'two', 'one', 'other']);
  await pass(500);
  expect(arrived).toEqual(['one', 'two', 'three']);
});

test('messages that fail together catch up together', async () => {
  server.answers['chat.sendMessage'] = { status: 500, reply: {} };
  server.answers['chat.syncMessages'] = async () => {
    await new Promise(resolve => setTimeout(resolve, 50));
    return { result: { updated: [], deleted: [] } };
  };
  await AppDatabase.active.action(write => write.put('subscriptions', [{ id: 'r', caughtUpTo: 1 }]));
  for (let place = 0; place < 100; place += 1) void ChatService.sendMessage('r', `m${place}`, '62811');
  await pass(1000);
  expect(await AppDatabase.active.fetch('messages', { where: { status: MessageStatus.ERROR } })).toHaveLength(100);
  expect(server.to('chat.syncMessages').length).toBeLessThan(10);
});

describe('a file', () => {
  const file = {
    path: 'data:text/plain,halo',
    name: '',
    description: 'Look',
    size: 4,
    type: 'text/plain',
    store: 'Uploads',
  };
  const user = { id: 'me', token: 'session' };
  const path = 'rooms.upload/r';
  const send = async () => {
    const sending = ChatService.sendFileMessage('r', file, user).catch(error => error);
    await pass(10);
    return sending;
  };

  test('that the server takes leaves no row behind, also when it answers elsewhere', async () => {
    server.answers[path] = { status: 302, reply: { success: true } };
    expect(await send()).toEqual({ success: true });
    expect(await AppDatabase.active.fetch('uploads')).toEqual([]);
    const [asked] = server.to(path);
    const form = asked?.body.form;
    expect(form).toBeInstanceOf(FormData);
    expect(asked?.headers.get('X-Auth-Token')).toBe('session');
    expect(ChatService.isUploadActive(file.path)).toBe(false);
  });

  test('that is refused stays to be tried again', async () => {
    server.answers[path] = { status: 413, reply: { error: 'Too large' } };
    expect(await send()).toMatchObject({ status: 413, data: { error: 'Too large' } });
    const row = await only('uploads');
    expect(row).toMatchObject({ id: file.path, rid: 'r', error: true, description: 'Look' });
    server.answers[path] = { success: true };
    if (row) void ChatService.sendFileMessage('r', row, user);
    await pass(10);
    expect(await AppDatabase.active.fetch('uploads')).toEqual([]);
  });

  test('that goes into a second room meanwhile is shown as that upload', async () => {
    server.answers[path] = async () => {
      await new Promise(resolve => setTimeout(resolve, 100));
      return { success: true };
    };
    server.answers['rooms.upload/second'] = 'silence';
    const first = send();
    const second = ChatService.sendFileMessage('second', file, user);
    await pass(200);
    await first;
    expect(await only('uploads')).toMatchObject({ rid: 'second', error: false });
    await ChatService.cancelUpload(file);
    await second;
  });

  test('can be taken back while it is on its way', async () => {
    server.answers[path] = 'silence';
    const sending = ChatService.sendFileMessage('r', file, user);
    await pass(10);
    expect(ChatService.isUploadActive(file.path)).toBe(true);
    await ChatService.cancelUpload(file);
    expect(await sending).toBeUndefined();
    expect(await AppDatabase.active.fetch('uploads')).toEqual([]);
  });
});
