import { Pressable, StyleSheet, View } from 'react-native';
import { color, space, type } from '@/config/theme';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { Avatar } from '../chat/Avatar';
import { IconButton } from '../IconButton';
import { Text } from '../Text';
import { relativeTime } from './age';
import { Caption } from './Caption';
import { CardMedia, WIDEST } from './CardMedia';
import { Comments } from './Comments';
import { type CardLook, lookOf } from './cardLook';
import { LikeButton } from './LikeButton';
import type { FeedPost } from './post';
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
    <View role="article" aria-label={look.from.name} style={styles.card}>
      <Header post={post} look={look} actions={own} isFromChat={isFromChat} />
      <CardMedia post={post} look={look} actions={own} isInView={isInView} />
      <Reactions post={post} look={look} actions={own} />
      <Caption post={post} look={look} actions={own} />
      {post.showComments && <Comments post={post} actions={own} />}
      <Age of={post.createdAt} />
    </View>
  );
}

type PartProps = { post: FeedPost; look: CardLook; actions: OwnActions };

function Header({ post, look, actions, isFromChat }: PartProps & { isFromChat: boolean }) {
  const w = useWords(words);
  const { name, picture, profile } = look.from;
  return (
    <View style={styles.header}>
      <Pressable
        role={profile && !isFromChat ? 'button' : undefined}
        disabled={!profile || isFromChat}
        onPress={() => profile && actions.visit(profile)}
        style={styles.author}
      >
        <Avatar uri={picture} size={36} />
        <View style={styles.names}>
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          {post.location !== '' && (
            <Text numberOfLines={1} style={styles.place}>
              {post.location}
            </Text>
          )}
        </View>
      </Pressable>
      <IconButton icon="dots-horizontal" label={w('more')} onPress={actions.showOptions} />
    </View>
  );
}

function Reactions({ post, look, actions }: PartProps) {
  const t = useText('kavelaFeed');
  const w = useWords(words);
  const { own_like, likes_count, bookmark } = post.reactions;
  return (
    <>
      <View style={styles.reactions}>
        <LikeButton isLiked={own_like} label={w('like')} onPress={actions.like} />
        {post.showComments && <IconButton icon="message-outline" label={w('comment')} onPress={actions.openComments} />}
        <IconButton icon="send-outline" label={w('share')} onPress={actions.shareToChat} />
        <View style={styles.end}>
          {look.source ? (
            <Text numberOfLines={1} style={styles.source}>
              Source:{look.source}
            </Text>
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
      {likes_count > 0 && (
        <Text role="link" onPress={actions.openLikes} style={styles.likes}>
          {likes_count} {likes_count > 1 ? t('likes') : 'Like'}
        </Text>
      )}
    </>
  );
}

function Age({ of }: { of: string }) {
  const t = useText('kavelaFeed');
  return <Text style={styles.age}>{relativeTime(of, Date.now(), t)}</Text>;
}

const styles = StyleSheet.create({
  card: {
    width: '100%',
    maxWidth: WIDEST,
    alignSelf: 'center',
    paddingBottom: space.l,
    backgroundColor: color.surface,
  },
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
