/*
 * Tests that a comment is written once and told correctly, even when the service loses its answers
 * or can't be reached. The mocked `ask` and `change` read and extend the list `said`, and `line`
 * chooses how they behave; `addComment` and the comment box run with their real code. Each test
 * begins with nothing said and a new post, and then checks the returned ids and the messages
 * shown.
 */
import { act, renderHook } from '@testing-library/react-native';
import { ask, change } from '@/api/call';
import { alert, toast } from '@/platform/notices';
import { buttonsOf } from '@/platform/notices/noticeBoard';
import { store } from '@/store/store';
import { saveUser } from '@/store/user';
import { readPost } from '../posts/post';
import { addComment } from './addComment';
import { talks } from './talks';
import { useCommentBox } from './useCommentBox';

jest.mock('@/api/call');
jest.mock('@/platform/notices');

/** The service: what was said, the newest last, and how its line behaves. */
let said: { _id: string; comment: string; from_user: object }[] = [];
/**
 * With `loses answers` a comment is stored, but its sender gets an unclear result and has to look
 * it up. With `down` nothing is stored, and looking it up fails too.
 */
let line: 'good' | 'loses answers' | 'down' = 'good';

/**
 * The id is the position in `said`, starting with c0, so an expected id below tells exactly which
 * comment was found.
 */
const say = (comment: string, username = 'siti') =>
  said.push({ _id: `c${said.length}`, comment, from_user: { username, data: {} } });

/**
 * Grows before each test, because unsent texts are kept by writer and post in a map that outlives
 * a test.
 */
let postId = 0;
const post = () => {
  // The post carries only the last two comments, the newest first: after c0, c1 and c2 it knows c2
  // and c1.
  const read = readPost({ postId: `p${postId}`, user: {}, reactions: { comments: said.slice(-2).reverse() } });
  if (!read) throw new Error('No post');
  return read;
};
/**
 * Gives the id of the written comment, or `undefined` if it failed. Without `under` the post is
 * read at the time of the call, and so knows the latest comments.
 */
const write = (comment: string, under = post()) =>
  addComment(talks.posts, under, comment, under.reactions.comments).then(own => own?.[0]?._id);
const texts = () => said.map(({ comment }) => comment).join(' ');

/**
 * Taken before `setTimeout` is mocked. The mock calls this one, and would call itself without it.
 */
const wait = globalThis.setTimeout;
/**
 * Looks at the latest toast every 10 ms, up to 200 times, because late arrivals are told some time
 * after the write has ended.
 */
async function untilTold(text: string) {
  const toldLast = () => jest.mocked(toast).mock.lastCall?.[0];
  for (let time = 0; time < 2000 && toldLast() !== text; time += 10) {
    await act(() => new Promise(rest => wait(rest, 10)));
  }
  expect(toldLast()).toBe(text);
}

afterEach(() => jest.restoreAllMocks());
beforeEach(() => {
  // Makes waiting a hundred times shorter: 3000 ms become 30.
  jest.spyOn(globalThis, 'setTimeout').mockImplementation((work, time = 0) => wait(work, time / 100));
  jest.clearAllMocks();
  // Answers an alert by pressing its last button, which in the first test lets the same text go
  // out again.
  jest.mocked(alert).mockImplementation(async (_title, _text, buttons) => buttonsOf(buttons).at(-1)?.onPress?.());
  said = [];
  postId += 1;
  line = 'good';
  // Must be the default name in `say`, since the search keeps only comments by the user's own
  // name.
  store.dispatch(saveUser({ username: 'siti' }));
  jest.mocked(ask).mockImplementation(async () => {
    if (line === 'down') throw new Error('no line');
    // Pages come with the newest first, whereas the answer to a new comment has the newest last.
    return { status: 200, reply: { success: true, comments: said.toReversed() } };
  });
  jest.mocked(change).mockImplementation(async (_name, { body } = {}) => {
    if (line === 'down') return { is: 'unclear' };
    say(String(Object(body).comment));
    return line === 'good' ? { is: 'done', reply: { success: true, comments: said } } : { is: 'unclear' };
  });
});

test('a comment whose answer is lost is found, and not taken for an older one with the same words', async () => {
  say('Mantap');
  expect(await write('Mantap')).toBe('c1');
  // The post now knows c0 and c1, so the search passes over both and finds c2, though all three
  // have the same words.
  line = 'loses answers';
  expect(await write('Mantap')).toBe('c2');
  line = 'down';
  expect(await write('Mantap')).toBeUndefined();
  expect(texts()).toBe('Mantap Mantap Mantap');
  // The first one may still arrive, so the user is asked before the same text is sent again.
  line = 'good';
  expect(await write('Mantap')).toBe('c3');
  expect(alert).toHaveBeenCalledTimes(1);
});

test('other words are another comment: what comes late stands beside them, and nothing comes back', async () => {
  const under = post();
  line = 'down';
  expect(await write('Halo', under)).toBeUndefined();
  line = 'loses answers';
  const second = write('Hai', under);
  // Runs before the second text has reached the service, so “Halo” becomes c0 and “Hai” c1.
  say('Halo');
  expect([await second, texts()]).toEqual(['c1', 'Halo Hai']);
  await untilTold('Your comment “Halo” has arrived.');
  expect(alert).not.toHaveBeenCalled();
});

test('a comment that arrives late is told, and leaves the box in which it waited', async () => {
  const under = post();
  line = 'down';
  expect(await write('Halo', under)).toBeUndefined();
  expect(toast).toHaveBeenLastCalledWith(expect.stringMatching(/^Your comment “Halo”: no answer came/), 'long');
  // This box is on the post whose comment is still awaited. It is never submitted; its text is
  // there to be cleared by the late arrival.
  const box = await renderHook(() => useCommentBox(under.postId, async () => false));
  await act(async () => box.result.current.write(() => 'Halo'));
  line = 'good';
  say('Halo');
  await untilTold('Your comment “Halo” has arrived.');
  // The box is empty, so nobody sends it again by mistake.
  expect(box.result.current.text).toBe('');
  expect(await write('Hai', under)).toBe('c1');
});

test('a refused comment says why, also under a post that is gone, and can be written again', async () => {
  jest.mocked(change).mockResolvedValueOnce({ is: 'refused', text: 'Comments are turned off', reply: {} });
  expect(await write('Halo')).toBeUndefined();
  expect(toast).toHaveBeenLastCalledWith('Comments are turned off', 'long');
  jest.mocked(change).mockResolvedValueOnce({ is: 'refused', text: 'This post is gone', reply: {} });
  jest.mocked(ask).mockResolvedValueOnce({ status: 200, reply: { success: false } });
  expect(await write('Halo')).toBeUndefined();
  expect(toast).toHaveBeenLastCalledWith('This post is gone', 'long');
  // The refused attempts stored nothing, so this is the first comment there, c0.
  expect(await write('Halo')).toBe('c0');
});
