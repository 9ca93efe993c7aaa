import { edition } from '@/config/edition';
import { settings } from '@/config/settings';
import { reportEvent } from '@/platform/analytics';
import { share } from '@/platform/share';
import { Contacts } from '../chat/Contacts';
import { CommentInputModal } from '../comments/CommentInputModal';
import type { PostKind } from './kinds';
import { type PostOption, PostOptionsModal } from './PostOptionsModal';
import type { FeedPost } from './post';
import type { PostType } from './sharePostForm';
import { TaggedPeople } from './TaggedPeople';
import type { CardActions } from './usePostActions';
import { useRepost } from './useRepost';

/** `emoji`: the index of a quick emoji with which the comment begins. */
export type OpenSheet = { what: 'options' | 'tagged' | 'chat' | 'comment'; postId: string; emoji?: number };

type Props = {
  open: OpenSheet | undefined;
  /** The post of the open sheet, as it is now; `undefined` while nothing is open. */
  post: FeedPost | undefined;
  me: string;
  kind: PostKind;
  canHide: boolean;
  /** The type that a repost gets; left out, the service's usual one. */
  postType?: PostType;
  isBusy: boolean;
  actions: CardActions;
  onClose: () => void;
};

/** The sheets that open over the posts: menu, tagged people, sharing and the comment bar. */
export function PostSheets({ open, post, me, kind, canHide, postType, isBusy, actions, onClose }: Props) {
  const { repostIt, isReposting } = useRepost(postType);
  const only = (which: OpenSheet['what']) => (open?.what === which ? post : undefined);

  const shareLink = async ({ postId }: FeedPost) => {
    const url = `${settings.publicSite}/post/${edition().variant}?postId=${encodeURIComponent(postId)}`;
    const isShared = await share({ message: '', title: 'Share post', url });
    onClose();
    if (isShared) reportEvent('share_kavela_post', { postId });
  };
  const choose = async (option: PostOption) => {
    if (!post) return;
    if (option === 'share') return shareLink(post);
    const isOver = option === 'repost' ? repostIt(post) : actions.run(option, post);
    if (await isOver) onClose();
  };

  const spokenTo = only('comment');

  return (
    <>
      <CommentInputModal
        postId={spokenTo?.postId}
        emoji={open?.emoji}
        onPost={async comment => spokenTo !== undefined && actions.comment(spokenTo, comment)}
        onDismiss={onClose}
      />
      <PostOptionsModal
        post={only('options')}
        me={me}
        canHide={canHide}
        isBusy={isBusy}
        isReposting={isReposting}
        onChoose={choose}
        onDismiss={onClose}
      />
      <TaggedPeople post={only('tagged')} kind={kind} me={me} actions={actions} onDismiss={onClose} />
      <Contacts post={only('chat')} hideModal={onClose} />
    </>
  );
}
