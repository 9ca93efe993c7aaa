import { useState } from 'react';
import { text } from '@/api/read';
import { tellFailure } from '@/api/tellFailure';
import { navigate, usePage } from '@/navigation/go';
import { reportEvent } from '@/platform/analytics';
import { alert } from '@/platform/notices';
import { useAppSelector } from '@/store/store';
import { addComment } from '../comments/addComment';
import { useFollow } from '../people/useFollow';
import { useLoginGate } from '../session/useLoginGate';
import { useBusy } from '../useBusy';
import { useLastTap } from '../useLastTap';
import { type PostAction, type PostActionName, postActions } from './actions';
import { actOnPost } from './actOnPost';
import { withFollowing } from './changes';
import { type PostKind, postKinds } from './kinds';
import { type OpenSheet, PostSheets } from './PostSheets';
import type { FeedPost, PostPerson } from './post';
import { type PostList, usePostEvents } from './postEvents';
import { originOf } from './sharePost';
import type { PostType } from './sharePostForm';
import { showInterest } from './showInterest';
import { thankFor } from './thankFor';

export type CardActions = ReturnType<typeof usePostActions>['actions'];

/** The place of the posts. `isAlone`: the post has a page of its own. `postType`: the type that reposts get. */
type Place = { kind?: PostKind; isAlone?: boolean; postType?: PostType };

/** The user's actions on posts: `actions` go to the cards, and the page draws `sheets` above everything else. */
export function usePostActions(list: PostList, { kind = postKinds.posts, isAlone = false, postType }: Place = {}) {
  const { requireLogin, loginPrompt } = useLoginGate();
  const { busy, busyWith } = useBusy();
  const page = usePage();
  const me = useAppSelector(state => text(state.userData.user.username));
  const [open, setOpen] = useState<OpenSheet>();
  const taps = { like: useLastTap(), save: useLastTap() };
  usePostEvents(list, !isAlone);
  const { follow } = useFollow((username, isFollowing) => {
    const tagging = list.items.filter(({ taggedUser }) => taggedUser.some(person => person.username === username));
    for (const { postId } of tagging) list.change(postId, post => withFollowing(post, username, isFollowing));
  });

  /**
   * Carries out an action, and shows on the post what the service has done. Returns whether there is nothing more to
   * do.
   */
  const perform = async (name: PostActionName, post: FeedPost) => {
    const { postId } = post;
    const { wants, question, events, showsInterest, thanks, refusal, endsAnyway }: PostAction = postActions[name];
    if (question && !(await page.ask(question(post)))) return false;
    if (events?.asked) reportEvent(events.asked, { postId });
    const origin = name === 'delete' ? originOf(post) : undefined;
    const end = await actOnPost({ name, postId, wanted: wants(post), origin });
    // Without a line the service has said nothing, and the user can press again.
    if (end.is === 'refused' && end.reply === undefined) {
      tellFailure(end);
      return false;
    }
    if (end.is === 'refused' && refusal) {
      const { title, text: meaning, close } = refusal();
      alert(title, meaning, [{ text: close }]);
    } else tellFailure(end);
    if (end.is === 'done' && thanks) thankFor(end.reply);
    // The user hears later how it ended.
    if (end.is === 'unclear') return true;
    if (events?.answered) reportEvent(events.answered, { postId });
    if (showsInterest) showInterest(post);
    return end.is === 'done' || endsAnyway === true;
  };

  const run = (name: PostActionName, post: FeedPost) => busy(() => perform(name, post), [name, post.postId].join());

  const show = (what: OpenSheet['what']) => (post: FeedPost) =>
    requireLogin(() => setOpen({ what, postId: post.postId }));

  const actions = {
    run,
    like: (post: FeedPost) =>
      requireLogin(() => {
        const like = () => void run(kind.like, post);
        // On the page of a single post, taps on its heart needn't wait for taps on others.
        if (isAlone) like();
        else taps.like(like);
      }),
    save: (post: FeedPost) => requireLogin(() => taps.save(() => void run('save', post))),
    follow: ({ username, isFollowing }: FeedPost['taggedUser'][number]) =>
      requireLogin(() => void follow(username, !isFollowing)),
    visit: ({ username, data }: PostPerson) =>
      requireLogin(() => navigate('PeopleProfilePage', { username, name: data.name })),
    openComments: (post: FeedPost) => requireLogin(() => navigate(kind.comments, { activity: post })),
    openLikes: (post: FeedPost) =>
      requireLogin(() => {
        if (kind.events) reportEvent(kind.events.likes, { postId: post.postId });
        if (post.reactions.likes_count > 0) navigate(kind.likes, { activity: post });
      }),
    openArticle: (post: FeedPost) => {
      const { newsDetails: url = '', source: title } = post.customFields;
      navigate('NewsWebView', { url, title, fromChat: true, news: post });
      showInterest(post);
    },
    /** Opens the comment bar; `emoji` is the index of a quick emoji with which the comment begins. */
    write: ({ postId }: FeedPost, emoji?: number) => requireLogin(() => setOpen({ what: 'comment', postId, emoji })),
    /** Returns whether the comment is there. */
    comment: async (post: FeedPost, comment: string) => {
      const { postId } = post;
      const isThere = !!(await addComment(kind.talk, post, comment, post.reactions.comments));
      if (!isThere) return false;
      if (kind.events) reportEvent(kind.events.comment, { postId });
      // Another sheet may be open by now, and stays.
      setOpen(now => (now?.what === 'comment' && now.postId === postId ? undefined : now));
      return true;
    },
    showOptions: show('options'),
    showTagged: show('tagged'),
    shareToChat: show('chat'),
  };

  const sheets = (
    <>
      <PostSheets
        open={open}
        post={list.items.find(({ postId }) => postId === open?.postId)}
        me={me}
        kind={kind}
        canHide={!isAlone}
        postType={postType}
        isBusy={busyWith.length > 0}
        actions={actions}
        // A late answer closes its own sheet, not what was opened since.
        onClose={() => setOpen(now => (now === open ? undefined : now))}
      />
      {loginPrompt}
    </>
  );
  return { actions, sheets };
}
