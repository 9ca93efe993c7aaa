/*
 * Renders a comment with its writer's picture and name, its age and likes below, and a heart
 * beside it. It changes nothing itself: a tap opens the profile, while a like or a report goes to
 * the caller's callbacks, and a new `comment` prop brings the result back. The heart stands
 * outside the pressable text, so that liking doesn't open the profile too.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { color, space, type } from '@/config/theme';
import type { Language } from '@/platform/locale/language';
import { inSentence } from '@/translations/inSentence';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { Avatar } from '../chat/Avatar';
import { IconButton } from '../IconButton';
import { openProfile } from '../people/PersonRow';
import { relativeTime } from '../posts/age';
import type { PostComment } from '../posts/post';
import { Text } from '../Text';
import { words } from './words';

type Props = { comment: PostComment; language?: Language; onLike: () => void; onReport: () => void };

/** A comment. A tap opens its writer's profile; holding it down reports it. */
export function CommentRow({ comment, language, onLike, onReport }: Props) {
  // The age is worded with `t`, which is given no page language, while the word after the number
  // of likes comes from `inPage`, which is. The two can differ under news, whose page keeps to
  // English.
  const t = useText('commentDetails');
  const inPage = useText('commentDetails', language);
  const w = useWords(words);
  const { from_user, own_like, likes_count, createdAt } = comment;
  // Without likes this is `false`, and `filter(Boolean)` below drops it, so that no gap trails the
  // age. With 3 likes it is the 3, a space and the word.
  const likes = likes_count > 0 && `${likes_count} ${inPage('likes')}`;
  return (
    <View style={styles.row}>
      <Pressable
        role="button"
        onPress={() => openProfile(from_user)}
        onLongPress={onReport}
        style={({ pressed }) => [styles.comment, pressed && styles.pressed]}
      >
        <Avatar uri={from_user.data.profileImage} size={35} />
        <View style={styles.texts}>
          <Text style={styles.text}>
            <Text style={styles.name}>{inSentence(from_user.data.name)}</Text> {comment.comment}
          </Text>
          <Text style={styles.below}>
            {[relativeTime(createdAt, Date.now(), t), likes].filter(Boolean).join('    ')}
          </Text>
        </View>
      </Pressable>
      <IconButton
        icon={own_like ? 'heart' : 'heart-outline'}
        label={w('like')}
        isOn={own_like}
        size={18}
        color={color.danger}
        onPress={onLike}
        style={styles.heart}
      />
    </View>
  );
}

/**
 * `comment` and `texts` take the width that is left over, so a long comment wraps and doesn't push
 * the heart out of the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingLeft: space.m, paddingRight: space.xs },
  comment: { flex: 1, flexDirection: 'row', gap: space.m, paddingVertical: space.s },
  pressed: { opacity: 0.6 },
  texts: { flex: 1, gap: 2 },
  text: { ...type.body, lineHeight: 20, color: color.text },
  name: { fontWeight: '600' },
  /** Beside the first line, however many there are. */
  heart: { marginTop: 3 },
  below: { ...type.small, color: color.muted },
});
