import { connectedServer, leaveServer, pass, until } from '@/chat/fakeServer';
import { AppDatabase } from '@/database/AppDatabase';
import { store } from '@/store/store';
import { createChannel, type GroupRequest, unfinishedGroup } from './createChannel';

let server: Awaited<ReturnType<typeof connectedServer>>;

beforeAll(async () => {
  server = await connectedServer();
});

afterAll(leaveServer);

const request: GroupRequest = {
  name: 'Lomba',
  users: ['62812'],
  type: true,
  readOnly: false,
  broadcast: false,
  customFields: { groupName: 'Lomba' },
};
const group = (rid: string, u = 'me') => ({ _id: rid, t: 'p', u: { _id: u }, customFields: { groupName: 'Lomba' } });
const wanted = () => server.heard.filter(({ method }) => method === 'createPrivateGroup');

async function make() {
  const making = store.dispatch(createChannel(request));
  await pass(10);
  return making;
}

test('a group that may be there already is looked for before it is made again', async () => {
  // One of the same name, and one of somebody else's.
  await AppDatabase.active.action(write => write.put('subscriptions', [{ id: 'old', rid: 'old', t: 'p' }]));
  server.answers['rooms.get'] = { update: [group('old'), group('other', 'budi')] };
  server.letsLinesIn = false;
  server.breakLines();
  expect(await make()).toEqual({ is: 'unclear' });
  expect(await unfinishedGroup()).toEqual(request);

  server.answers['rooms.get'] = { update: [group('old'), group('other', 'budi'), group('new')] };
  expect(await make()).toEqual({ is: 'done', group: { rid: 'new', groupName: 'Lomba' } });
  expect(wanted()).toEqual([]);
  expect(await unfinishedGroup()).toBeUndefined();
});

test('the server’s no comes with its reason', async () => {
  server.letsLinesIn = true;
  const before = server.dialled;
  await pass(60_000);
  await until(() => server.dialled > before && server.lines.size > 0);
  server.answers.createPrivateGroup = { reason: 'Too many groups' };
  expect(await make()).toEqual({ is: 'refused', reason: 'Too many groups' });
  server.answers.createPrivateGroup = { rid: 'next', customFields: { groupName: 'Lomba' } };
  expect(await make()).toEqual({ is: 'done', group: { rid: 'next', groupName: 'Lomba' } });
  expect(wanted().at(-1)?.params).toEqual(['Lomba', ['62812'], false, { groupName: 'Lomba' }, { broadcast: false }]);
});
