import { settings } from '@/config/settings';
import { textOf } from '@/translations/useText';
import { relativeTime } from './age';
import { captionStart, cardLookOf, previewed } from './cardLook';
import { withComments, withFollowing, withNewerComments, withPostLike } from './changes';
import { filmId, smallPhoto } from './media';
import { readComments, readPost } from './post';

const photo = { name: 'a', url: 'http://images/a.jpg', width: 4, height: 3, type: 'image' };
const video = { ...photo, url: '', type: 'video' };
const film = `https://www.${settings.youTube.domain}/watch?v=`.padEnd(32, '=');

function post(fields: object = {}) {
  const read = readPost({
    postId: 'p',
    username: 'rina',
    user: { data: { name: 'Rina' } },
    post_data: [photo],
    reactions: { likes_count: 3 },
    taggedUser: [{ username: 'budi', data: { name: 'Budi' } }],
    ...fields,
  });
  if (!read) throw new Error('No post');
  return read;
}

const news = { newsPost: true, source: 'Kabar', newsDetails: 'https://kabar/1', title: 'Hujan' };
const repost = { repost: true, ownerName: 'Siti', username: 'siti' };

test.each([
  ['a photo', {}, { media: 'photos', signature: 'Rina', source: '' }],
  ['a video', { post_data: [video] }, { media: 'video' }],
  ['no media', { post_data: [] }, { media: 'none' }],
  ['a repost', { customFields: repost }, { repost: { name: 'Siti', isNews: false } }],
  ['news', { customFields: news }, { source: 'Kabar', signature: '', headline: 'Hujan', article: 'Kabar' }],
  ['news without a picture', { customFields: news, post_data: [video] }, { media: 'photos' }],
  ['reposted news', { customFields: { ...news, ...repost } }, { source: '', repost: { isNews: true } }],
  ['a film', { customFields: { ...news, newsDetails: `${film}ab-C_1"><script>` } }, { media: 'film', film: 'ab-C_1' }],
  ['a film without an id', { customFields: { ...news, newsDetails: `${film}"x` } }, { media: 'photos', film: '' }],
  [
    'an article that is none',
    { customFields: { ...news, newsDetails: 'javascript:alert(1)' } },
    { article: undefined },
  ],
  ['a topic', { customFields: { category: 'health', source: 'Sehat' } }, { from: { name: 'Sehat' }, source: '' }],
])('%s looks as it should', (_, fields, look) => {
  expect(cardLookOf(post(fields))).toMatchObject(look);
});

test('only the author of a post can be visited, not the source of a topic', () => {
  expect(cardLookOf(post()).from.profile?.username).toBe('rina');
  expect(cardLookOf(post({ customFields: { category: 'health' } })).from.profile).toBeUndefined();
});

test('a change that is applied to a post twice shows once', () => {
  const once = withPostLike(post(), true);
  expect(once.reactions).toMatchObject({ own_like: true, likes_count: 4 });
  expect(withPostLike(once, true)).toEqual(once);
  expect(withPostLike(once, false).reactions.likes_count).toBe(3);
  expect(withFollowing(post(), 'budi', true).taggedUser).toMatchObject([{ username: 'budi', isFollowing: true }]);
});

test('after a comment the two newest stand there', () => {
  const comments = readComments(['a', 'b', 'c'].map(_id => ({ _id })));
  const { reactions } = withComments(post(), comments);
  expect([reactions.comments.map(({ _id }) => _id), reactions.comments_count]).toEqual([['c', 'b'], 3]);
});

test('latest comments count once, whatever the post has of them', () => {
  const page = (...ids: string[]) => readComments(ids.map(_id => ({ _id })));
  const known = post({ reactions: { comments: page('b', 'a'), comments_count: 9 } });
  const { reactions } = withNewerComments(withNewerComments(known, page('d', 'c', 'b', 'a')), page('d', 'c', 'b', 'a'));
  expect([reactions.comments.map(({ _id }) => _id), reactions.comments_count]).toEqual([['d', 'c'], 11]);
});

test.each([
  [1, '0'],
  [2, '10'],
  [3, '10'],
  [4, '31'],
  [5, '43'],
  [6, '543'],
])('of %d comments these are previewed: %s', (count, shown) => {
  expect(previewed([...Array(count).keys()]).join('')).toBe(shown);
});

test('a caption is cut after 80 characters, but never through an emoji', () => {
  expect(captionStart('a'.repeat(80))).toBeUndefined();
  expect(captionStart('a'.repeat(81))).toBe(`${'a'.repeat(80)}...`);
  expect(captionStart(`${'a'.repeat(79)}🙂 dan`)).toBe(`${'a'.repeat(79)}...`);
});

const noon = Date.UTC(2026, 0, 1, 12);

test.each([
  ['2026-01-01T11:59:50Z', 'a few seconds ago'],
  ['2026-01-01T11:55:00', '5 minutes ago'],
  ['2026-01-01 19:00:00+0800', '1 hour ago'],
  ['2025-12-30T12:00:00.000Z', '2 days ago'],
  ['2025-11-25T12:00:00Z', '1 month ago'],
  ['2023-12-30T12:00:00Z', '2 years ago'],
  ['2026-01-01T12:00:10Z', 'in a few seconds'],
  ['yesterday', ''],
])('%s is %j', (written, said) => {
  expect(relativeTime(written, noon, key => textOf('kavelaFeed', key))).toBe(said);
});

test('only links of the film site lead to films, and small photos are asked for in the address', () => {
  expect(filmId('https://elsewhere.test/watch?v=1234567890')).toBe('');
  expect(smallPhoto('x'.repeat(60))).toBe(`${'x'.repeat(54)},w_80${'x'.repeat(6)}`);
  expect(smallPhoto('a.jpg')).toBe('a.jpg,w_80');
  expect(smallPhoto('')).toBe('');
});
