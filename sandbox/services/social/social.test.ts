/*
 * Tests the social service through real requests to a running sandbox, mostly as two signed-in
 * people, so that what one does is checked in what the other sees. One server serves all tests and
 * is reset before each. Small helpers sign a person in, build forms and pick posts out of the
 * feed. Expectations are mostly relative to what the feed held before, not to fixed ids or counts.
 */
import sharp from 'sharp';
import { at, list, record, text } from '../../../src/api/read.ts';
import { type RunningSandbox, startSandbox } from '../../sandbox.ts';
import { clientOf, headers } from '../../testClient.ts';

/**
 * Phone numbers as typed at sign-in. The username is the same number with `62` in front.
 */
const siti = '8110000111';
const budi = '8110000222';

let sandbox: RunningSandbox;
/**
 * Passed as a function because `sandbox` is still unset when this line runs; `beforeAll` fills it
 * later.
 */
const { ask, signIn, control } = clientOf(() => sandbox);

beforeAll(async () => {
  sandbox = await startSandbox();
});
// Without the reset, likes, deletions and follows of one test would show up in the next.
beforeEach(() => control('reset'));
afterAll(() => sandbox.close());

type Fields = Record<string, string | Blob | (string | Blob)[]>;

/**
 * `[value].flat()` treats a single value and a list alike. A list becomes several fields of the
 * same name, as a form with two photos has.
 */
function formOf(fields: Fields): FormData {
  const form = new FormData();
  for (const [name, value] of Object.entries(fields)) for (const each of [value].flat()) form.append(name, each);
  return form;
}

/** A person's calls to the social service, which hand back its answers without the status. */
async function as(phone: string) {
  // Since the status is dropped, the tests recognise a refusal by `success: false` in the reply.
  const { social } = await signIn(phone);
  const call = (method: string) => async (path: string, body?: unknown) =>
    record((await ask(method, `/service/social/social/${path}`, body, social)).reply);
  return {
    get: call('GET'),
    post: call('POST'),
    send: (path: string, fields: Fields) => call('POST')(path, formOf(fields)),
  };
}
type Client = Awaited<ReturnType<typeof as>>;

const feedBody = { page: 1, pageLimit: 50, countryCode: 'id', appName: 'novaren', postType: 'normal' };
const postsOf = (reply: unknown) => list(at(reply, 'feeds')).map(record);
/**
 * `more` overrides the usual body, for instance with another page or post type.
 */
const feed = async ({ post }: Client, more = {}) => postsOf(await post('feeds', { ...feedBody, ...more }));
const idsOf = (posts: Record<string, unknown>[]) => posts.map(({ postId }) => text(postId));

/** The first matching post. */
async function find(client: Client, fits: (post: Record<string, unknown>) => boolean) {
  // Searches the first page of 50. Throwing here makes a test stop with a clear message instead of
  // failing later on an undefined post.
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
  // Two pages of two must give four different ids: an overlap between the pages would make the set
  // smaller.
  const ids = idsOf([...(await open(1)), ...(await open(2))]);
  expect(new Set(ids).size).toBe(4);
  // The same guest headers that opened the other feed aren't enough here.
  const closed = await ask('POST', '/service/social/social/feeds', feedBody, headers.social);
  expect(closed.status).toBe(401);
});

it('answers the newest posts that an app doesn’t have yet, whatever page it asks for', async () => {
  const client = await as(siti);
  const all = idsOf(await feed(client));
  // The app already has the first and third posts, so the two newest that it lacks are the second
  // and fourth. Page 2 taken literally would have given the third and fourth.
  const reply = await client.post('v2/feeds', { ...feedBody, page: 2, pageLimit: 2, feedIds: [all[0], all[2]] });
  expect(idsOf(postsOf(reply))).toEqual([all[1], all[3]]);
  expect(reply).toMatchObject({ kavela_username: 'siti.aminah' });
});

