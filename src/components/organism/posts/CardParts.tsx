/*
 * Holds the pieces from which a post's card is put together: the author's head, the row of
 * reactions, the count of likes and the age. The pieces take no post as a prop but read it with
 * useShownPost, so they have to stand where that hook can find one. What a tap does comes in from
 * outside as actions, apart from the extra buttons that a parent passes as children. Pieces with
 * nothing to show, such as a count of zero likes, leave no gap.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { color, pressedLine, space, type } from '@/config/theme';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { Avatar } from '../chat/Avatar';
import { IconButton } from '../IconButton';
import { Text } from '../Text';
import { relativeTime } from './age';
import { LikeButton } from './LikeButton';
import { useShownPost } from './shownPost';
import type { OwnActions } from './useCardActions';
import { words } from './words';

export type PartProps = { actions: OwnActions };

/**
 * The children are required here, while the reaction bar can do without them.
 */
type HeadProps = PartProps & {
  /** The user comes from a chat with the author, so the author's name doesn't lead to their profile. */
  isFromChat?: boolean;
  /** More buttons for the post's head. */
  children: ReactNode;
};

/** A post's author, with more buttons beside the name. */
export const Head = ({ children, ...props }: HeadProps) => (
  <View style={styles.header}>
    <Author {...props} />
    {children}
  </View>
);

function Author({ actions, isFromChat = false }: Omit<HeadProps, 'children'>) {
  // Both conditions have to hold: the author has a profile, and the user hasn't just come from a
  // chat with them. Otherwise the press is disabled and the button role is dropped too, so a
  // screen reader doesn't announce a button that does nothing.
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

/**
 * Reads the post itself, like the names beside it, so the author's row only has to deal with the
 * press.
 */
const AuthorPicture = () => <Avatar uri={useShownPost().look.from.picture} size={36} />;

function AuthorNames() {
  // An empty place drops the second line, and the name is then centred alone in the row. Each is
  // cut to one line, which keeps the head's height steady.
  const { from, place } = useShownPost().look;
  return (
    <View style={styles.names}>
      <Text numberOfLines={1} style={styles.name}>
        {from.name}
      </Text>
      {place !== '' && (
        <Text numberOfLines={1} style={styles.place}>
          {place}
        </Text>
      )}
    </View>
  );
}

/** The buttons to like, comment on and share a post. The children stand at the other end. */
export function ReactionBar({ actions, children }: PartProps & { children?: ReactNode }) {
  const w = useWords(words);
  // A post can switch off its comments; only that button goes then, and the others move up. The
  // box at the end is drawn even without children and takes the space left over.
  const { reactions, showComments } = useShownPost().post;
  return (
    <View style={styles.reactions}>
      <LikeButton isLiked={reactions.own_like} label={w('like')} onPress={actions.like} />
      {showComments && <IconButton icon="message-outline" label={w('comment')} onPress={actions.openComments} />}
      <IconButton icon="send-outline" label={w('share')} onPress={actions.shareToChat} />
      <View style={styles.end}>{children}</View>
    </View>
  );
}

/** `one` is the word for a single like, where the texts have none. */
export function Likes({ actions, one }: PartProps & { one?: string }) {
  const t = useText('kavelaFeed');
  const { likes_count } = useShownPost().post.reactions;
  // The texts have only a plural, so a single like uses the word passed as `one` if there is one.
  // With "like", a count of 1 gives "1 like"; without it, or for 2, the count is followed by the
  // translated plural.
  if (likes_count === 0) return null;
  return (
    <Text role="link" onPress={actions.openLikes} style={styles.likes}>
      {`${likes_count} ${(likes_count === 1 && one) || t('likes')}`}
    </Text>
  );
}

export function Age() {
  const t = useText('kavelaFeed');
  // The clock is read while rendering and no timer runs, so the age shown moves on only when
  // something renders it again.
  return <Text style={styles.age}>{relativeTime(useShownPost().post.createdAt, Date.now(), t)}</Text>;
}

/**
 * The author's part takes all the width that the head's buttons leave, which pushes them to the
 * right edge and makes the free space beside the name pressable.
 */
const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', paddingLeft: space.m, paddingRight: space.xs },
  author: { flex: 1, minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: space.s + 2 },
  names: { flex: 1 },
  name: { ...type.body, lineHeight: 20, fontWeight: '600', color: color.text },
  place: { ...type.small, color: color.muted },
  reactions: { height: 48, flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.xs },
  end: { flex: 1, alignItems: 'flex-end' },
  likes: {
    ...type.body,
    fontWeight: '600',
    color: color.text,
    alignSelf: 'flex-start',
    paddingHorizontal: space.m,
    ...pressedLine,
  },
  age: { ...type.small, color: color.muted, paddingHorizontal: space.m, paddingTop: space.s },
});
