import { at, list, record, text } from '../../../src/api/read.ts';
import { type RunningSandbox, startSandbox } from '../../sandbox.ts';
import { clientOf, headers } from '../../testClient.ts';

const siti = '8110000111';
const budi = '8110000222';

let sandbox: RunningSandbox;
const { ask, signIn, control } = clientOf(() => sandbox);

beforeAll(async () => {
  sandbox = await startSandbox();
});
beforeEach(() => control('reset'));
afterAll(() => sandbox.close());

/** Somebody's calls to the social service: what it said, without the envelope's status. */
async function as(phone: string) {
  const { social } = await signIn(phone);
  const call = (method: string) => async (path: string, body?: unknown) =>
    record((await ask(method, `/service/social/social/${path}`, body, social)).reply);
  return { get: call('GET'), post: call('POST') };
}
type Client = Awaited<ReturnType<typeof as>>;

const feedBody = { page: 1, pageLimit: 50, countryCode: 'id', appName: 'novaren', postType: 'normal' };
const postsOf = (reply: unknown) => list(at(reply, 'feeds')).map(record);
const feed = async ({ post }: Client, more = {}) => postsOf(await post('feeds', { ...feedBody, ...more }));
const idsOf = (posts: Record<string, unknown>[]) => posts.map(({ postId }) => text(postId));

/** A post by the first one of whom this holds. */
async function find(client: Client, fits: (post: Record<string, unknown>) => boolean) {
  const post = (await feed(client)).find(fits);
  if (!post) throw new Error('The feed has no such post');
  return post;
}

it('shows guests the open feed, page by page, and nothing else', async () => {
  const open = async (page: number) =>
    postsOf(
      (await ask('POST', '/service/social/social/open/feeds', { ...feedBody, pageLimit: 2, page }, headers.social))
        .reply,
    );
  const ids = idsOf([...(await open(1)), ...(await open(2))]);
  expect(new Set(ids).size).toBe(4);
  const closed = await ask('POST', '/service/social/social/feeds', feedBody, headers.social);
  expect(closed.status).toBe(401);
});

it('answers the newest posts that an app doesn’t have yet, whatever page it asks for', async () => {
  const client = await as(siti);
  const all = idsOf(await feed(client));
  const reply = await client.post('v2/feeds', { ...feedBody, page: 2, pageLimit: 2, feedIds: [all[0], all[2]] });
  expect(idsOf(postsOf(reply))).toEqual([all[1], all[3]]);
  expect(reply).toMatchObject({ kavela_username: 'siti.aminah' });
});

it('counts a like once, and shows the others who gave it', async () => {
  const [a, b] = [await as(siti), await as(budi)];
  const { postId } = await find(a, ({ reactions }) => at(reactions, 'own_like') === false);
  const likes = async () => record(at(await b.get(`postDetail?postId=${postId}`), 'post', 'reactions')).likes_count;
  const before = Number(await likes());
  const react = (reaction: string) => a.post('reaction', { postId, reaction });

  expect([await react('like'), await react('like')]).toMatchObject([{ success: true }, { success: true }]);
  expect(await likes()).toBe(before + 1);
  const { likes: newest } = await b.get(`allLikes?postId=${postId}&page=1&pageLimit=15`);
  expect(at(newest, 0, 'from_user', 'data')).toMatchObject({ name: 'Siti Aminah', user_image: expect.any(String) });
  await react('unlike');
  expect(await likes()).toBe(before);
  expect(await react('love')).toMatchObject({ success: false, message: expect.any(String) });
});

it('keeps comments in the order that each list wants', async () => {
  const [a, b] = [await as(siti), await as(budi)];
  const { postId } = await find(a, ({ showComments }) => showComments === true);
  await a.post('comment', { postId, comment: 'Pertama' });
  const { comments } = await b.post('comment', { postId, comment: 'Kedua ' });
  const said = (rows: unknown) => list(rows).map(row => at(row, 'comment'));
  expect(said(comments).slice(-2)).toEqual(['Pertama', 'Kedua ']);
  const { comments: page } = await a.get(`allComments?postId=${postId}&page=1&pageLimit=2`);
  expect(said(page)).toEqual(['Kedua ', 'Pertama']);
  const { post } = await a.get(`postDetail?postId=${postId}`);
  expect(said(at(post, 'reactions', 'comments'))).toEqual(['Kedua ', 'Pertama']);

  const commentId = at(page, 0, '_id');
  for (const _twice of [1, 2]) await a.post('comment/reaction', { postId, commentId, reaction: 'like' });
  const { comments: liked } = await a.get(`allComments?postId=${postId}&page=1&pageLimit=1`);
  expect(liked).toMatchObject([{ likes_count: 1, own_like: true }]);
});

it('lets only the author delete a post or close its comments', async () => {
  const [a, b] = [await as(siti), await as(budi)];
  const { postId } = await find(a, ({ username }) => username === `62${siti}`);
  expect(await b.post('deletePost', { postId })).toMatchObject({ success: false });
  expect(await a.post('toggleComments', { postId, showComments: false })).toMatchObject({ success: true });
  expect(await b.post('comment', { postId, comment: 'Halo' })).toMatchObject({ success: false });

  expect(await a.post('deletePost', { postId })).toMatchObject({ success: true });
  expect(await a.post('deletePost', { postId })).toMatchObject({ success: false, message: expect.any(String) });
  expect(idsOf(await feed(b))).not.toContain(postId);
  expect(await b.get(`postDetail?postId=${postId}`)).toEqual({ success: true, post: { postId, isRemoved: true } });
});

it('lists saved posts with the last one first', async () => {
  const client = await as(siti);
  const [one, two] = idsOf(await feed(client));
  const mark = (postId: unknown, reaction: string) => client.post('bookmarkPost', { postId, reaction });
  for (const postId of [one, two, one]) await mark(postId, 'addBookmark');
  const saved = async () => idsOf(postsOf(await client.get('allBookMarkPosts?&page=1&pageLimit=18')));
  expect(await saved()).toEqual([two, one]);
  await mark(two, 'removeBookmark');
  expect(await saved()).toEqual([one]);
});

it('shows a private account’s posts to its followers alone', async () => {
  const [a, b] = [await as(siti), await as(budi)];
  const hendra = '628125550104';
  const profile = async (client: Client) => record((await client.get(`user?username=${hendra}`)).user);
  expect(await profile(b)).toMatchObject({ isPrivate: false, isFollowing: true });
  const hidden = text(at(await profile(b), 'feeds', 0, 'postId'));
  expect(await profile(a)).toMatchObject({ isPrivate: true, feeds: [] });
  expect(idsOf(await feed(a))).not.toContain(hidden);
  expect(await a.get(`postDetail?postId=${hidden}`)).toMatchObject({ success: false });

  await a.post('follow', { source: `62${siti}`, target: hendra });
  expect(await profile(a)).toMatchObject({ isPrivate: false });
  expect(idsOf(await feed(a))).toContain(hidden);
});
