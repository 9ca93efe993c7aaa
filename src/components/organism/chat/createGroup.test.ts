import { connectedServer, leaveServer, passTime } from '@/chat/fakeServer';
import { createGroup, formFor, type GroupRequest, makeGroup, unfinishedGroup } from './createGroup';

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

async function make(changes: Partial<GroupRequest> = {}, form = 'form') {
  const making = createGroup({ ...request, ...changes }, form);
  await passTime(10_000);
  return making;
}

test('a group that comes late is there once, with the people who were wanted last', async () => {
  const old = () => 'dodi';
  has({ old });
  // The line breaks before it is answered.
  server.answers.createPrivateGroup = {};
  expect(await make()).toEqual({ is: 'unclear' });
  expect(await unfinishedGroup()).toMatchObject({ request });

  has({ old, new: () => (server.to('groups.kick').length > 0 ? 'budi' : 'ana') });
  expect(await make({ users: ['budi'] })).toMatchObject({ is: 'done', group: { rid: 'new', groupName: 'Lomba' } });
  expect(heard('createPrivateGroup')).toHaveLength(1);
  expect(heard('addUsersToRoom')).toEqual([[{ rid: 'new', users: ['budi'] }]]);
  expect(server.to('groups.kick')[0]?.body).toEqual({ roomId: 'new', userId: 'ana' });
  expect(await unfinishedGroup()).toBeUndefined();

  // Another page founds another group, whatever its name is.
  server.answers.createPrivateGroup = { rid: 'second', customFields: { groupName: 'Lomba' } };
  expect(await make({}, 'other page')).toMatchObject({ is: 'done', group: { rid: 'second' } });
});

test('who comes back to an unfinished group says whether another one is another', async () => {
  server.answers.createPrivateGroup = {};
  expect(await make({}, 'left page')).toEqual({ is: 'unclear' });
  const answer = jest.spyOn(makeGroup, 'askIfReplaced').mockResolvedValue(false);
  expect(await formFor(request, 'new page')).toBe('left page');
  expect(answer).not.toHaveBeenCalled();
  const other = { ...request, name: 'Arisan' };
  expect(await formFor(other, 'new page')).toBe('new page');
  answer.mockResolvedValue(true);
  expect(await formFor(other, 'new page')).toBe('left page');
});

test('the server’s no comes with its reason', async () => {
  const more = { name: 'Arisan', customFields: { groupName: 'Arisan' } };
  server.answers.createPrivateGroup = { reason: 'Too many groups' };
  expect(await make(more, 'third page')).toEqual({ is: 'refused', reason: 'Too many groups' });
  server.answers.createPrivateGroup = { rid: 'next', customFields: { groupName: 'Arisan' } };
  expect(await make(more, 'third page')).toEqual({ is: 'done', group: { rid: 'next', groupName: 'Arisan' } });
  expect(heard('createPrivateGroup').at(-1)).toEqual([
    'Arisan',
    ['ana'],
    false,
    { groupName: 'Arisan' },
    { broadcast: false },
  ]);
});
