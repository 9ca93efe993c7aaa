/*
 * Checks how a change ends when the service refuses it and the present state is then looked up.
 * Only `request` is replaced, so the real code decides between done, refused and unclear.
 */
import { request } from '@/api/request';
import { onOwnClock } from '@/test/onOwnClock';
import { saveFollow } from '../people/saveFollow';
import { postActions } from './actions';
import { actOnPost } from './actOnPost';
import { readPost } from './post';

jest.mock('@/api/request', () => ({ ...jest.requireActual('@/api/request'), request: jest.fn() }));

/**
 * Already liked, so `act('like')` asks for `unlike`.
 */
const post = readPost({ postId: 'p', user: {}, reactions: { own_like: true } });
if (!post) throw new Error('No post');
const act = (name: 'delete' | 'like' | 'report') =>
  actOnPost({ name, postId: 'p', wanted: postActions[name].wants(post) });
const liked = { postId: 'p', user: {}, reactions: { own_like: true } };

// Each row holds a title, the change, the status and body of the look, and the expected end. A
// report has no endpoint that shows it, so its 200 can't alter the refusal.
test.each<[string, () => Promise<{ is: string }>, number, object, string]>([
  ['a post that is gone was deleted', () => act('delete'), 404, { success: false }, 'done'],
  ['a post that stands wasn’t', () => act('delete'), 200, { success: true, post: liked }, 'refused'],
  ['of a heart an ended session tells nothing', () => act('like'), 401, { success: false }, 'unclear'],
  ['nor of whom one follows', () => saveFollow({ username: 'budi', isFollowing: false }), 401, {}, 'unclear'],
  ['a report shows nowhere', () => act('report'), 200, { success: true, post: liked }, 'refused'],
])('after a no a look decides: %s', (_, change, status, reply, end) =>
  onOwnClock(async () => {
    // Every POST is refused with 400; other methods get the row's answer.
    jest.mocked(request).mockImplementation(async ({ method }) => {
      const [code, answer] = method === 'POST' ? [400, { success: false, message: 'No' }] : [status, reply];
      return { status: code, body: JSON.stringify(answer) };
    });
    expect((await change()).is).toBe(end);
  }),
);
