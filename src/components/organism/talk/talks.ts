import type { ChangeName, ReadName } from '@/api/call';

/** Where a service keeps what people say to something. The pages and the comment bar need to know no more of it. */
export type Talk = {
  allComments: ReadName;
  allLikes: ReadName;
  comment: ChangeName;
  /** Likes a comment, or no longer. */
  reaction: ChangeName;
  reportComment: ChangeName;
};

export const talks = {
  posts: {
    allComments: 'social.allComments',
    allLikes: 'social.allLikes',
    comment: 'social.comment',
    reaction: 'social.reaction',
    reportComment: 'social.reportComment',
  },
} satisfies Record<string, Talk>;
