import { type Talk, talks } from '../comments/talks';
import type { PostActionName } from './actions';

export type PostKind = {
  talk: Talk;
  like: PostActionName;
  /** The pages of everybody's comments and likes. */
  comments: 'CommentsDetails' | 'NewsFeedComments';
  likes: 'LikesDetails' | 'NewsFeedLikes';
  /** What the analytics hear. */
  events?: { comment: string; likes: string };
  /** What stands on the buttons beside tagged people, where the texts of the feed don't. */
  following?: { follow: string; unFollow: string };
};

/** Posts of people and of news sources look and work alike. This is where they differ. */
export const postKinds = {
  posts: {
    talk: talks.posts,
    like: 'like',
    comments: 'CommentsDetails',
    likes: 'LikesDetails',
    events: { comment: 'comment_kavela_post', likes: 'view_kavela_post_likes' },
  },
  news: {
    talk: talks.news,
    like: 'likeNews',
    comments: 'NewsFeedComments',
    likes: 'NewsFeedLikes',
    following: { follow: 'follow', unFollow: 'Unfollow' },
  },
} satisfies Record<string, PostKind>;
