import type { FeedPost, PostComment } from './post';

/** Changes that a service has made to a post, applied to its record. Doing one twice does no harm. */

const responding = <Post extends FeedPost>(post: Post, change: Partial<FeedPost['reactions']>): Post => ({
  ...post,
  reactions: { ...post.reactions, ...change },
});

/** Likes a post or a comment, or takes the like back. */
export function withLike<Thing extends Pick<PostComment, 'own_like' | 'likes_count'>>(
  thing: Thing,
  own_like: boolean,
): Thing {
  if (thing.own_like === own_like) return thing;
  return { ...thing, own_like, likes_count: Math.max(0, thing.likes_count + (own_like ? 1 : -1)) };
}

export const withPostLike = <Post extends FeedPost>(post: Post, isLiked: boolean) =>
  responding(post, withLike(post.reactions, isLiked));

export const withBookmark = <Post extends FeedPost>(post: Post, bookmark: boolean) => responding(post, { bookmark });

/** The number of comments shown under a post. */
const SHOWN = 2;

/** `comments` are all that the post has, the newest last. */
export const withComments = <Post extends FeedPost>(post: Post, comments: readonly PostComment[]) =>
  responding(post, { comments: comments.slice(-SHOWN).reverse(), comments_count: comments.length });

/** The comments of a page that are newer than any known one. The page begins with the newest. */
export function newerThan(known: readonly string[], page: readonly PostComment[]): readonly PostComment[] {
  const end = page.findIndex(({ _id }) => known.includes(_id));
  return end < 0 ? page : page.slice(0, end);
}

/** `page` are the latest comments, the newest first. */
export function withNewerComments<Post extends FeedPost>(post: Post, page: readonly PostComment[]): Post {
  const { comments, comments_count } = post.reactions;
  const newer = newerThan(
    comments.map(({ _id }) => _id),
    page,
  );
  return responding(post, {
    comments: [...newer, ...comments].slice(0, SHOWN),
    comments_count: comments_count + newer.length,
  });
}

export const openToComments = <Post extends FeedPost>(post: Post, showComments: boolean): Post => ({
  ...post,
  showComments,
});

/** Updates whether the user follows a tagged person. */
export const withFollowing = <Post extends FeedPost>(post: Post, username: string, isFollowing: boolean): Post => ({
  ...post,
  taggedUser: post.taggedUser.map(person => (person.username === username ? { ...person, isFollowing } : person)),
});
