import { AppDatabase } from '@/database/AppDatabase';
import { ChatService } from './ChatService';
import { connectedServer, leaveServer, passTime } from './fakeServer';

let server: Awaited<ReturnType<typeof connectedServer>>;

const room = (rid: string, fields = {}) => ({ id: rid, rid, _id: `s-${rid}`, t: 'p', name: rid, ...fields });
const calls = () => server.heard.filter(({ method }) => method === 'spotlight').map(({ params }) => params);

beforeAll(async () => {
  server = await connectedServer();
  await AppDatabase.active.action(write =>
    write.put('subscriptions', [
      ...['1', '2', '3', '4', '5', '6', '7', '8'].map(number => room(`Team ${number}`)),
      room('62811-friends'),
      room('Arisan (RT 05)'),
      room('d', { t: 'd', name: '628112', fname: 'Rina', roles: [{ value: 'owner' }] }),
      room('x1', { customFields: '{"groupName":"Kerja bakti"}' }),
    ]),
  );
});

beforeEach(() => {
  server.heard.length = 0;
});

afterAll(leaveServer);

async function find(text: string) {
  const searching = ChatService.search({ text });
  await passTime(1);
  return (await searching).map(({ name, rid, t, search = false }) => [name, rid, t, search]);
}

test('rooms come first, then the people and rooms that only the server knows', async () => {
  server.answers.spotlight = {
    users: [{ _id: 'u', username: '628113', name: 'Ana' }],
    rooms: [{ _id: 'g', name: 'Group', t: 'c' }],
  };
  expect(await find(' 62811 ')).toEqual([
    ['628112', 'd', 'd', false],
    ['62811-friends', '62811-friends', 'p', false],
    ['628113', '628113', 'd', true],
    ['Group', 'g', 'c', true],
  ]);
  expect(calls()).toEqual([['62811', ['628112', '62811-friends'], { users: true, rooms: true }]]);
});

test('rooms are found by what they are called, whatever their records say', async () => {
  server.answers.spotlight = {};
  expect(await find('BAKTI')).toEqual([['x1', 'x1', 'p', false]]);
  expect(await find('rina')).toEqual([['628112', 'd', 'd', false]]);
});

test('the server is not asked for nothing, nor when there is enough', async () => {
  expect(await find('  ')).toEqual([]);
  expect(await find('team')).toHaveLength(7);
  expect(calls()).toEqual([]);
});

test('rooms that the phone knows don’t wait for a line', async () => {
  server.letsLinesIn = false;
  server.breakLines();
  expect(await find('rina')).toEqual([['628112', 'd', 'd', false]]);
  server.letsLinesIn = true;
  await passTime(10_000);
});

test('a newer search ends the waiting of the older one', async () => {
  server.answers.spotlight = { users: [{ username: '628113' }] };
  const older = ChatService.search({ text: '62811' });
  const newer = ChatService.search({ text: '628112' });
  await passTime(1);
  expect(await older).toHaveLength(2);
  expect(await newer).toHaveLength(2);
});

test('a user name finds that very person, or nobody', async () => {
  server.answers.spotlight = { users: [{ username: '6281130' }, { username: '628113' }] };
  const names = [];
  for (const username of ['62811', '628112', '628113']) {
    const finding = ChatService.findDirectUser(username);
    await passTime(1);
    names.push((await finding)?.name);
  }
  expect(names).toEqual([undefined, '628112', '628113']);
});

test('permissions follow from the roles in the room and in general', async () => {
  await AppDatabase.active.action(write =>
    write.put('permissions', [
      { id: 'add', roles: ['owner'] },
      { id: 'rule', roles: ['admin'] },
      { id: 'read', roles: ['user'] },
    ]),
  );
  const names = ['add', 'rule', 'read', 'unknown'];
  expect(await ChatService.hasPermission(names, 'd')).toEqual({ add: true, rule: false, read: true, unknown: false });
  expect(await ChatService.hasPermission(['read'], 'nowhere')).toEqual({ read: false });
});

test('the link of a message names its room', async () => {
  const { QuorinChatURL } = ChatService;
  const link = await ChatService.getPermalink({ rid: 'Team 1', _id: 'm' });
  expect(link).toBe(`${QuorinChatURL}/group/Team%201?msg=m`);
  expect(await ChatService.getPermalink({ rid: 'Arisan (RT 05)', _id: 'm' })).toMatch(
    /\/group\/Arisan%20%28RT%2005%29\?msg=m$/,
  );
  expect(await ChatService.getPermalink({ rid: 'nowhere', _id: 'm' })).toBeNull();
});
