import { request } from '@/api/request';
import { store } from '@/store/store';
import { saveUser } from '@/store/user';
import { onOwnClock } from '@/test/onOwnClock';
import { type Setting, saveSetting } from './ownRecord';
import { saveFollow } from './saveFollow';

jest.mock('@/api/request', () => ({ ...jest.requireActual('@/api/request'), request: jest.fn() }));

beforeAll(() => void store.dispatch(saveUser({ username: 'siti' })));

const set = (field: Setting['field']) => (value: unknown) => saveSetting({ field, value });
const follow = (isFollowing: boolean) => saveFollow({ username: 'budi', isFollowing });
const about = (like: boolean, comment: boolean) => ({ like, comment, follow: true });

test.each([
  ['a bio', () => set('bio')('Kue'), () => set('bio')('Kue kering'), { bio: 'Kue kering' }],
  ['a username', () => set('kavela_username')('siti'), () => set('kavela_username')('si'), { kavela_username: 'si' }],
  [
    'privacy',
    () => set('accountPrivateMode')(false),
    () => set('accountPrivateMode')(true),
    { accountPrivateMode: true },
  ],
  [
    'notifications',
    () => set('notifications_for')(about(false, true)),
    () => set('notifications_for')(about(true, false)),
    { notifications_for: about(true, false) },
  ],
  ['whom one follows', () => follow(true), () => follow(false), { isFollowing: false }],
])('the last word on %s counts, however late the one before arrives', (_what, first, last, expected) =>
  onOwnClock(async () => {
    const user: Record<string, unknown> = { accountPrivateMode: true };
    let isLate = true;
    jest.mocked(request).mockImplementation(async ({ method, url, body }) => {
      const take = () => void Object.assign(user, JSON.parse(String(body)), { isFollowing: url.endsWith('/follow') });
      if (method === 'POST' && isLate) {
        setTimeout(take, 12_000);
        throw new Error('No answer');
      }
      if (method === 'POST') take();
      const { notifications_for: notification_settings, accountPrivateMode } = user;
      return { status: 200, body: JSON.stringify({ success: true, user, notification_settings, accountPrivateMode }) };
    });
    expect((await first()).is).toBe('unclear');
    isLate = false;
    expect((await last()).is).toBe('done');
    await new Promise(rest => setTimeout(rest, 10 * 60_000));
    expect(user).toMatchObject(expected);
  }),
);
