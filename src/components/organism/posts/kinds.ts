import { type Talk, talks } from '../comments/talks';
import type { PostActionName } from './actions';

export type PostKind = {
  talk: Talk;
  like: PostActionName;
  /** The pages with all comments and all likes. */
  comments: 'CommentsDetails' | 'NewsFeedComments';
  likes: 'LikesDetails' | 'NewsFeedLikes';
  /** The names of the events for the analytics. */
  events?: { comment: string; likes: string };
  /** The texts of the buttons beside tagged people, if not those of the feed. */
  following?: { follow: string; unFollow: string };
};

/** Posts of people and of news sources look and work alike. These rows are the differences. */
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
