import { emitter } from '@/platform/emitter';
import { useNews } from '@/platform/useNews';
import type { FeedPost } from './post';

/** A change to the fields that all posts have. Other fields stay as they are. */
type PostChange = <Post extends FeedPost>(post: Post) => Post;

/** A place where posts are shown: a paged list, or a page with a single one. */
export type PostList = {
  items: readonly FeedPost[];
  change: (postId: string, change: PostChange) => void;
  remove: (postId: string) => void;
};

/** The result of an action on a post. "hidden" removes it from the feeds alone. */
export type Becomes = 'gone' | 'hidden' | PostChange;

const postChanged = emitter<{ postId: string; becomes: Becomes }>();

/** Shows a change wherever the post stands: in the feed, on a page of its own, in a grid. */
export const tellPages = (postId: string, becomes: Becomes) => postChanged.send({ postId, becomes });

/** Applies changes from other pages to the posts of a list. */
export function usePostEvents({ change, remove }: Pick<PostList, 'change' | 'remove'>, isFeed = false) {
  useNews(postChanged, ({ postId, becomes }) => {
    if (becomes === 'gone' || (becomes === 'hidden' && isFeed)) remove(postId);
    else if (becomes !== 'hidden') change(postId, becomes);
  });
}
