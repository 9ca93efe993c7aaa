/*
 * Shows a few of a post's comments and, below them, a row for writing a new one. The comments come
 * from the post at hand, the user's own picture from the store. No text is typed here: a tap calls
 * actions.write, without an argument from the field or with an emoji's index from one of the
 * shortcuts. The row for writing stays when there are no comments yet.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { color, pressedLine, reach, space, type } from '@/config/theme';
import { useAppSelector } from '@/store/store';
import { inSentence } from '@/translations/inSentence';
import { useText } from '@/translations/useText';
import { Avatar } from '../chat/Avatar';
import { Text } from '../Text';
import { previewed } from './cardLook';
import { useShownPost } from './shownPost';
import type { OwnActions } from './useCardActions';

/** Emojis with their indexes among the quick emojis of the comment bar. */
const shortcuts = [
  ['🔥', 1],
  ['👍', 6],
] as const;

/** The latest comments, and the field that opens the comment bar. */
export const Comments = ({ actions }: { actions: OwnActions }) => (
  <View style={styles.space}>
    <Latest actions={actions} />
    <Write actions={actions} />
  </View>
);

function Latest({ actions }: { actions: OwnActions }) {
  const t = useText('kavelaFeed');
  // The count is shown as the post gives it and isn't taken from the list's length, so the link
  // can name more comments than there are rows.
  const { comments, comments_count } = useShownPost().post.reactions;
  // Drops the link to all comments together with the rows, even if the count isn't zero.
  if (comments.length === 0) return null;
  return (
    <>
      <Text role="link" style={styles.all} onPress={actions.openComments}>
        {`${t('viewAll')} ${comments_count} ${t('comments')}`}
      </Text>
      {previewed(comments).map(({ comment, from_user }, row) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: rows hold nothing, and lists use them again for other posts
        <Text key={row} numberOfLines={2} style={styles.text}>
          <Text role="link" style={styles.name} onPress={() => actions.visit(from_user)}>
            {inSentence(from_user.data.name)}
          </Text>
          {` ${comment}`}
        </Text>
      ))}
    </>
  );
}

/**
 * The presses are wrapped in functions of their own, because a handler passed directly would get
 * the press event as its first argument, where write takes an emoji's index. The fire emoji thus
 * calls write(1), the thumb write(6).
 */
function Write({ actions }: { actions: OwnActions }) {
  const t = useText('kavelaFeed');
  // Selects just the picture's address, so other changes in the store don't render this row again.
  const ownPicture = useAppSelector(state => state.stream.profileImage);
  return (
    <View style={styles.own}>
      <Pressable role="button" onPress={() => actions.write()} style={styles.write}>
        <Avatar uri={ownPicture} size={26} />
        <Text style={styles.hint}>{t('addComment')}</Text>
      </Pressable>
      {shortcuts.map(([emoji, place]) => (
        <Pressable key={emoji} role="button" onPress={() => actions.write(place)} style={styles.short}>
          <Text style={styles.emoji}>{emoji}</Text>
        </Pressable>
      ))}
    </View>
  );
}

/**
 * The field's part grows to fill the row, and the emojis keep a width of 28 each, so they stay
 * lined up at the right.
 */
const styles = StyleSheet.create({
  space: { paddingHorizontal: space.m },
  all: { ...type.label, color: color.muted, alignSelf: 'flex-start', ...pressedLine },
  text: { ...type.body, color: color.text },
  name: { fontWeight: '600' },
  own: { flexDirection: 'row', alignItems: 'center', gap: space.m, paddingTop: space.xs },
  write: { flex: 1, minHeight: 40, flexDirection: 'row', alignItems: 'center', gap: space.s },
  hint: { ...type.label, color: color.muted },
  emoji: { width: 28, fontSize: 18, lineHeight: 28, textAlign: 'center' },
  short: reach(6),
});
