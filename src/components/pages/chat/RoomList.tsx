/*
 * Lists the open chats of a user who is logged in, and asks others to log in. The rooms come from
 * a live query behind `DatabaseGate`, so the rows follow the database without being fetched again
 * here. Each row opens its chat with the name and picture it shows, and a round button over the
 * list starts a new chat.
 */
import { FlashList } from '@shopify/flash-list';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useContactNames } from '@/chat/ContactNames';
import { Waiting } from '@/components/Layout/Waiting';
import { CHAT_ROW, Chat } from '@/components/organism/chat/Chat';
import { DatabaseGate } from '@/components/organism/chat/DatabaseGate';
import { lastMessageText, roomImage, roomTitle } from '@/components/organism/chat/roomLook';
import { useIsOnline } from '@/components/organism/chat/useIsOnline';
import { IconButton } from '@/components/organism/IconButton';
import { LoginRequiredPrompt } from '@/components/organism/session/LoginRequiredPrompt';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';
import type { SubscriptionRecord } from '@/database/tables';
import { useLiveQuery } from '@/database/useLiveQuery';
import { navigate } from '@/navigation/go';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';

/** The user's chats, the liveliest on top. */
export const RoomList = () =>
  useAppSelector(({ auth }) => auth.isLoggedIn) ? (
    <DatabaseGate>
      <Rooms />
    </DatabaseGate>
  ) : (
    <LoginRequiredPrompt />
  );

function Rooms() {
  const t = useText('app');
  const empty = useText('emptyChat');
  const { themeColor } = useEdition();
  const { bottom } = useSafeAreaInsets();
  const own = useAppSelector(({ userData }) => userData.user.username);
  // Leaves out closed rooms, those of type `l`, and the one that bears the user's own name. The
  // result is undefined until the first read is done, which the drawing below tells apart from an
  // empty list.
  const rooms = useLiveQuery('subscriptions', {
    where: { open: true, t: { not: 'l' }, name: { not: own ?? '' } },
    newest: 'roomUpdatedAt',
  });

  // Rooms are never "present" for a user without any: there the login tells, which reads the list before it ends.
  const wasRead = useAppSelector(({ rooms: { roomPresent }, auth }) => roomPresent || auth.isLoggedInSdk);

  // While the query is still reading, the list is drawn without data. An empty result shows the
  // text for no chats only if `wasRead` is true, else a waiting sign, so that nobody is told too
  // early that they have none. Rooms without a last message are dropped from the rows: of three
  // rooms, one of them without, two are listed. The padding of 100 lets the last row scroll clear
  // of the button, which ends 90 above the inset.
  return (
    <View style={styles.page}>
      {rooms?.length !== 0 ? (
        <FlashList
          data={rooms?.filter(({ lastMessage }) => lastMessage)}
          renderItem={({ item }) => <RoomRow room={item} />}
          keyExtractor={({ id }) => id}
          // The room where something happens comes to the top, in sight.
          maintainVisibleContentPosition={{ disabled: true }}
          contentContainerStyle={{ paddingBottom: bottom + 100 }}
        />
      ) : wasRead ? (
        <View style={styles.empty}>
          <Text role="heading" style={styles.title}>
            {empty('noChat')}
          </Text>
          <Text style={styles.text}>{empty('chatInfo')}</Text>
        </View>
      ) : (
        <Waiting />
      )}
      <IconButton
        icon="plus"
        size={30}
        label={t('newChat')}
        color={color.white}
        onPress={() => navigate('ViewContact', { sharedImage: null })}
        style={[styles.add, { backgroundColor: themeColor, bottom: bottom + 30 }]}
      />
    </View>
  );
}

function RoomRow({ room }: { room: SubscriptionRecord }) {
  const t = useText('app');
  const nameOf = useContactNames();
  // Only in rooms of type `d` is the name that of a person, so for others no user is looked up.
  const isOnline = useIsOnline(room.t === 'd' ? room.name : undefined);
  const { rid, t: roomType, name: userName, unread } = room;
  // The keys are named as `Chat` and the `ChatPage` parameters expect them, because the same
  // object is spread into the parameters. The chat thus opens with the title and picture of its
  // row.
  const look = { ProfileName: roomTitle(room, nameOf), image: roomImage(room) };
  return (
    <View>
      <Chat
        ImageUrl={look.image}
        ProfileName={look.ProfileName}
        LastChat={lastMessageText(room, nameOf)}
        unread={unread}
        showBorder
        onPress={() => navigate('ChatPage', { ...look, rid, roomType, userName })}
      />
      {isOnline && <View role="img" aria-label={t('online')} style={styles.online} />}
    </View>
  );
}

/**
 * The online dot lies over `Chat` from outside, with its place worked out from `CHAT_ROW` and
 * fixed offsets. If the picture in the row moves or changes size, these offsets have to follow.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  empty: { padding: space.xl, gap: space.s },
  title: { ...type.heading, color: '#1B5279', textAlign: 'center' },
  text: { ...type.label, color: '#1B5279', textAlign: 'center' },
  add: { position: 'absolute', right: 30, width: 60, height: 60, borderRadius: 30, elevation: 4 },
  online: {
    position: 'absolute',
    left: space.l + 29,
    top: CHAT_ROW / 2 + 9,
    width: 12,
    height: 12,
    borderRadius: 6,
    borderWidth: 2,
    borderColor: color.surface,
    backgroundColor: '#2de0a5',
  },
});
