import type { ChangeEndpoint } from '@/api/call';
import { textOf } from '@/translations/useText';
import type { Question } from '../confirm';
import { openToComments, withBookmark, withPostLike } from './changes';
import type { FeedPost } from './post';
import type { Becomes } from './postEvents';
import type { ShownBy } from './postNow';
import type { words } from './words';

/** What a service is told, besides which post it is about. */
type Wanted = { reaction?: string; showComments?: boolean; [more: string]: unknown };

export type PostAction = {
  by: ChangeEndpoint;
  /** Asks for what the post doesn't show yet, so asking twice does no harm. */
  wants: (post: FeedPost) => Wanted;
  /** What users call it. */
  called: (wanted: Wanted) => keyof typeof words;
  /** What the post becomes once that is done. */
  becomes: (wanted: Wanted) => Becomes;
  /** Who shows on the post whether it is done. */
  shownBy?: ShownBy;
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
const hiding = (wants: PostAction['wants']): PostAction => ({
  by: 'social.hidePost',
  wants,
  called: () => 'hiding',
  becomes: () => 'hidden',
  endsAnyway: true,
});

const onPost: PostAction['shownBy'] = ['social.postDetail', 'post'];

const liking = (by: ChangeEndpoint, shownBy: PostAction['shownBy']): PostAction => ({
  by,
  shownBy,
  wants: ({ postId, reactions }) => ({ postId, reaction: reactions.own_like ? 'unlike' : 'like' }),
  called: ({ reaction }) => (reaction === 'like' ? 'liking' : 'unliking'),
  becomes:
    ({ reaction }) =>
    post =>
      withPostLike(post, reaction === 'like'),
});

/** What a user can have done to a post. */
export const postActions = {
  like: { ...liking('social.postReaction', onPost), events: { answered: 'like_kavela_post' }, showsInterest: true },
  likeNews: liking('social.newsReaction', ['social.singleNewsFeed', 'newsFeed']),
  save: {
    by: 'social.bookmarkPost',
    shownBy: onPost,
    wants: ({ postId, reactions }) => ({ postId, reaction: reactions.bookmark ? 'removeBookmark' : 'addBookmark' }),
    called: ({ reaction }) => (reaction === 'addBookmark' ? 'saving' : 'unsaving'),
    becomes:
      ({ reaction }) =>
      post =>
        withBookmark(post, reaction === 'addBookmark'),
    events: { asked: 'bookmart_kavela_post' },
  },
  delete: {
    by: 'social.deletePost',
    shownBy: onPost,
    wants: ({ postId }) => ({ postId }),
    called: () => 'deleting',
    becomes: () => 'gone',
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
    by: 'social.toggleComments',
    shownBy: onPost,
    wants: ({ postId, showComments }) => ({ postId, showComments: !showComments }),
    called: () => 'switching',
    becomes:
      ({ showComments }) =>
      post =>
        openToComments(post, showComments === true),
  },
  report: {
    by: 'social.reportPost',
    wants: ({ postId }) => ({ postId }),
    called: () => 'report',
    becomes: () => same,
    question: () => ({ title: 'Alert', text: textOf('kavelaFeed', 'reportALert'), no: 'No' }),
    thanks: true,
    endsAnyway: true,
  },
  hide: hiding(({ postId }) => ({ type: 'post', postId })),
  hideTopic: hiding(({ customFields }) => ({ type: 'category', hidePostsFor: customFields.category })),
  hideSource: hiding(({ customFields }) => ({ type: 'category', hidePostsFor: customFields.source })),
} satisfies Record<string, PostAction>;

export type PostActionName = keyof typeof postActions;
