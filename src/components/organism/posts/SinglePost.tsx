/*
 * Loads one post, draws it with the caller's `card` and connects it to the same post actions that
 * lists use. To fit them, the post is offered as a list of one item, and changes to it are written
 * back into the loaded reply.
 */
import type { ReactElement } from 'react';
import { ScrollView } from 'react-native';
import { Waiting } from '@/components/Layout/Waiting';
import { Gone } from '../Gone';
import { LoadFailure } from '../LoadFailure';
import { useReply } from '../loading/useReply';
import { type PostKind, postKinds } from './kinds';
import type { FeedPost } from './post';
import { postNow, type ShownBy } from './postNow';
import { type CardActions, usePostActions } from './usePostActions';

type Props<Post> = {
  postId: string;
  kind?: PostKind;
  from: ShownBy;
  read: (value: unknown) => Post | undefined;
  card: (post: Post, actions: CardActions) => ReactElement;
  /** The text for a post that the service doesn't show any more. */
  gone: string;
  onLeave: () => void;
};

/** One post on a page of its own. */
export function SinglePost<Post extends FeedPost>(props: Props<Post>) {
  const { postId, kind = postKinds.posts, from, read, card, gone, onLeave } = props;
  // Has three outcomes: `{}` for a post that is gone, `{ post }` for a readable one, and
  // `undefined` when `read` can't use the answer, so that this isn't taken for a deleted post.
  const load = async (signal: AbortSignal): Promise<{ post?: Post } | undefined> => {
    const now = await postNow(from, postId, signal);
    if (now === 'gone') return {};
    const post = read(now);
    return post && { post };
  };
  const { data, isLoading, reload, edit } = useReply(load);
  const post = data?.post;
  const { actions, sheets } = usePostActions(
    {
      items: post ? [post] : [],
      // Works on the reply as it is at that moment, not on the `post` of this render, so changes
      // in quick succession build on each other.
      change: (id, change) => id === postId && edit(now => (now.post ? { post: change(now.post) } : now)),
      // With its only post removed the page has nothing to show, so it is left.
      remove: id => id === postId && onLeave(),
    },
    { kind, isAlone: true },
  );

  // The order matters: no reply means waiting or failure, while a reply without a post means gone.
  if (!data) return isLoading ? <Waiting /> : <LoadFailure ground="light" onRetry={reload} />;
  if (!post) return <Gone onLeave={onLeave}>{gone}</Gone>;
  return (
    <>
      <ScrollView showsVerticalScrollIndicator={false}>{card(post, actions)}</ScrollView>
      {sheets}
    </>
  );
}
