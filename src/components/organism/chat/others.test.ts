import { connectedServer, type FakeRequest, leaveServer, passTime } from '@/chat/fakeServer';
import { renameRoom, setMembers } from './chatChanges';

jest.mock('@/platform/notices');

let group = { name: 'Lama', picture: '', members: ['me', 'ana'] };
let isLineGood = true;
let server: Awaited<ReturnType<typeof connectedServer>>;
/** The order is carried out, but its answer gets lost while the line is bad. */
const order = (carryOut: (body: Record<string, unknown>) => object) => (asked: FakeRequest) => {
  const reply = carryOut(asked.body);
  return isLineGood ? { success: true, ...reply } : ('cut' as const);
};
const read = (now: () => Record<string, unknown>) => () => (isLineGood ? now() : ('cut' as const));

beforeAll(async () => {
  server = await connectedServer();
  const { answers } = server;
  const roomNow = () => ({ customFields: { groupName: group.name } });
  answers['rooms.info'] = read(() => ({ room: roomNow() }));
  answers['groups.members'] = read(() => ({ members: group.members.map(name => ({ _id: name, username: name })) }));
  answers['groups.rename'] = order(({ name }) => {
    group = { ...group, name: String(name) };
    return { group: roomNow() };
  });
  answers['groups.kick'] = order(({ userId }) => {
    group = { ...group, members: group.members.filter(name => name !== userId) };
    return {};
  });
});
afterAll(leaveServer);

test('another admin takes her in again while the answer is lost: she stays', async () => {
  isLineGood = false;
  const end = setMembers({ rid: 'r', people: [{ username: 'ana', id: 'ana', isIn: false }] });
  await passTime(6000);
  expect(await end).toMatchObject({ is: 'unclear' });
  expect(group.members).toEqual(['me']);
  group = { ...group, members: ['me', 'ana'] };
  isLineGood = true;
  await passTime(12 * 60_000);
  expect(group.members).toEqual(['me', 'ana']);
});

test('another admin gives the group another name while the answer is lost: it stays', async () => {
  isLineGood = false;
  const end = renameRoom({ rid: 'r', fields: { groupName: 'Baru' } });
  await passTime(6000);
  expect(await end).toMatchObject({ is: 'unclear' });
  group = { ...group, name: 'Dari admin lain' };
  isLineGood = true;
  await passTime(12 * 60_000);
  expect(group.name).toBe('Dari admin lain');
});
