import { Pressable, StyleSheet, View } from 'react-native';
import { useEdition } from '@/config/edition';
import { color, space } from '@/config/theme';
import { Image } from '../Image';
import { Text } from '../Text';
import { Avatar } from './Avatar';

type Props = {
  onPress?: () => void;
  ImageUrl?: string;
  ProfileName?: string;
  /** The second line. */
  LastChat?: string | null;
  unread?: number | null;
  /** A chat can be started with this person. */
  imageRight?: boolean;
  /** For screen readers: whether this person is picked. */
  isPicked?: boolean;
  showBorder?: boolean;
};

export const CHAT_ROW = 60;

/** A person or a room in a list. */
export function Chat({ onPress, ImageUrl, ProfileName, LastChat, unread, imageRight, isPicked, showBorder }: Props) {
  const { themeColor } = useEdition();
  const weight = unread ? '800' : '500';
  return (
    <Pressable
      role="button"
      aria-pressed={isPicked}
      disabled={!onPress}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <Avatar uri={ImageUrl} />
      <View style={[styles.content, showBorder && styles.border]}>
        <View style={styles.texts}>
          <Text numberOfLines={1} style={[styles.title, { fontWeight: weight }]}>
            {ProfileName}
          </Text>
          {LastChat ? (
            <Text numberOfLines={2} style={[styles.second, unread ? styles.bold : undefined]}>
              {LastChat}
            </Text>
          ) : null}
        </View>
        {imageRight && (
          <Image source={require('@/resource/icons/new_chat_white.png')} tintColor={themeColor} style={styles.start} />
        )}
        {unread ? (
          <View style={styles.badge}>
            <Text style={styles.count}>{unread}</Text>
          </View>
        ) : null}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { height: CHAT_ROW, flexDirection: 'row', alignItems: 'center', gap: space.m, paddingLeft: space.l },
  pressed: { backgroundColor: color.ground },
  content: { flex: 1, height: '100%', flexDirection: 'row', alignItems: 'center', gap: space.m, paddingRight: space.l },
  border: { borderBottomWidth: 1, borderBottomColor: '#F0F0F0' },
  texts: { flex: 1 },
  // Names in every script begin beside the picture.
  title: { fontSize: 16, lineHeight: 21, color: '#3F4040', textAlign: 'left' },
  second: { fontSize: 12, lineHeight: 15, color: color.muted, textAlign: 'left' },
  bold: { fontWeight: 'bold', color: '#3F4040' },
  start: { width: 20, height: 20 },
  badge: {
    minWidth: 22,
    height: 22,
    borderRadius: 11,
    paddingHorizontal: 6,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FFBC46',
  },
  count: { fontSize: 12, lineHeight: 16, fontWeight: 'bold', color: color.text },
});
