import type { FeedPost, PostComment } from './post';

/** What a service has done to a post, shown on its record. Done twice, each does no harm. */

const responding = (post: FeedPost, change: Partial<FeedPost['reactions']>): FeedPost => ({
  ...post,
  reactions: { ...post.reactions, ...change },
});

export function liked(post: FeedPost, isLiked: boolean): FeedPost {
  const { own_like, likes_count } = post.reactions;
  if (own_like === isLiked) return post;
  return responding(post, { own_like: isLiked, likes_count: Math.max(0, likes_count + (isLiked ? 1 : -1)) });
}

export const saved = (post: FeedPost, bookmark: boolean) => responding(post, { bookmark });

/** `comments` are all that the post has, the newest last. The two newest stand under the post. */
export const commented = (post: FeedPost, comments: readonly PostComment[]) =>
  responding(post, { comments: comments.slice(-2).reverse(), comments_count: comments.length });

export const openToComments = (post: FeedPost, showComments: boolean): FeedPost => ({ ...post, showComments });

/** Whether the user follows somebody who is tagged. */
export const followed = (post: FeedPost, username: string, isFollowing: boolean): FeedPost => ({
  ...post,
  taggedUser: post.taggedUser.map(person => (person.username === username ? { ...person, isFollowing } : person)),
});
