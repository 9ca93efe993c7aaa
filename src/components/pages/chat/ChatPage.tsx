import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ChatService } from '@/chat/ChatService';
import { DatabaseGate } from '@/components/organism/chat/DatabaseGate';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';
import type { ScreenProps } from '@/navigation/go';
import { AboveKeyboard } from '@/platform/keyboard';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { Composer } from './Composer';
import { MessageFrame } from './MessageFrame';
import { RoomHeader } from './RoomHeader';
import { useMessages } from './useMessages';
import { useOpenRoom } from './useOpenRoom';
import { useRoom } from './useRoom';
import { words } from './words';

const react = (emoji: string, messageId: string) => ChatService.setReaction(emoji, messageId).catch(() => {});

/** A room, with all that is said in it. */
export function ChatPage({ navigation, route: { params } }: ScreenProps<'ChatPage'>) {
  const { rid, preText } = params;
  const chat = useText('chatPage');
  const { bottom } = useSafeAreaInsets();
  const word = useWords(words);
  const { room, isOut } = useRoom(rid);
  const t = room?.t || params.roomType || 'd';
  const { messages, hasOlder, setNearTop } = useMessages({ rid, t, historyFrom: room?.historyFrom });
  useOpenRoom(rid);

  return (
    <AboveKeyboard style={styles.page}>
      <RoomHeader params={params} room={room} t={t} onBack={navigation.goBack} />
      <DatabaseGate>
        {isOut ? (
          <Text role="status" style={styles.closed}>
            {word('noMember')}
          </Text>
        ) : (
          <MessageFrame
            rid={rid}
            place={t === 'p' ? 'group' : 'room'}
            messages={messages}
            hasOlder={hasOlder}
            onNearTop={setNearTop}
            actions={{ onFailed: ChatService.resendMessage, onReact: ({ _id }, emoji) => void react(emoji, _id) }}
          >
            <View style={{ paddingBottom: bottom }}>
              {room?.blocked || room?.blocker ? (
                <Text style={styles.closed}>{chat('roomBlock')}</Text>
              ) : (
                <Composer rid={rid} isGroup={t !== 'd'} preText={preText} />
              )}
            </View>
          </MessageFrame>
        )}
      </DatabaseGate>
    </AboveKeyboard>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.ground },
  closed: { ...type.body, padding: space.l, color: color.muted, textAlign: 'center' },
});
