/*
 * Tests `addComment` against a small imitation of the service: `change` adds to `said`, `call`
 * reads from it, and `line` decides what gets through. What the page knows comes from `post`,
 * taken at the moment of writing unless a test passes an older one. Ids count up from c0, so the
 * expected id tells which comment was returned.
 */
import { call, change } from '@/api/call';
import { toast } from '@/platform/notices';
import { store } from '@/store/store';
import { saveUser } from '@/store/user';
import { readPost } from '../posts/post';
import { addComment } from './addComment';
import { talks } from './talks';

jest.mock('@/api/call');
jest.mock('@/platform/notices');

/** The service: what was said, the newest last, and how its line behaves. */
let said: { _id: string; comment: string; from_user: object }[] = [];
let line: 'good' | 'loses answers' | 'down' = 'good';

const say = (comment: string, username = 'siti') =>
  said.push({ _id: `c${said.length}`, comment, from_user: { username, data: {} } });

/**
 * A post brings just its latest two comments, the newest first, while `said` has the newest last.
 */
const post = () => {
  const read = readPost({ postId: 'p', user: {}, reactions: { comments: said.slice(-2).reverse() } });
  if (!read) throw new Error('No post');
  return read;
};
const write = (comment: string, under = post()) =>
  addComment(talks.posts, under, comment, under.reactions.comments).then(own => own?._id);
const texts = () => said.map(({ comment }) => comment).join(' ');

beforeEach(() => {
  said = [];
  line = 'good';
  store.dispatch(saveUser({ username: 'siti' }));
  jest.mocked(call).mockImplementation(async () => {
    if (line === 'down') throw new Error('no line');
    return { success: true, comments: said.toReversed() };
  });
  // Both bad lines answer "unclear", but "loses answers" has stored the comment and "down" hasn't.
  // Only a look through `call` can tell them apart.
  jest.mocked(change).mockImplementation(async (_name, { body } = {}) => {
    if (line === 'down') return { is: 'unclear' };
    say(String(Object(body).comment));
    return line === 'good' ? { is: 'done', reply: { success: true, comments: said } } : { is: 'unclear' };
  });
});

test('a comment whose answer is lost is found, and not taken for an older one with the same words', async () => {
  say('Mantap');
  expect(await write('Mantap')).toBe('c1');
  line = 'loses answers';
  // The page knows c0 and c1, so only c2 counts as newer, though all three have the same words.
  expect(await write('Mantap')).toBe('c2');
  line = 'down';
  expect(await write('Mantap')).toBeUndefined();
  expect(texts()).toBe('Mantap Mantap Mantap');
});

test('what may have arrived is looked for before it is sent again', async () => {
  const under = post();
  line = 'loses answers';
  // The comment is stored as c0, but the look for it fails this once, so the first attempt ends
  // without knowing.
  jest.mocked(call).mockRejectedValueOnce(new Error('no line'));
  expect(await write('Halo', under)).toBeUndefined();
  say('Hai', 'budi');
  line = 'good';
  // `under` still has no comments, so c0 counts as new. It is found and not sent again, although
  // the line is good now.
  expect(await write('Halo', under)).toBe('c0');
  expect(texts()).toBe('Halo Hai');
});

test('a refused comment says why, and can be written again', async () => {
  // This reply takes the place of the service's, so `said` stays empty and the next attempt gets
  // c0.
  jest.mocked(change).mockResolvedValueOnce({ is: 'refused', text: 'Comments are turned off', reply: {} });
  expect(await write('Halo')).toBeUndefined();
  expect(toast).toHaveBeenLastCalledWith('Comments are turned off', 'long');
  expect(await write('Halo')).toBe('c0');
});
