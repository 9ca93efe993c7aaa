import { emitter } from '@/platform/emitter';
import { useNews } from '@/platform/useNews';
import type { FeedPost } from './post';

/** Changes what all posts have, and leaves them what else they are. */
export type PostChange = <Post extends FeedPost>(post: Post) => Post;

/** Where posts stand: a paged list, or a page with a single one. */
export type PostList = {
  items: readonly FeedPost[];
  change: (postId: string, change: PostChange) => void;
  remove: (postId: string) => void;
};

/** What a service has made of a post: "hidden" takes it from the feeds alone. */
export type Becomes = 'gone' | 'hidden' | PostChange;

const postChanged = emitter<{ postId: string; becomes: Becomes }>();

/** Shows a change wherever the post stands: in the feed, on a page of its own, in a grid. */
export const tellPages = (postId: string, becomes: Becomes) => postChanged.send({ postId, becomes });

/** Keeps a list as the other pages have changed its posts. */
export function usePostEvents({ change, remove }: Pick<PostList, 'change' | 'remove'>, isFeed = false) {
  useNews(postChanged, ({ postId, becomes }) => {
    if (becomes === 'gone' || (becomes === 'hidden' && isFeed)) remove(postId);
    else if (becomes !== 'hidden') change(postId, becomes);
  });
}
