import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useContactNames } from '@/chat/ContactNames';
import { Avatar } from '@/components/organism/chat/Avatar';
import { roomImage, roomTitle } from '@/components/organism/chat/roomLook';
import { IconButton } from '@/components/organism/IconButton';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';
import type { SubscriptionRecord } from '@/database/tables';
import type { Params } from '@/navigation/go';
import { useText } from '@/translations/useText';
import { useRoomStatus } from './useRoomStatus';

type Props = {
  params: Params<'ChatPage'>;
  room?: SubscriptionRecord;
  t: string;
  onBack: () => void;
};

/** Who one is writing to, and what they are doing. */
export function RoomHeader({ params, room, t, onBack }: Props) {
  const text = useText('app');
  const nameOf = useContactNames();
  const { inkColor } = useEdition();
  const { top } = useSafeAreaInsets();
  const { rid, ProfileName, image } = params;
  const status = useRoomStatus({ rid, t, userName: room?.name ?? params.userName });
  return (
    <View role="banner" style={[styles.bar, { backgroundColor: inkColor, paddingTop: top }]}>
      <IconButton icon="arrow-left" label={text('back')} color={color.white} onPress={onBack} />
      <Avatar uri={room ? roomImage(room) : image} size={38} />
      <View style={styles.texts}>
        <Text role="heading" numberOfLines={1} style={styles.title}>
          {room ? roomTitle(room, nameOf) : ProfileName}
        </Text>
        {status ? (
          <Text numberOfLines={1} aria-live="polite" style={styles.status}>
            {status}
          </Text>
        ) : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: space.s, paddingHorizontal: space.xs },
  texts: { flex: 1, height: 56, justifyContent: 'center' },
  title: { ...type.heading, lineHeight: 22, color: color.white },
  status: { ...type.label, lineHeight: 16, color: color.white, opacity: 0.9 },
});