it('counts a like once, and shows the others who gave it', async () => {
  const [a, b] = [await as(siti), await as(budi)];
  // Needs a post that Siti hasn't liked yet, or her like couldn't raise the count.
  const { postId } = await find(a, ({ reactions }) => at(reactions, 'own_like') === false);
  // Read as Budi, so the count is what another person sees and not merely the reply to Siti's own
  // request.
  const likes = async () => record(at(await b.get(`postDetail?postId=${postId}`), 'post', 'reactions')).likes_count;
  const before = Number(await likes());
  const react = (reaction: string) => a.post('reaction', { postId, reaction });

  // Both requests succeed, but the count may rise by one only.
  expect([await react('like'), await react('like')]).toMatchObject([{ success: true }, { success: true }]);
  expect(await likes()).toBe(before + 1);
  // The latest like comes first, so Siti's must be at index 0.
  const { likes: newest } = await b.get(`allLikes?postId=${postId}&page=1&pageLimit=15`);
  expect(at(newest, 0, 'from_user', 'data')).toMatchObject({ name: 'Siti Aminah', user_image: expect.any(String) });
  await react('unlike');
  expect(await likes()).toBe(before);
  // A word outside the known reactions is refused, not taken as an unlike.
  expect(await react('love')).toMatchObject({ success: false, message: expect.any(String) });
});

it('keeps comments in the order that each list wants', async () => {
  const [a, b] = [await as(siti), await as(budi)];
  const { postId } = await find(a, ({ showComments }) => showComments === true);
  await a.post('comment', { postId, comment: 'Pertama' });
  // The space at the end is deliberate: it shows that a comment is stored as it was written.
  const { comments } = await b.post('comment', { postId, comment: 'Kedua ' });
  const said = (rows: unknown) => list(rows).map(row => at(row, 'comment'));
  // The reply to a new comment runs oldest first, so the two latest are at its end. The page of
  // comments and the preview in the post's details below run newest first.
  expect(said(comments).slice(-2)).toEqual(['Pertama', 'Kedua ']);
  const { comments: page } = await a.get(`allComments?postId=${postId}&page=1&pageLimit=2`);
  expect(said(page)).toEqual(['Kedua ', 'Pertama']);
  const { post } = await a.get(`postDetail?postId=${postId}`);
  expect(said(at(post, 'reactions', 'comments'))).toEqual(['Kedua ', 'Pertama']);

  const commentId = at(page, 0, '_id');
  // The second like of the same comment must neither add to the count nor take the first one back.
  for (const _twice of [1, 2]) await a.post('comment/reaction', { postId, commentId, reaction: 'like' });
  const { comments: liked } = await a.get(`allComments?postId=${postId}&page=1&pageLimit=1`);
  expect(liked).toMatchObject([{ likes_count: 1, own_like: true }]);
});

it('lets only the author delete a post or close its comments', async () => {
  const [a, b] = [await as(siti), await as(budi)];
  // Siti has to be the author, because the test then shows Budi failing where she succeeds.
  const { postId } = await find(a, ({ username }) => username === `62${siti}`);
  expect(await b.post('deletePost', { postId })).toMatchObject({ success: false });
  expect(await a.post('toggleComments', { postId, showComments: false })).toMatchObject({ success: true });
  expect(await b.post('comment', { postId, comment: 'Halo' })).toMatchObject({ success: false });

  expect(await a.post('deletePost', { postId })).toMatchObject({ success: true });
  // Deleting again is refused, though the details of the deleted post still answer with success
  // and `isRemoved`, as checked below.
  expect(await a.post('deletePost', { postId })).toMatchObject({ success: false, message: expect.any(String) });
  expect(idsOf(await feed(b))).not.toContain(postId);
  expect(await b.get(`postDetail?postId=${postId}`)).toEqual({ success: true, post: { postId, isRemoved: true } });
});

it('lists saved posts with the last one first', async () => {
  const client = await as(siti);
  const [one, two] = idsOf(await feed(client));
  const mark = (postId: unknown, reaction: string) => client.post('bookmarkPost', { postId, reaction });
  // Saves the first post, the second, then the first again. The expected order, `two` before
  // `one`, shows that saving again doesn't move a post to the front.
  for (const postId of [one, two, one]) await mark(postId, 'addBookmark');
  const saved = async () => idsOf(postsOf(await client.get('allBookMarkPosts?&page=1&pageLimit=18')));
  expect(await saved()).toEqual([two, one]);
  await mark(two, 'removeBookmark');
  expect(await saved()).toEqual([one]);
});

