import type { ChangeEndpoint } from '@/api/call';
import { textOf } from '@/translations/useText';
import type { Question } from '../confirm';
import { openToComments, withBookmark, withPostLike } from './changes';
import type { FeedPost } from './post';
import type { Becomes } from './postEvents';
import type { ShownBy } from './postNow';
import type { words } from './words';

/** The fields of the request, besides the post's id. */
type Wanted = { reaction?: string; showComments?: boolean; [more: string]: unknown };

export type PostAction = {
  by: ChangeEndpoint;
  /** The wanted state, taken from what the post doesn't show yet. So asking twice does no harm. */
  wants: (post: FeedPost) => Wanted;
  /** The action's name for the user. */
  called: (wanted: Wanted) => keyof typeof words;
  /** The post after the action. */
  becomes: (wanted: Wanted) => Becomes;
  /** The endpoint that shows whether it is done. */
  shownBy?: ShownBy;
  /** The question before the action. */
  question?: (post: FeedPost) => Question;
  /** The events for the analytics: when the action is asked for, and when the answer has come. */
  events?: { asked?: string; answered?: string };
  /** Tells the service that the user cares for the post's topic. */
  showsInterest?: true;
  /** The user did it for others, and is thanked. */
  thanks?: true;
  /** The message when the service refuses. */
  refusal?: () => { title: string; text: string; close: string };
  /** Once the service has answered, there is nothing more to do, even if it refused. */
  endsAnyway?: true;
};

/** The beginning of a post's text, long enough to recognise it. */
const beginning = (caption: string) => (caption.length > 80 ? `${caption.slice(0, 80).trimEnd()}…` : caption);

const same = <Post extends FeedPost>(post: Post) => post;

/** Every action that hides posts removes this one at once; others like it stay until the next load. */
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

/** The actions that a user can take on a post. */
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
    question: ({ caption }) => ({
      title: 'Alert',
      text: [textOf('kavelaFeed', 'reportALert'), beginning(caption)].join('\n\n').trim(),
      no: 'No',
    }),
    thanks: true,
    endsAnyway: true,
  },
  hide: hiding(({ postId }) => ({ type: 'post', postId })),
  hideTopic: hiding(({ customFields }) => ({ type: 'category', hidePostsFor: customFields.category })),
  hideSource: hiding(({ customFields }) => ({ type: 'category', hidePostsFor: customFields.source })),
} satisfies Record<string, PostAction>;

export type PostActionName = keyof typeof postActions;
