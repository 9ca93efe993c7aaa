/*
 * Draws a row with the user's own picture, a growing text field and a text button. It keeps no
 * text itself: each change goes to `write` of the comment box that the caller passes in, and comes
 * back as `text`. The button and the handler from `sendKey` get the same `submit`, so both ways of
 * sending follow the same checks.
 */
import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, space } from '@/config/theme';
import { sendKey } from '@/platform/keyboard';
import type { Language } from '@/platform/locale/language';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { Button } from '../Button';
import { Avatar } from '../chat/Avatar';
import { type Field, GrowingField } from '../GrowingField';
import type { useCommentBox } from './useCommentBox';

type Props = { writing: ReturnType<typeof useCommentBox>; language?: Language; ref?: Ref<Field> };

/** The field for writing a comment. The Return key does what the button does. */
export function CommentField({ writing: { text, write, submit, isSending }, language, ref }: Props) {
  const t = useText('commentDetails', language);
  const ownPicture = useAppSelector(state => state.stream.profileImage);
  // Spaces and line breaks alone count as blank, which is the test that `submit` makes too. The
  // box is emptied as soon as a comment goes out, so the text is blank while sending as well; that
  // is why the tint below also looks at `isSending`.
  const isBlank = !text.trim();
  return (
    <View style={styles.row}>
      <View style={styles.picture}>
        <Avatar uri={ownPicture} size={30} />
      </View>
      <View style={styles.frame}>
        <GrowingField
          ref={ref}
          value={text}
          onChangeText={next => write(() => next)}
          placeholder={t('addComment')}
          lines={3}
          {...sendKey(submit)}
        />
      </View>
      <Button
        title={t('post')}
        look="text"
        tint={isBlank && !isSending ? color.muted : undefined}
        busy={isSending}
        disabled={isBlank}
        onPress={submit}
        style={styles.post}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: space.s, paddingVertical: space.s, paddingLeft: space.m },
  picture: { height: 44, justifyContent: 'center' },
  frame: {
    flex: 1,
    flexDirection: 'row',
    overflow: 'hidden',
    borderRadius: 22,
    borderWidth: 1,
    borderColor: color.line,
  },
  post: { minHeight: 44, minWidth: 64, paddingHorizontal: space.m },
});
