import type { FeedPost, PostComment } from './post';

/** What a service has done to a post, shown on its record. Done twice, each does no harm. */

const responding = <Post extends FeedPost>(post: Post, change: Partial<FeedPost['reactions']>): Post => ({
  ...post,
  reactions: { ...post.reactions, ...change },
});

/** Posts and comments are liked alike. */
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

/** How many comments stand under a post. */
const SHOWN = 2;

/** `comments` are all that the post has, the newest last. */
export const withComments = <Post extends FeedPost>(post: Post, comments: readonly PostComment[]) =>
  responding(post, { comments: comments.slice(-SHOWN).reverse(), comments_count: comments.length });

/** Of a page that begins with the newest comment, those that are newer than any known one. */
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

/** Whether the user follows somebody who is tagged. */
export const withFollowing = <Post extends FeedPost>(post: Post, username: string, isFollowing: boolean): Post => ({
  ...post,
  taggedUser: post.taggedUser.map(person => (person.username === username ? { ...person, isFollowing } : person)),
});
