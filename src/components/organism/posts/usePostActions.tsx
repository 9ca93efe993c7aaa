import { useEffect, useState } from 'react';
import { call, change } from '@/api/call';
import { at, text } from '@/api/read';
import { navigate } from '@/navigation/go';
import { reportEvent } from '@/platform/analytics';
import { alert } from '@/platform/notices';
import { useAppSelector } from '@/store/store';
import { debounce } from '../debounce';
import { tellFailure } from '../loading/useChange';
import { useLoginGate } from '../session/useLoginGate';
import { useBusy } from '../useBusy';
import { type PostAction, type PostActionName, postActions } from './actions';
import { type OpenSheet, PostSheets } from './PostSheets';
import type { FeedPost, PostPerson } from './post';

/** Where the posts stand: a paged list, or a page with a single one. */
export type PostList = {
  items: readonly FeedPost[];
  change: (postId: string, change: (post: FeedPost) => FeedPost) => void;
  remove: (postId: string) => void;
};

export type CardActions = ReturnType<typeof usePostActions>['actions'];

/** Taps closer together than this count as one, whichever posts they were on. */
const QUICK = 300;
const quick = () => debounce((task: () => void) => task(), QUICK);

const answerTo = ({ title, text: question, no }: ReturnType<NonNullable<PostAction['question']>>) =>
  new Promise<boolean>(answer => {
    alert(title, question, [
      { text: no, style: 'cancel', onPress: () => answer(false) },
      { text: 'Yes', onPress: () => answer(true) },
    ]);
  });

const isRemoved = async (postId: string) =>
  at(await call('social.postDetail', { query: { postId } }).catch(() => undefined), 'post', 'isRemoved') === true;

/** What users do with posts: `actions` go to the cards, and the page draws `sheets` above everything else. */
export function usePostActions({ items, change: changePost, remove }: PostList, { isAlone = false } = {}) {
  const { requireLogin, loginPrompt } = useLoginGate();
  const { busy, busyWith } = useBusy();
  const me = useAppSelector(state => text(state.userData.user.username));
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);
  const [open, setOpen] = useState<OpenSheet>();
  const [taps] = useState(() => ({ like: quick(), save: quick() }));
  useEffect(
    () => () => {
      taps.like.stop();
      taps.save.stop();
    },
    [taps],
  );

  const showInterest = ({ customFields: { category } }: FeedPost) => {
    if (category && isLoggedIn) void busy(() => change('social.saveBio', { body: { category } }), category);
  };

  /** Shows on the post what the service has done, and answers whether there is nothing more to do. */
  const perform = async (name: PostActionName, post: FeedPost, person: string) => {
    const { postId } = post;
    const { asks, question, events, showsInterest, refusal, endsAnyway }: PostAction = postActions[name];
    if (question && !(await answerTo(question()))) return false;
    const { name: endpoint, body, becomes } = asks(post, person, me);
    if (events?.asked) reportEvent(events.asked, { postId });
    const outcome = await change(endpoint, { body });
    const isDone =
      outcome.is === 'done' || (becomes === 'gone' && outcome.is === 'unclear' && (await isRemoved(postId)));
    if (isDone && becomes === 'gone') remove(postId);
    else if (isDone && becomes !== 'gone') changePost(postId, becomes);
    else if (outcome.is === 'refused' && refusal) {
      const { title, text: meaning, close } = refusal();
      alert(title, meaning, [{ text: close }]);
    } else tellFailure(outcome);
    if (outcome.is === 'unclear') return isDone;
    if (events?.answered) reportEvent(events.answered, { postId });
    if (showsInterest) showInterest(post);
    return isDone || endsAnyway === true;
  };

  const run = (name: PostActionName, post: FeedPost, person = '') =>
    busy(() => perform(name, post, person), [name, post.postId, person].join());

  const show = (what: OpenSheet['what']) => (post: FeedPost) =>
    requireLogin(() => setOpen({ what, postId: post.postId }));

  const actions = {
    run,
    like: (post: FeedPost) => requireLogin(() => taps.like(() => void run('like', post))),
    save: (post: FeedPost) => requireLogin(() => taps.save(() => void run('save', post))),
    follow: (post: FeedPost, person: string) => requireLogin(() => void run('follow', post, person)),
    visit: ({ username, data }: PostPerson) =>
      requireLogin(() => navigate('PeopleProfilePage', { username, name: data.name })),
    openComments: (post: FeedPost) => requireLogin(() => navigate('CommentsDetails', { activity: post })),
    openLikes: (post: FeedPost) =>
      requireLogin(() => {
        reportEvent('view_kavela_post_likes', { postId: post.postId });
        if (post.reactions.likes_count > 0) navigate('LikesDetails', { activity: post });
      }),
    openArticle: (post: FeedPost) => {
      const { newsDetails: url, source: title } = post.customFields;
      navigate('NewsWebView', { url, title, fromChat: true, news: post });
      showInterest(post);
    },
    /** Begins a comment, with an emoji of the quick ones if it is told. */
    write: (post: FeedPost, _emoji?: number) => requireLogin(() => navigate('CommentsDetails', { activity: post })),
    showOptions: show('options'),
    showTagged: show('tagged'),
    shareToChat: show('chat'),
  };

  const sheets = (
    <>
      <PostSheets
        what={open?.what}
        post={items.find(({ postId }) => postId === open?.postId)}
        me={me}
        canHide={!isAlone}
        isBusy={busyWith.length > 0}
        actions={actions}
        onClose={() => setOpen(undefined)}
      />
      {loginPrompt}
    </>
  );
  return { actions, sheets };
}
