/*
 * Checks how news replies are read and how a news item turns into a post for the feed. The replies
 * are built by hand and go straight into the reading functions, so no server is asked.
 */
import { readNewsPost } from '@/components/organism/posts/newsPost';
import { withNames } from '@/components/organism/posts/sharePost';
import { sharePostForm } from '@/components/organism/posts/sharePostForm';
import { newsPages } from './newsPages';
import { newsSharing } from './useShareToFeed';

/**
 * The article's address differs between the item and its pictures (with ?feed), so the sharing
 * test can tell which of the two was used.
 */
const item = {
  postId: 'mosque_news-1',
  newsTitle: 'Hujan',
  newsLogo: 'http://images/logo.png',
  newsDetails: 'https://kabar/1',
  caption: 'Sejak pagi.',
  post_data: [
    { _id: 'm1', name: 'Kabar', url: 'http://images/a.jpg', width: 4, height: 3, newsDetails: 'https://kabar/1?feed' },
    { _id: 'm2', name: 'Kabar', url: 'http://images/b.jpg', width: 4, height: 3, newsDetails: 'https://kabar/1?feed' },
  ],
};

/**
 * Wraps the feeds as the server's reply does, and can mark the reply as failed.
 */
const page = (feeds: unknown, success = true) => newsPages('mosque_news').read({ newsFeeds: { success, feeds } });

test('a broken item costs itself or what it lacks, and an error page is no list', () => {
  // In order: an item with little more than an id, one without an id, no item at all, and a full
  // one whose pictures and reactions are broken.
  const bad = [
    { postId: 'p', user: null },
    { newsTitle: 'No id' },
    null,
    { ...item, post_data: [null, 'x'], reactions: 7 },
  ];
  // Four go in and two come out: those without a postId are dropped, the others get empty values
  // for what is missing or broken.
  expect(page(bad)).toMatchObject([
    { postId: 'p', post_data: [], reactions: { likes_count: 0 } },
    { postId: item.postId, post_data: [], createdAt: '' },
  ]);
  // Undefined is not the same as an empty list: it says that the reply was no page of news.
  expect([page('<html>'), page([], false), newsPages('').read({ error: 1 })]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
});

test('a page of nothing but broken items doesn’t end the list', () => {
  const { isLast } = newsPages('mosque_news');
  // The first argument is the items that could be read. It is empty in both cases, so only the raw
  // feeds can make the difference.
  expect(isLast?.([], { newsFeeds: { success: true, feeds: [{}] } })).toBe(false);
  expect(isLast?.([], { newsFeeds: { success: true, feeds: [] } })).toBe(true);
});

test('a shared news item has its first picture, with that one’s id and link', async () => {
  const news = readNewsPost(item);
  if (!news) throw new Error('No item');
  // The item has two pictures, but the form may hold one postData entry, the first picture.
  const form = await sharePostForm(withNames(newsSharing(news), 'siti', 7));
  const [media] = JSON.parse(String(form.get('postData')));
  expect(media).toMatchObject({ url: 'http://images/a.jpg', type: 'image', width: 4, height: 3 });
  expect(form.getAll('postData')).toHaveLength(1);
  // This compares text, so the order of the fields counts as well as their values.
  expect(form.get('customFields')).toBe(
    JSON.stringify({
      newsPost: true,
      source: 'Kabar',
      newsDetails: 'https://kabar/1?feed',
      title: 'Hujan',
      postId: 'm1',
      sourceIcon: 'http://images/logo.png',
    }),
  );
});
