import type { ChangeEndpoint, ReadEndpoint } from '@/api/call';
import type { Language } from '@/platform/locale/language';

/** The endpoints for comments on one kind of thing. The pages and the comment bar need to know nothing else. */
export type Talk = {
  allComments: ReadEndpoint;
  allLikes: ReadEndpoint;
  comment: ChangeEndpoint;
  /** Likes a comment, or takes the like back. */
  reaction: ChangeEndpoint;
  reportComment: ChangeEndpoint;
  /** The comments' page keeps to this language, whatever the app's is. */
  language?: Language;
};

export const talks = {
  posts: {
    allComments: 'social.allComments',
    allLikes: 'social.allLikes',
    comment: 'social.comment',
    reaction: 'social.reaction',
    reportComment: 'social.reportComment',
  },
  news: {
    allComments: 'social.allNewsComments',
    allLikes: 'social.allNewsLikes',
    comment: 'social.newsComment',
    reaction: 'social.newsCommentLike',
    reportComment: 'social.newsCommentReport',
    language: 'en',
  },
} satisfies Record<string, Talk>;
