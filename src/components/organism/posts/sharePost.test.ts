import { call, change } from '@/api/call';
import { lookNow } from '@/api/once/later';
import { at } from '@/api/read';
import { store } from '@/store/store';
import { saveUser } from '@/store/user';
import { onOwnClock } from '@/test/onOwnClock';
import { actOnPost } from './actOnPost';
import { readPost, readPosts } from './post';
import { originOf, passOn, repost, sharePost, withNames } from './sharePost';
import { type Sharing, sharePostForm } from './sharePostForm';

jest.mock('@/api/call');
/** Asked whether both posts may be there, the user sends the second one. */
const mockAsked: string[] = [];
jest.mock('@/platform/notices', () => ({
  ...jest.requireActual('@/platform/notices'),
  alert(_title: string, text: string, buttons: { onPress?: () => void }[]) {
    mockAsked.push(text);
    buttons[1]?.onPress?.();
  },
}));

const photosAt = (time: number, ...photos: (typeof photo)[]) => withNames({ shows: { photos } }, 'siti', time).media;
const photo = { url: 'http://images/a.jpg', width: 4, height: 3 };
const video = { name: 'siti1', url: '', width: 480, height: 853.3333333333334, type: 'video' };

/** The service's posts, and how its line behaves. */
let posts: object[] = [];
let line: 'good' | 'loses answers' | 'down' = 'good';

const fieldsOf = (form: unknown) => (form instanceof FormData ? [...form.entries()] : []);
const field = (form: unknown, name: string) => JSON.parse(String(Object.fromEntries(fieldsOf(form))[name] ?? 'null'));

beforeEach(() => {
  posts = [];
  mockAsked.length = 0;
  line = 'good';
  store.dispatch(saveUser({ username: 'siti' }));
  jest.mocked(call).mockImplementation(async () => {
    if (line === 'down') throw new Error('no line');
    return { success: true, user: { feeds: posts } };
  });
  jest.mocked(change).mockImplementation(async (name, { body } = {}) => {
    if (line === 'down') return { is: 'unclear' };
    if (name === 'social.deletePost') posts = posts.filter(post => at(post, 'postId') !== at(body, 'postId'));
    if (name === 'social.deletePost') return { is: 'done', reply: {} };
    const customFields = field(body, 'customFields');
    const post_data = [field(body, 'postData')].flat();
    const caption = Object.fromEntries(fieldsOf(body)).caption;
    posts = [{ postId: `p${posts.length}`, user: {}, post_data, customFields, caption, showComments: true }, ...posts];
    return line === 'good' ? { is: 'done', reply: {} } : { is: 'unclear' };
  });
});

const common = 'showComments countryCode appName';
test.each<[string, Sharing, string]>([
  [
    'a new photo',
    { media: photosAt(7, photo), location: '', postType: 'dua' },
    'postData caption taggedUser showComments location countryCode appName postType',
  ],
  [
    'several new photos',
    { media: photosAt(7, photo, photo), location: 'Ubud', postType: 'normal' },
    `postData postData caption taggedUser location ${common} postType`,
  ],
  ['shared news', { media: [video], customFields: {} }, `postData caption taggedUser ${common} customFields`],
])('the form of %s has its fields in order', async (_, sharing, names) => {
  const form = fieldsOf(await sharePostForm(sharing));
  expect(form.map(([name]) => name).join(' ')).toBe(names);
});

