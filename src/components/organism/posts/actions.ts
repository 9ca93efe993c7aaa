import type { ChangeEndpoint } from '@/api/call';
import { textOf } from '@/translations/useText';
import type { Question } from '../confirm';
import { openToComments, withBookmark, withPostLike } from './changes';
import type { FeedPost } from './post';
import type { Becomes } from './postEvents';

/** What a service is asked for, and what the post becomes once that is done: "hidden" takes it from this list alone. */
type Request = { name: ChangeEndpoint; body: Record<string, unknown>; becomes: Becomes | 'hidden' };

export type PostAction = {
  asks: (post: FeedPost) => Request;
  /** What the user is asked first. */
  question?: (post: FeedPost) => Question;
  /** What the analytics are told when it is asked for, and when the answer has come. */
  events?: { asked?: string; answered?: string };
  /** Tells the service that the user cares for the post's topic. */
  showsInterest?: true;
  /** The user did it for others. */
  thanks?: true;
  /** What the service means by a no. */
  refusal?: () => { title: string; text: string; close: string };
  /** There is nothing more to do once the service has answered, whatever it said. */
  endsAnyway?: true;
};

/** Enough of a post's text to know it by. */
const beginning = (caption: string) => (caption.length > 80 ? `${caption.slice(0, 80).trimEnd()}…` : caption);

const same = <Post extends FeedPost>(post: Post) => post;

/** Everything that hides posts takes this one away; others like it stay until the next load. */
const hiding = (what: (post: FeedPost) => Record<string, unknown>): PostAction => ({
  asks: post => ({ name: 'social.hidePost', body: what(post), becomes: 'hidden' }),
  endsAnyway: true,
});

const liking = (name: ChangeEndpoint): PostAction => ({
  asks: ({ postId, reactions }) => {
    const isLiked = !reactions.own_like;
    return {
      name,
      body: { postId, reaction: isLiked ? 'like' : 'unlike' },
      becomes: post => withPostLike(post, isLiked),
    };
  },
});

/** What a user can have done to a post. Each asks for what the card doesn't show yet, so asking twice does no harm. */
export const postActions = {
  like: { ...liking('social.postReaction'), events: { answered: 'like_kavela_post' }, showsInterest: true },
  likeNews: liking('social.newsReaction'),
  save: {
    asks: ({ postId, reactions }) => {
      const isSaved = !reactions.bookmark;
      return {
        name: 'social.bookmarkPost',
        body: { postId, reaction: isSaved ? 'addBookmark' : 'removeBookmark' },
        becomes: post => withBookmark(post, isSaved),
      };
    },
    events: { asked: 'bookmart_kavela_post' },
  },
  delete: {
    asks: ({ postId }) => ({ name: 'social.deletePost', body: { postId }, becomes: 'gone' }),
    question: ({ caption }) => ({
      title: textOf('newsFeed', 'deletePost'),
      text: [textOf('newsFeed', 'deleteAlert'), beginning(caption)].join('\n\n').trim(),
      yes: textOf('common', 'delete'),
      no: 'Cancel',
      destroys: true,
    }),
    events: { answered: 'delete_kavela_post' },
    refusal: () => ({ title: 'Alert', text: textOf('kavelaFeed', 'alreadyDeletedMsg'), close: 'Okay' }),
  },
  switchComments: {
    asks: ({ postId, showComments }) => ({
      name: 'social.toggleComments',
      body: { postId, showComments: !showComments },
      becomes: post => openToComments(post, !showComments),
    }),
  },
  report: {
    asks: ({ postId }) => ({ name: 'social.reportPost', body: { postId }, becomes: same }),
    question: () => ({ title: 'Alert', text: textOf('kavelaFeed', 'reportALert'), no: 'No' }),
    thanks: true,
    endsAnyway: true,
  },
  hide: hiding(({ postId }) => ({ type: 'post', postId })),
  hideTopic: hiding(({ customFields }) => ({ type: 'category', hidePostsFor: customFields.category })),
  hideSource: hiding(({ customFields }) => ({ type: 'category', hidePostsFor: customFields.source })),
} satisfies Record<string, PostAction>;

export type PostActionName = keyof typeof postActions;
