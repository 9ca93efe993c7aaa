/*
 * Draws one row of the suggestions for "@" and hands the whole item back when pressed. The
 * username decides between a group word and a person with an avatar.
 */
import { Pressable, StyleSheet } from 'react-native';
import { userAvatar } from '@/api/avatar';
import { Avatar } from '@/components/organism/chat/Avatar';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';
import type { Callable } from './mentions';

const groups: Record<string, string> = { all: 'Notify all in this room', here: 'Notify active in this room' };

/** A person who can be mentioned, or a word that mentions many at once. */
export function MentionItem({ item, onPress }: { item: Callable; onPress: (item: Callable) => void }) {
  const { username, name } = item;
  const group = groups[username];
  return (
    <Pressable
      role="button"
      onPress={() => onPress(item)}
      style={({ pressed }) => [styles.row, pressed && { backgroundColor: color.ground }]}
    >
      {group ? (
        <Text style={styles.called}>@{username}</Text>
      ) : (
        <Avatar uri={userAvatar(username || name || '')} size={28} />
      )}
      <Text numberOfLines={1} style={styles.name}>
        {group ?? (name || username)}
      </Text>
    </Pressable>
  );
}

/**
 * With rows of 50, the composer's list of at most 225 shows four and a half of them.
 */
const styles = StyleSheet.create({
  row: { height: 50, flexDirection: 'row', alignItems: 'center', gap: space.s, paddingHorizontal: space.l },
  called: { ...type.body, fontWeight: '700', color: color.text },
  name: { ...type.body, flexShrink: 1, color: color.text },
});
