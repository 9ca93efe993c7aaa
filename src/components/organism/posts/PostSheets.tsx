import { StyleSheet, View } from 'react-native';
import { edition } from '@/config/edition';
import { settings } from '@/config/settings';
import { color, space, type } from '@/config/theme';
import { reportEvent } from '@/platform/analytics';
import { share } from '@/platform/share';
import { useText } from '@/translations/useText';
import { BottomSheet } from '../BottomSheet';
import { Text } from '../Text';
import { type PostOption, PostOptionsModal } from './PostOptionsModal';
import type { FeedPost } from './post';
import { TaggedPeople } from './TaggedPeople';
import type { CardActions } from './usePostActions';

export type OpenSheet = { what: 'options' | 'tagged' | 'chat'; postId: string };

type Props = {
  what: OpenSheet['what'] | undefined;
  /** As it is now; without one nothing is open. */
  post: FeedPost | undefined;
  me: string;
  canHide: boolean;
  isBusy: boolean;
  actions: CardActions;
  onClose: () => void;
};

/** What opens over the posts, for whichever of them it is. */
export function PostSheets({ what, post, me, canHide, isBusy, actions, onClose }: Props) {
  const t = useText('app');
  const only = (which: OpenSheet['what']) => (what === which ? post : undefined);

  const shareLink = async ({ postId }: FeedPost) => {
    const url = `${settings.publicSite}/post/${edition().variant}?postId=${encodeURIComponent(postId)}`;
    const isShared = await share({ message: '', title: 'Share post', url });
    onClose();
    if (isShared) reportEvent('share_kavela_post', { postId });
  };
  const choose = async (option: PostOption) => {
    if (!post) return;
    if (option === 'share') return shareLink(post);
    if (await actions.run(option, post)) onClose();
  };

  return (
    <>
      <PostOptionsModal
        post={only('options')}
        me={me}
        canHide={canHide}
        isBusy={isBusy}
        onChoose={choose}
        onDismiss={onClose}
      />
      <TaggedPeople post={only('tagged')} me={me} actions={actions} onDismiss={onClose} />
      <BottomSheet isVisible={only('chat') !== undefined} onDismiss={onClose} label={t('share')}>
        <View style={styles.later}>
          <Text role="heading" style={styles.title}>
            {t('notBuiltTitle')}
          </Text>
          <Text style={styles.text}>{t('notBuilt')}</Text>
        </View>
      </BottomSheet>
    </>
  );
}

const styles = StyleSheet.create({
  later: { minHeight: 170, alignItems: 'center', justifyContent: 'center', gap: space.s, padding: space.xl },
  title: { ...type.heading, color: color.text },
  text: { ...type.body, color: color.muted, textAlign: 'center' },
});
