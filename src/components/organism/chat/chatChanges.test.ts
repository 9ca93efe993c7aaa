import { connectedServer, type FakeRequest, leaveServer, passTime } from '@/chat/fakeServer';
import { toast } from '@/platform/notices';
import { makeOwner, renameRoom, setMembers } from './chatChanges';

jest.mock('@/platform/notices');

/** The group on its server, and the orders that haven't reached it yet. */
let group = { name: 'Lama', members: ['me', 'ana'], owners: ['me'] };
const late: (() => void)[] = [];
let isLineGood = true;

const notAllowed = { success: false, error: 'Not allowed', errorType: 'error-not-allowed' };

/** Carries out an order when it arrives. An order that would change nothing is refused. */
const order = (carryOut: (body: Record<string, unknown>) => object | false) => (asked: FakeRequest) => {
  const arrive = () => carryOut(asked.body);
  if (isLineGood) return { success: true, ...(arrive() || notAllowed) };
  late.push(arrive);
  return 'cut' as const;
};

let server: Awaited<ReturnType<typeof connectedServer>>;

beforeAll(async () => {
  server = await connectedServer();
  const { answers } = server;
  const without = (all: readonly string[], gone: unknown) => all.filter(one => one !== gone);
  const roomNow = () => ({ customFields: { groupName: group.name } });
  answers['rooms.info'] = () => ({ room: roomNow() });
  answers['groups.members'] = () => ({ members: group.members.map(name => ({ _id: name, username: name })) });
  answers['groups.roles'] = () => ({ roles: group.owners.map(name => ({ u: { _id: name }, roles: ['owner'] })) });
  answers['groups.rename'] = order(({ name }) => {
    group = { ...group, name: String(name) };
    return { group: roomNow() };
  });
  answers['groups.kick'] = order(({ userId }) => {
    if (!group.members.includes(String(userId))) return false;
    group = { ...group, members: without(group.members, userId) };
    return {};
  });
  answers['groups.addOwner'] = order(({ userId }) => {
    if (group.owners.includes(String(userId))) return false;
    group = { ...group, owners: [...group.owners, String(userId)] };
    return {};
  });
});
afterAll(leaveServer);

const rename = (groupName: string) => renameRoom({ rid: 'r', fields: { groupName } });
const remove = (name: string) => setMembers({ rid: 'r', people: [{ username: name, id: name, isIn: false }] });
const promote = (name: string) => makeOwner({ rid: 'r', userId: name, name });

test.each([
  ['a new name', [() => rename('Baru')], { name: 'Baru' }, 'The new name “Baru” has arrived.'],
  [
    'what was said before, if it comes last,',
    [() => rename('Satu'), () => rename('Dua')],
    { name: 'Satu' },
    'The new name “Satu”, as you had sent it before, has arrived late. Please check that everything is as you want it.',
  ],
  ['who is to go', [() => remove('ana')], { members: ['me'] }, 'Your change of the group’s members has arrived.'],
  ['a new admin', [() => promote('ana')], { owners: ['me', 'ana'] }, 'Your request to make ana an admin has arrived.'],
])('%s stands in the end, however late it arrives', async (_what, wishes, expected, told) => {
  jest.mocked(toast).mockClear();
  const [first, second] = wishes;
  isLineGood = false;
  const end = first?.();
  await passTime(6000);
  expect(await end).toMatchObject({ is: 'unclear' });
  isLineGood = true;
  const next = second?.();
  await passTime(100);
  if (next) expect(await next).toMatchObject({ is: 'done' });
  for (const arrive of late.splice(0)) arrive();
  await passTime(60_000);
  expect(group).toMatchObject(expected);
  const news = jest.mocked(toast).mock.calls.map(([said]) => said);
  expect(news).toEqual([expect.stringMatching(/isn’t known yet/), ...(told ? [told] : [])]);
});

test('a no to one person keeps nobody else in or out', async () => {
  group = { ...group, members: ['me', 'budi', 'citra'] };
  const people = ['ana', 'budi'].map(name => ({ username: name, id: name, isIn: false }));
  const change = async (isIn: boolean) => {
    const end = setMembers({ rid: 'r', people: [{ username: isIn ? 'dodi' : 'citra', id: 'citra', isIn }, ...people] });
    await passTime(6000);
    return end;
  };
  // The server takes nobody in.
  expect(await change(true)).toMatchObject({ is: 'refused' });
  expect(group.members).toEqual(['me', 'citra']);
  expect(await change(false)).toMatchObject({ is: 'done' });
  expect(group.members).toEqual(['me']);
});

test('a state that can’t be read is no refusal', async () => {
  server.answers['groups.addOwner'] = notAllowed;
  server.answers['groups.roles'] = notAllowed;
  const end = promote('budi');
  await passTime(6000);
  expect(await end).toMatchObject({ is: 'unclear' });
});
