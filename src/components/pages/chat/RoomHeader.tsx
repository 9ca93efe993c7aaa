/*
 * Draws the bar above a chat, with the way back, picture, title, status line and menu button.
 * Values come from the stored room where it is loaded and from the page's parameters until then,
 * so the bar can be drawn before the room is known. In a room of type `d`, pressing the names
 * looks up the contact and opens its page.
 */
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Avatar } from '@/components/organism/chat/Avatar';
import { roomImage } from '@/components/organism/chat/roomLook';
import { IconButton } from '@/components/organism/IconButton';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, space } from '@/config/theme';
import { AppDatabase } from '@/database/AppDatabase';
import type { SubscriptionRecord } from '@/database/tables';
import { type OwnPage, type Params, usePage } from '@/navigation/go';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { useRoomStatus } from './useRoomStatus';
import { words } from './words';

type Props = {
  title: string;
  params: Params<'ChatPage'>;
  room?: SubscriptionRecord;
  t: string;
  onBack: () => void;
  /**
   * Without it, the menu button isn't drawn.
   */
  onPressMore?: () => void;
  /** An action from the room's menu is still running. */
  isWaiting: boolean;
};

/** Opens the page of the other person, if they are in the phone book. */
async function openContact(page: OwnPage, userName: string) {
  // Without a match in the phone book, the press does nothing. The user name itself is passed on
  // as `phone`.
  const [contact] = await AppDatabase.active.fetch('contacts', { where: { userName }, limit: 1 });
  if (contact) page.open('DetailUser', { phone: userName });
}

/** The header of a room: its name, and what the people in it are doing. */
export function RoomHeader({ title, params, room, t, onBack, onPressMore, isWaiting }: Props) {
  const text = useText('app');
  const page = usePage();
  const w = useWords(words);
  const { themeColor } = useEdition();
  const { top } = useSafeAreaInsets();
  const { rid, image } = params;
  // If neither source has a name, this is empty and the names can't be pressed.
  const userName = room?.name ?? params.userName ?? '';
  const status = useRoomStatus({ rid, t, userName });
  // Built once, then placed in a pressable or a plain view below. The picture comes from the room
  // if it has an image of its own or if the parameters bring none. Otherwise the parameters' image
  // is used, so a room without `roomImg` keeps the picture it was opened with.
  const names = (
    <>
      <Avatar uri={room?.roomImg || !image ? room && roomImage(room) : image} size={35} />
      <View style={styles.texts}>
        <Text role="heading" numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        {status ? (
          <Text numberOfLines={1} aria-live="polite" style={styles.status}>
            {status}
          </Text>
        ) : null}
      </View>
    </>
  );
  // The bar takes the safe area's top inset as padding, so its colour reaches the window's edge
  // while the buttons stay below the inset.
  return (
    <View role="banner" style={[styles.bar, { backgroundColor: themeColor, paddingTop: top }]}>
      <IconButton icon="arrow-left" size={28} label={text('back')} color={color.white} onPress={onBack} />
      {t === 'd' && userName ? (
        <Pressable onPress={() => void openContact(page, userName)} style={styles.names}>
          {names}
        </Pressable>
      ) : (
        <View style={styles.names}>{names}</View>
      )}
      {isWaiting && <ActivityIndicator color={color.white} />}
      {onPressMore && (
        <IconButton icon="dots-vertical" size={28} label={w('more')} color={color.white} onPress={onPressMore} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.xs },
  names: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10 },
  texts: { flex: 1, height: 56, justifyContent: 'center' },
  title: { fontSize: 18, lineHeight: 23, fontWeight: '600', color: color.white },
  status: { fontSize: 13, lineHeight: 16, color: color.white, opacity: 0.95 },
});
