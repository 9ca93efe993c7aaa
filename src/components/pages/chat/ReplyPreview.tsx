/*
 * Shows the author and a short form of the message being answered, above a button that ends the
 * reply. The message is read by a live query, so the strip follows changes in the database and
 * calls `close` once the message is no longer found.
 */
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { text } from '@/api/read';
import { useContactNames } from '@/chat/ContactNames';
import { cleanQuotedText } from '@/chat/messageText';
import { IconButton } from '@/components/organism/IconButton';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { useLiveQuery } from '@/database/useLiveQuery';
import { useAppSelector } from '@/store/store';
import { useWords } from '@/translations/words';
import { stillOf } from './message';
import { StillView } from './StillView';
import { words } from './words';

/** Shows the message that is being answered. It closes by itself when that message is deleted. */
export function ReplyPreview({ id, close }: { id: string; close: () => void }) {
  const w = useWords(words);
  const nameOf = useContactNames();
  const { themeColor } = useEdition();
  const user = useAppSelector(({ userData }) => userData.user);
  const found = useLiveQuery('messages', { where: { id } });
  // While the query has no result yet, `found` is undefined and this stays false. Only an empty
  // result counts as gone, otherwise the preview would close as soon as it opened.
  const isGone = found?.length === 0;
  // Lets the effect call the latest `close` without depending on it, so a new function from the
  // parent doesn't run the effect again.
  const end = useEffectEvent(close);
  useEffect(() => {
    if (isGone) end();
  }, [isGone]);

  const message = found?.[0];
  // Covers loading, a deleted message and one without an author.
  if (!message?.u) return null;
  const { u, msg, attachments } = message;
  const [attachment] = attachments ?? [];
  const still = stillOf(attachment, user);
  // The phone book's name comes first, then the author's own name, then the user name. With an
  // image attached, the text is left out.
  return (
    <View style={styles.strip}>
      <View style={[styles.message, { borderLeftColor: themeColor }]}>
        <Text numberOfLines={1} style={[styles.author, { color: themeColor }]}>
          {nameOf(text(u.username)) || u.name || u.username}
        </Text>
        {!attachment?.image_url && (
          <Text numberOfLines={2} style={styles.text}>
            {msg === null ? 'No message' : cleanQuotedText(msg)}
          </Text>
        )}
      </View>
      {still && <StillView still={still} size={40} />}
      <IconButton icon="close" label={w('noReply')} color={color.muted} onPress={close} />
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingLeft: 10,
    paddingVertical: 6,
    borderTopWidth: 1,
    borderTopColor: color.line,
    backgroundColor: color.surface,
  },
  message: {
    flex: 1,
    borderLeftWidth: 4,
    borderRadius: radius.s,
    paddingHorizontal: space.s,
    paddingVertical: 6,
    backgroundColor: color.ground,
  },
  author: { ...type.label, fontWeight: '700' },
  text: { ...type.label, color: color.muted },
});