it('shows a private account’s posts to its followers alone', async () => {
  const [a, b] = [await as(siti), await as(budi)];
  const hendra = '628125550104';
  // `isPrivate` depends on who asks: the same account is open to Budi, who follows it, and closed
  // to Siti until she does.
  const profile = async (client: Client) => record((await client.get(`user?username=${hendra}`)).user);
  expect(await profile(b)).toMatchObject({ isPrivate: false, isFollowing: true });
  // The id has to come from Budi's view, since Siti's gets an empty list.
  const hidden = text(at(await profile(b), 'feeds', 0, 'postId'));
  expect(await profile(a)).toMatchObject({ isPrivate: true, feeds: [] });
  expect(idsOf(await feed(a))).not.toContain(hidden);
  expect(await a.get(`postDetail?postId=${hidden}`)).toMatchObject({ success: false });

  await a.post('follow', { source: `62${siti}`, target: hendra });
  expect(await profile(a)).toMatchObject({ isPrivate: false });
  expect(idsOf(await feed(a))).toContain(hidden);
});

it('has every picture and clip that its people posted', async () => {
  const client = await as(budi);
  // The first two pages of the normal feed and the first page of the posts with type `dua`.
  const pages = await Promise.all([{}, { page: 2 }, { postType: 'dua' }].map(more => feed(client, more)));
  const media = pages.flat().flatMap(post => list(post.post_data).map(record));
  // Photos carry their address. A video's is empty, so the addresses of the film and of its still
  // picture are made from its name.
  const files = media.flatMap(({ url, name }) =>
    url ? [text(url)] : ['mp4', 'jpeg'].map(ending => `${sandbox.url}/service/files/${text(name)}.${ending}`),
  );
  // Guards the check below, which would also pass on an empty list.
  expect(files.length).toBeGreaterThan(100);
  const answers = await Promise.all(files.map(async file => [file, (await fetch(file)).status]));
  // Comparing the failures with an empty list makes a failed run print the addresses that are
  // missing.
  expect(answers.filter(([, status]) => status !== 200)).toEqual([]);
});

it('fills the feed with so many older posts', async () => {
  const client = await as(siti);
  const before = idsOf(await feed(client));
  await control('posts', { count: 1000 });
  // With 50 posts to a page, page 20 covers posts 951 to 1000, so a full page proves that the feed
  // reaches that far.
  const reply = await client.post('feeds', { ...feedBody, page: 20 });
  expect(postsOf(reply)).toHaveLength(50);
  // The added posts must come after the existing ones and leave the top of the feed as it was.
  expect(idsOf(await feed(client)).slice(0, before.length)).toEqual(before);
});

