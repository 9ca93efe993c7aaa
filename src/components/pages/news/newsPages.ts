import type { PageSource } from '@/components/organism/loading/Pages';
import { storedPage } from '@/components/organism/loading/storedPage';
import { askNews, newsFeeds } from '@/components/organism/news';
import { type NewsPost, readNewsPost } from '@/components/organism/posts/newsPost';

const SIZE = 6;

const readItems = (items: readonly unknown[]): NewsPost[] => items.flatMap(item => readNewsPost(item) ?? []);

/** The stored first page, shared by all sources. */
export const storedNews = storedPage('news', readItems);

/** The news of one source, page by page. */
export const newsPages = (forApp: string): PageSource<NewsPost> => ({
  size: SIZE,
  key: ({ postId }) => postId,
  async ask(page, _, signal) {
    const reply = await askNews({ page, pageLimit: SIZE, forApp, signal });
    if (page === 1) storedNews.keep(newsFeeds(reply));
    return reply;
  },
  read(reply) {
    const feeds = newsFeeds(reply);
    return feeds && readItems(feeds);
  },
  // Only an empty page ends the list, not one whose items can't be read.
  isLast: (_, reply) => newsFeeds(reply)?.length === 0,
  stored: storedNews.stored,
});
