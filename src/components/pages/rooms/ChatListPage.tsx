import { FlashList } from '@shopify/flash-list';
import { useEffect, useEffectEvent, useState } from 'react';
import { ImageBackground, Pressable, StyleSheet, View } from 'react-native';
import { DatabaseGate } from '@/components/organism/chat/DatabaseGate';
import { chatRooms } from '@/components/organism/chat/roomLook';
import { useRoomsRead } from '@/components/organism/chat/useRoomsRead';
import { WaitingForRooms } from '@/components/organism/chat/WaitingForRooms';
import { Icon } from '@/components/organism/Icon';
import { IconButton } from '@/components/organism/IconButton';
import { searchFrame } from '@/components/organism/InputSearchRounded';
import { LoginRequiredPrompt } from '@/components/organism/session/LoginRequiredPrompt';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, radius, type } from '@/config/theme';
import { useLiveQuery } from '@/database/useLiveQuery';
import { navigate, type ScreenProps } from '@/navigation/go';
import { reportEvent } from '@/platform/analytics';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { Consultants } from './Consultants';
import { EmptyChatView } from './EmptyChatView';
import { RoomRow } from './RoomRow';

/**
 * The columns that a row shows. The list isn't drawn again for changes to others, such as when an open room loads its
 * history.
 */
const SHOWN = ['name', 'fname', 'customFields', 'roomImg', 'lastMessage', 'unread'] as const;

/** The user's chats, those with the newest messages on top. */
export function ChatListPage({ navigation, route }: ScreenProps<'ChatListPage'>) {
  const isLoggedIn = useAppSelector(({ auth }) => auth.isLoggedIn);
  const { themeColor } = useEdition();
  const { redirectedFrom, redirectedItem } = route.params ?? {};
  const forget = () => navigation.setParams({ redirectedFrom: '', redirectedItem: [] });
  const left = useEffectEvent(forget);
  useEffect(() => navigation.addListener('blur', () => left()), [navigation]);

  if (!isLoggedIn) return <LoginRequiredPrompt />;
  return (
    <View style={[styles.page, { backgroundColor: themeColor }]}>
      <ImageBackground
        source={require('@/resource/images/chat_backg.png')}
        resizeMode="repeat"
        imageStyle={styles.picture}
        style={styles.panel}
      >
        <DatabaseGate>
          <Rooms />
        </DatabaseGate>
      </ImageBackground>
      <Consultants people={redirectedFrom === 'MorvinHome' ? redirectedItem : undefined} onClose={forget} />
    </View>
  );
}

function Rooms() {
  const t = useText('app');
  const { themeColor } = useEdition();
  const own = useAppSelector(({ userData }) => userData.user.username);
  const rooms = useLiveQuery('subscriptions', { ...chatRooms(own), columns: SHOWN });
  const isRead = useRoomsRead();
  const [opened] = useState(() => new Date());

  return (
    <>
      {rooms?.length !== 0 ? (
        <FlashList
          data={rooms?.filter(({ lastMessage }) => lastMessage)}
          renderItem={({ item, index }) => <RoomRow room={item} place={index} opened={opened} />}
          keyExtractor={({ id }) => id}
          ListHeaderComponent={<SearchButton />}
          // A room with something new moves to the top, in sight.
          maintainVisibleContentPosition={{ disabled: true }}
          contentContainerStyle={{ paddingBottom: 100 }}
        />
      ) : isRead ? (
        <>
          <SearchButton />
          <EmptyChatView />
        </>
      ) : (
        <WaitingForRooms />
      )}
      <IconButton
        icon="plus"
        size={30}
        label={t('newChat')}
        color={color.white}
        onPress={() => {
          navigate('ViewContact', { sharedImage: null });
          reportEvent('open_chat_contacts');
        }}
        style={[styles.add, { backgroundColor: themeColor }]}
      />
    </>
  );
}

/** A button that looks like the search field that it opens. */
function SearchButton() {
  const t = useText('app');
  return (
    <Pressable
      role="button"
      onPress={() => navigate('SearchUser')}
      style={({ pressed }) => [searchFrame, pressed && styles.pressed]}
    >
      <Icon name="magnify" size={20} color={color.muted} />
      <Text style={styles.searchText}>{t('search')}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  panel: {
    flex: 1,
    overflow: 'hidden',
    backgroundColor: color.surface,
    borderTopLeftRadius: radius.l,
    borderTopRightRadius: radius.l,
  },
  // Pale, so that the text over it can be read.
  picture: { opacity: 0.5 },
  pressed: { backgroundColor: color.line },
  searchText: { ...type.body, color: color.muted },
  add: { position: 'absolute', right: 30, bottom: 30, width: 60, height: 60, borderRadius: 30, elevation: 4 },
});
