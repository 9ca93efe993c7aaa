/*
 * Shows a bottom sheet with a row of emojis above the comment field. The sheet is open as long as
 * there is a `postId`, and `Writer` is mounted only then. `Writer` holds the comment box, so typed
 * text and tapped emojis end up in the same place, and sending goes through the box to `onPost`.
 */
import { useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { space } from '@/config/theme';
import { useFirstFocus } from '@/platform/keyboard';
import { useText } from '@/translations/useText';
import { BottomSheet } from '../BottomSheet';
import type { Field } from '../GrowingField';
import { Text } from '../Text';
import { CommentField } from './CommentField';
import { useCommentBox } from './useCommentBox';

/** A card can open the comment bar with one of these, by its index. */
const quickEmojis = ['❤️', '🔥', '😍', '😘', '😂', '👻', '👍', '👎', '✌️', '👌', '🖐', '🙏'] as const;

type WriterProps = {
  postId: string;
  /** The index of the emoji that the comment begins with. 0 means none. */
  emoji?: number;
  /** Returns whether the comment has arrived. */
  onPost: (text: string) => Promise<boolean>;
};

type Props = Omit<WriterProps, 'postId'> & {
  /** `undefined` closes the bar. */
  postId: string | undefined;
  onDismiss: () => void;
};

/** Writes a comment without leaving the list. */
export function CommentInputModal({ postId, onDismiss, ...props }: Props) {
  const t = useText('newsFeed');
  // The `key` makes a new `Writer` for another post. The box fixes the place where it stores
  // unsent text on its first render, so a reused one would go on storing under the earlier post.
  return (
    <BottomSheet isVisible={postId !== undefined} onDismiss={onDismiss} label={t('addComment')}>
      {postId !== undefined && <Writer key={postId} postId={postId} {...props} />}
    </BottomSheet>
  );
}

function Writer({ postId, emoji, onPost }: WriterProps) {
  // The index 2 begins the comment with 😍, and 0 or no index adds nothing. An index past the end
  // reads `undefined`, for which the box's default of an empty string steps in.
  const writing = useCommentBox(postId, onPost, emoji ? quickEmojis[emoji] : '');
  const field = useRef<Field>(null);
  useFirstFocus(field);
  return (
    <View>
      <View style={styles.emojis}>
        {quickEmojis.map(each => (
          <Pressable
            key={each}
            role="button"
            onPress={() => {
              // Works on the text as it is at that moment, so two quick taps add two emojis. They
              // go to the end, wherever the cursor stands.
              writing.write(text => text + each);
              field.current?.focus();
            }}
            style={({ pressed }) => [styles.emoji, pressed && styles.pressed]}
          >
            <Text style={styles.face}>{each}</Text>
          </Pressable>
        ))}
      </View>
      <CommentField ref={field} writing={writing} />
    </View>
  );
}

const styles = StyleSheet.create({
  emojis: { flexDirection: 'row', paddingHorizontal: space.s },
  emoji: { flex: 1, height: 44, alignItems: 'center', justifyContent: 'center' },
  pressed: { transform: [{ scale: 1.25 }] },
  face: { fontSize: 20, lineHeight: 28 },
});
