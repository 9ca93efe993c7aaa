import { call, type ReadEndpoint } from '@/api/call';
import { at, list } from '@/api/read';
import { type PageSource, putAmong } from '@/components/organism/loading/Pages';
import { storedPage } from '@/components/organism/loading/storedPage';
import { readServiceTime } from '@/components/organism/posts/age';
import { type FeedPost, readFeed, readPosts } from '@/components/organism/posts/post';
import type { PostType } from '@/components/organism/posts/sharePostForm';
import { edition } from '@/config/edition';
import { hasTrait } from '@/config/traits';
import { store } from '@/store/store';

const SIZE = 6;
const { keep, stored } = storedPage('feeds', readPosts);

const timeOf = ({ createdAt }: FeedPost) => readServiceTime(createdAt);

/** Signed-in users have a feed of their own. In most editions it only sends posts that the app doesn't have yet. */
const endpoint = (): ReadEndpoint => {
  if (!store.getState().auth.isLoggedIn) return 'social.openFeeds';
  return hasTrait('pagedFeed') ? 'social.feeds' : 'social.optimizeFeed';
};

export function feedSource(postType: PostType, onReply: (reply: unknown) => void): PageSource<FeedPost> {
  return {
    size: SIZE,
    key: ({ postId }) => postId,
    timeOf,
    onlySendsNew: endpoint() === 'social.optimizeFeed',
    read: readFeed,
    async ask(page, held, signal) {
      const name = endpoint();
      const body = {
        page,
        pageLimit: SIZE,
        countryCode: store.getState().prefrences.language.country_code,
        appName: edition().variant,
        postType,
        ...(name === 'social.optimizeFeed' && { feedIds: held.map(({ postId }) => postId) }),
      };
      const reply = await call(name, { body, signal });
      const posts = readFeed(reply);
      if (!posts) return reply;
      onReply(reply);
      const isPart = name === 'social.optimizeFeed' && held.length > 0;
      if (page === 1) keep(isPart ? putAmong(held, posts, timeOf).slice(0, SIZE) : list(at(reply, 'feeds')));
      return reply;
    },
    stored,
  };
}
