import { Pressable, StyleSheet, View } from 'react-native';
import { color, space, type } from '@/config/theme';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { Avatar } from '../chat/Avatar';
import { IconButton } from '../IconButton';
import { Text } from '../Text';
import { relativeTime } from './age';
import { Caption } from './Caption';
import { CardFrame } from './CardFrame';
import { CardMedia } from './CardMedia';
import { Comments } from './Comments';
import { lookOf } from './cardLook';
import { LikeButton } from './LikeButton';
import type { FeedPost } from './post';
import { ShownPost, useShownPost } from './shownPost';
import { type OwnActions, useCardActions } from './useCardActions';
import type { CardActions } from './usePostActions';
import { words } from './words';

type Props = {
  post: FeedPost;
  actions: CardActions;
  /** Its film or video may play. */
  isInView: boolean;
  /** Whoever comes from a chat with the author isn't led to their profile. */
  isFromChat?: boolean;
};

/** One post: whose it is, what it shows, and what people say to it. */
export function PostCard({ post, actions, isInView, isFromChat = false }: Props) {
  const look = lookOf(post);
  const own = useCardActions(post, actions);
  return (
    <ShownPost value={{ post, look }}>
      <CardFrame label={look.from.name}>
        <View style={styles.header}>
          <Author actions={own} isFromChat={isFromChat} />
          <More actions={own} />
        </View>
        <CardMedia actions={own} isInView={isInView} />
        <Reactions actions={own} />
        <Likes actions={own} />
        <Caption actions={own} />
        {post.showComments && <Comments actions={own} />}
        <Age />
      </CardFrame>
    </ShownPost>
  );
}

type PartProps = { actions: OwnActions };

function Author({ actions, isFromChat }: PartProps & { isFromChat: boolean }) {
  const canVisit = useShownPost().look.from.profile !== undefined && !isFromChat;
  return (
    <Pressable
      role={canVisit ? 'button' : undefined}
      disabled={!canVisit}
      onPress={actions.visitAuthor}
      style={styles.author}
    >
      <AuthorPicture />
      <AuthorNames />
    </Pressable>
  );
}

const AuthorPicture = () => <Avatar uri={useShownPost().look.from.picture} size={36} />;

function AuthorNames() {
  const { post, look } = useShownPost();
  return (
    <View style={styles.names}>
      <Text numberOfLines={1} style={styles.name}>
        {look.from.name}
      </Text>
      {post.location !== '' && (
        <Text numberOfLines={1} style={styles.place}>
          {post.location}
        </Text>
      )}
    </View>
  );
}

function More({ actions }: PartProps) {
  const w = useWords(words);
  return <IconButton icon="dots-horizontal" label={w('more')} onPress={actions.showOptions} />;
}

function Reactions({ actions }: PartProps) {
  const w = useWords(words);
  const { post, look } = useShownPost();
  const { own_like, bookmark } = post.reactions;
  return (
    <View style={styles.reactions}>
      <LikeButton isLiked={own_like} label={w('like')} onPress={actions.like} />
      {post.showComments && <IconButton icon="message-outline" label={w('comment')} onPress={actions.openComments} />}
      <IconButton icon="send-outline" label={w('share')} onPress={actions.shareToChat} />
      <View style={styles.end}>
        {look.source ? (
          <Text numberOfLines={1} style={styles.source}>{`Source:${look.source}`}</Text>
        ) : (
          <IconButton
            icon={bookmark ? 'bookmark' : 'bookmark-outline'}
            label={w('save')}
            isOn={bookmark}
            onPress={actions.save}
          />
        )}
      </View>
    </View>
  );
}

function Likes({ actions }: PartProps) {
  const t = useText('kavelaFeed');
  const { likes_count } = useShownPost().post.reactions;
  if (likes_count === 0) return null;
  return (
    <Text role="link" onPress={actions.openLikes} style={styles.likes}>
      {`${likes_count} ${likes_count > 1 ? t('likes') : 'Like'}`}
    </Text>
  );
}

function Age() {
  const t = useText('kavelaFeed');
  return <Text style={styles.age}>{relativeTime(useShownPost().post.createdAt, Date.now(), t)}</Text>;
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', paddingLeft: space.m, paddingRight: space.xs },
  author: { flex: 1, minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: space.s + 2 },
  names: { flex: 1 },
  name: { ...type.body, lineHeight: 20, fontWeight: '600', color: color.text },
  place: { ...type.small, color: color.muted },
  reactions: { height: 48, flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.xs },
  end: { flex: 1, alignItems: 'flex-end' },
  source: { ...type.label, fontWeight: 'bold', color: color.text, paddingRight: space.s },
  likes: {
    ...type.body,
    fontWeight: '600',
    color: color.text,
    alignSelf: 'flex-start',
    paddingHorizontal: space.m,
    paddingBottom: space.xs,
  },
  age: { ...type.small, color: color.muted, paddingHorizontal: space.m, paddingTop: space.s },
});