describe('a new post', () => {
  const common = { caption: '', taggedUser: '[]', showComments: 'true', countryCode: 'id', appName: 'novaren' };
  // A valid entry for a photo except for its address, which is empty. Each test overrides what it
  // needs; a video can keep the empty address.
  const entry = (more: object) => ({ name: `62${siti}_17`, height: 60, width: 90, type: 'image', url: '', ...more });
  // A plain JPEG of 90 × 60, the size that `entry` claims. Different values of `red` give
  // different pictures and file names.
  const photo = (red: number) =>
    sharp({ create: { width: 90, height: 60, channels: 3, background: { r: red, g: 90, b: 40 } } })
      .jpeg()
      .toBuffer()
      .then(bytes => new File([new Uint8Array(bytes)], `${red}.jpg`, { type: 'image/jpg' }));

  it('shows its filtered photos, people and place to others, and comes once however often it is sent', async () => {
    const [a, b] = [await as(siti), await as(budi)];
    const { filters } = await a.send('multipleImage/cloud/upload', {
      attachments: [await photo(200), await photo(10)],
    });
    expect(filters).toMatchObject([{ filename: '200.jpg' }, { filename: '10.jpg' }]);
    const urls = list(filters).map(each => text(at(each, 'filter', 2, 'image')));
    const { users } = await a.get('users?name=budi');
    // Each photo goes in a `postData` field of its own, with a name of its own: `_17_0` and
    // `_17_1`.
    const post = {
      ...common,
      postData: urls.map((url, n) => JSON.stringify(entry({ name: `62${siti}_17_${n}`, url }))),
      taggedUser: JSON.stringify([at(users, 0, '_id')]),
      location: 'Ubud, Kabupaten Gianyar, Bali, Indonesia',
    };
    // The same form twice, as after a lost answer. Equal replies mean that the second got the id
    // of the first post.
    const [one, two] = [await a.send('sharePost', post), await a.send('sharePost', post)];
    expect(one).toMatchObject({ success: true });
    expect(two).toEqual(one);

    const [newest, next] = await feed(b);
    expect(newest).toMatchObject({
      postId: one.postId,
      location: post.location,
      taggedUser: [{ username: `62${budi}` }],
    });
    // If the repeat had been stored as well, the second place in the feed could hold the same post
    // again.
    expect(at(next, 'postId')).not.toBe(one.postId);
    const url = text(at(newest, 'post_data', 1, 'url'));
    expect(url).toMatch(/\.jpg$/);
    // Asks for the picture as it is and at a width of 80. The size goes in after the first 54
    // characters, so this depends on the length of the address before that point.
    const sizes = [url, `${url.slice(0, 54)},w_80${url.slice(54)}`].map(async address => {
      const answer = await fetch(address);
      return (await sharp(await answer.arrayBuffer()).metadata()).width;
    });
    expect(await Promise.all(sizes)).toEqual([90, 80]);
  });

  it('plays its video in the parts that a player asks for', async () => {
    const client = await as(siti);
    // Begins with the author's username, and the file below has the same name; `sharePost` refuses
    // a video otherwise.
    const name = `62${siti}17`;
    const postData = JSON.stringify([entry({ name, type: 'video' })]);
    // Bytes 4 to 7 read `ftyp`, which is all that the check for MP4 looks at. The content is 22
    // bytes long, so `bytes=18-` gives the last four and `bytes=90-` lies beyond the end.
    const attachments = new File(['....ftypisom0123456789'], name, { type: 'video/mp4' });
    expect(await client.send('sharePost', { ...common, attachments, postData })).toMatchObject({ success: true });
    const ranges: [string, number, string][] = [
      ['bytes=0-7', 206, '....ftyp'],
      ['bytes=18-', 206, '6789'],
      ['bytes=-2', 206, '89'],
      ['bytes=90-', 416, ''],
    ];
    for (const [Range, status, content] of ranges) {
      const answer = await fetch(`${sandbox.url}/service/files/${name}.mp4`, { headers: { Range } });
      expect([answer.status, await answer.text()]).toEqual([status, content]);
    }
    // The still picture takes its width from the post's entry, since these bytes hold no real
    // film.
    const still = await fetch(`${sandbox.url}/service/files/${name}.jpeg`);
    expect((await sharp(await still.arrayBuffer()).metadata()).width).toBe(90);
  });

  it.each<[string, Fields]>([
    ['a photo from elsewhere', { postData: JSON.stringify([entry({ url: 'file:///photo.jpg' })]) }],
    ['a video without its file', { postData: JSON.stringify([entry({ type: 'video' })]) }],
    ['no media', {}],
    ['media that is no JSON', { postData: '{' }],
  ])('is refused with %s', async (_what, fields) => {
    const client = await as(siti);
    // The whole feed is compared before and after, so a refused post may leave no trace in it.
    const before = await feed(client);
    const reply = await client.send('sharePost', { ...common, ...fields });
    expect(reply).toMatchObject({ success: false, message: expect.any(String) });
    expect(await feed(client)).toEqual(before);
  });

  it('is refused when its photo is none', async () => {
    const client = await as(siti);
    // The name promises a JPEG but the content is no picture, so the refusal must come from
    // reading the bytes.
    const reply = await client.send('image/cloud/upload', { attachment: new File(['heic'], 'a.jpg') });
    expect(reply).toMatchObject({ success: false, message: expect.stringContaining('JPEG') });
  });
});