test('one photo or video stands in a list, several photos stand alone, each under a name of its own', async () => {
  const media = async (sharing: Sharing) => (await sharePostForm(sharing)).getAll('postData');
  expect(
    await media({
      media: withNames({ shows: { film: { ...video, uri: 'file:///a.mp4', type: 'video/mp4' } } }, 'siti', 7).media,
    }),
  ).toEqual(['[{"name":"siti7","height":853.3333333333334,"width":480,"type":"video","url":""}]']);
  expect(await media({ media: photosAt(7, photo) })).toEqual([expect.stringMatching(/^\[{"name":"siti_7",/)]);
  expect(await media({ media: photosAt(7, photo, photo) })).toEqual([
    expect.stringMatching(/^{"name":"siti_7_0",/),
    expect.stringMatching(/^{"name":"siti_7_1",/),
  ]);
});

const share = (caption = '') => sharePost('draft', { shows: { photos: [photo] }, caption });

test('a post whose answer is lost is found, and a refusal is told', () =>
  onOwnClock(async () => {
    line = 'loses answers';
    expect(await share()).toMatchObject({ is: 'done' });
    expect(posts).toHaveLength(1);
    jest.mocked(change).mockResolvedValueOnce({ is: 'refused', text: 'No', reply: {} });
    expect(await share()).toMatchObject({ is: 'refused' });
  }));

const clip = readPost({ postId: 'clip', username: 'budi', user: { data: { name: 'Budi' } }, post_data: [video] });
if (!clip) throw new Error('No post');

const draftOf = (name: string, url = photo.url, caption = 'Kue') =>
  sharePost(name, { shows: { photos: [{ ...photo, url }] }, caption });
const passPhotoOn = (name: string) =>
  passOn({ shows: { photos: [{ ...photo, url: `http://images/${name}.jpg` }] }, caption: 'Kue' });
/** Sends a post that its line holds back. It reaches the service only with the returned function. */
async function late(send: () => Promise<{ is: string }>) {
  jest.mocked(change).mockResolvedValueOnce({ is: 'unclear' });
  expect(await send()).toMatchObject({ is: 'unclear' });
  const [[name, options] = []] = jest.mocked(change).mock.calls.slice(-1);
  return () => change(name ?? 'social.sharePost', options);
}

test.each([
  ['words', () => share('Rp 500.000'), () => share('Rp 1.500.000'), { caption: 'Rp 1.500.000' }],
  [
    'photo',
    () => draftOf('d'),
    () => draftOf('d', 'http://images/b.jpg'),
    { post_data: [{ url: 'http://images/b.jpg' }] },
  ],
])('other %s in a draft take the place of the first, however late that arrives', (_, first, second, last) =>
  onOwnClock(async () => {
    const arrive = await late(first);
    expect(await second()).toMatchObject({ is: 'done' });
    await arrive();
    expect(posts).toHaveLength(2);
    await lookNow();
    expect(posts).toMatchObject([last]);
    expect(mockAsked).toEqual([]);
  }),
);

test('copies of a deleted post that arrive later are deleted too', () =>
  onOwnClock(async () => {
    const arrive = await late(() => draftOf('d'));
    expect(await draftOf('d')).toMatchObject({ is: 'done' });
    await new Promise(rest => setTimeout(rest, 3000));
    const [post] = readPosts(posts);
    if (!post) throw new Error('No post');
    const { postId } = post;
    await actOnPost({ name: 'delete', postId, wanted: { postId }, origin: originOf(post) });
    expect(posts).toEqual([]);
    await arrive();
    expect(posts).toHaveLength(1);
    await lookNow();
    expect(posts).toEqual([]);
  }));

test.each([
  ['a post that is composed again', () => draftOf('d'), () => draftOf('e', 'http://images/b.jpg'), 'Kue'],
  ['a second photo that is passed on', () => passPhotoOn('a'), () => passPhotoOn('b'), 'Kue'],
  ['a video that is reposted again', () => repost(clip), () => repost(clip), ''],
])('%s stands beside what arrives late, if its user wants both', (_, first, second, caption) =>
  onOwnClock(async () => {
    const arrive = await late(first);
    // The user may have another name by then.
    store.dispatch(saveUser({ username: 'siti.aminah' }));
    expect(await second()).toMatchObject({ is: 'done' });
    await arrive();
    await lookNow();
    expect(mockAsked.at(-1)).toMatch(/may still arrive/);
    expect(posts).toMatchObject([{ caption }, {}]);
  }),
);

test('a video can be reposted twice, and an older repost is not taken for the new one', () =>
  onOwnClock(async () => {
    expect(await repost(clip)).toMatchObject({ is: 'done' });
    expect(posts).toMatchObject([{ post_data: [video], customFields: { repostId: 'clip', ownerName: 'Budi' } }]);
    jest.mocked(change).mockResolvedValueOnce({ is: 'unclear' });
    expect(await repost(clip, 'normal')).toMatchObject({ is: 'unclear' });
    line = 'loses answers';
    expect(await repost(clip, 'normal')).toMatchObject({ is: 'done' });
    expect(posts).toHaveLength(2);
  }));

test('reposted news stay whose they were', () =>
  onOwnClock(async () => {
    const news = { newsPost: true, source: 'Kabar', username: 'rina', repostId: 'first' };
    const shared = readPost({ postId: 'n', user: {}, caption: 'Hujan', post_data: [photo, photo], customFields: news });
    if (!shared) throw new Error('No post');
    await repost(shared);
    expect(posts).toMatchObject([{ customFields: { repost: true, ...news } }]);
    expect(change).toHaveBeenLastCalledWith('social.sharePost', { body: expect.anything() });
  }));
