import { StyleSheet, View } from 'react-native';
import { useContactNames } from '@/chat/ContactNames';
import { lastMessageText } from '@/chat/lastMessageText';
import { roomTitle } from '@/chat/roomTitle';
import { personIn } from '@/chat/systemLine';
import { CHAT_ROW, Chat } from '@/components/organism/chat/Chat';
import { openChatPage } from '@/components/organism/chat/openChatPage';
import { roomImage } from '@/components/organism/chat/roomLook';
import { useMemberNames } from '@/components/organism/chat/useMemberNames';
import { usePresence } from '@/components/organism/chat/usePresence';
import { useHasMoved } from '@/components/organism/loading/useHasMoved';
import { STATUS_COLORS } from '@/config/chatColors';
import { color, space } from '@/config/theme';
import type { SubscriptionRecord } from '@/database/tables';
import { reportEvent } from '@/platform/analytics';
import { useText } from '@/translations/useText';

type Props = {
  room: SubscriptionRecord;
  /** Its place in the list. */
  place: number;
  /** The time when the list was opened. People's pictures are loaded as new as that. */
  opened: Date;
};

/** A room with its last message. */
export function RoomRow({ room, place, opened }: Props) {
  const t = useText('app');
  const nameOf = useContactNames();
  const eventNameOf = useMemberNames(room.rid, personIn(room.lastMessage));
  const isOnline = usePresence(room.t === 'd' ? room.name : undefined);
  const image = roomImage(room, opened);
  // A room with something new moves to the top. The others go on taking presses, so a lively list isn't dead.
  const hasMoved = useHasMoved([String(place)], room.id);
  return (
    <View style={{ pointerEvents: hasMoved ? 'none' : 'auto' }}>
      <Chat
        ImageUrl={image}
        ProfileName={roomTitle(room, nameOf)}
        LastChat={lastMessageText(room, eventNameOf)}
        unread={room.unread}
        showBorder
        onPress={() => {
          reportEvent('open_chat_screen');
          openChatPage(room, image);
        }}
      />
      {isOnline && <View role="img" aria-label={t('online')} style={styles.online} />}
    </View>
  );
}

const styles = StyleSheet.create({
  online: {
    position: 'absolute',
    left: space.l + 29,
    top: CHAT_ROW / 2 + 9,
    width: 12,
    height: 12,
    borderRadius: 6,
    borderWidth: 2,
    borderColor: color.surface,
    backgroundColor: STATUS_COLORS.online,
  },
});
