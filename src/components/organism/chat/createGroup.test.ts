import { connectedServer, leaveServer, passTime } from '@/chat/fakeServer';
import { createGroup, type GroupRequest } from './createGroup';

let server: Awaited<ReturnType<typeof connectedServer>>;

beforeAll(async () => {
  server = await connectedServer();
});

afterAll(leaveServer);

const request: GroupRequest = {
  name: 'Lomba',
  users: ['ana'],
  type: true,
  readOnly: false,
  broadcast: false,
  customFields: { groupName: 'Lomba' },
};
const heard = (method: string) => server.heard.filter(said => said.method === method).map(({ params }) => params);

/** The groups that the user has founded, and who else is in them. */
function has(groups: Record<string, () => string>) {
  server.answers['rooms.get'] = {
    update: Object.keys(groups).map(_id => ({ _id, t: 'p', u: { _id: 'me' }, customFields: { groupName: 'Lomba' } })),
  };
  server.answers['groups.members'] = ({ query }) => ({
    members: ['me', groups[query.get('roomId') ?? '']?.()].map(name => ({ _id: name, username: name })),
  });
}

async function make(changes: Partial<GroupRequest> = {}) {
  const making = createGroup({ ...request, ...changes });
  await passTime(10_000);
  return making;
}

test('a group that comes late is there once', async () => {
  const old = () => 'dodi';
  has({ old });
  // The line breaks before it is answered.
  server.answers.createPrivateGroup = {};
  expect(await make()).toEqual({ is: 'unclear' });
  has({ old, new: () => 'ana' });
  expect(await make()).toMatchObject({ is: 'done', group: { rid: 'new', groupName: 'Lomba' } });
  expect(heard('createPrivateGroup')).toHaveLength(1);
});

test('the server’s no comes with its reason', async () => {
  const more = { name: 'Arisan', customFields: { groupName: 'Arisan' } };
  server.answers.createPrivateGroup = { reason: 'Too many groups' };
  expect(await make(more)).toEqual({ is: 'refused', reason: 'Too many groups' });
  server.answers.createPrivateGroup = { rid: 'next', customFields: { groupName: 'Arisan' } };
  expect(await make(more)).toEqual({ is: 'done', group: { rid: 'next', groupName: 'Arisan' } });
  expect(heard('createPrivateGroup').at(-1)).toEqual([
    'Arisan',
    ['ana'],
    false,
    { groupName: 'Arisan' },
    { broadcast: false },
  ]);
});
