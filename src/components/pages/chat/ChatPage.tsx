/*
 * Puts a room's page together: the hooks read the room and its messages and supply the menus, and
 * the header, the frame and the composer get the results as props. The room's type and title are
 * worked out before the hooks that take them. Only the frame with the composer stands behind
 * DatabaseGate; the header and the sheets are outside it.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { DatabaseGate } from '@/components/organism/chat/DatabaseGate';
import type { Field } from '@/components/organism/GrowingField';
import { useLate } from '@/components/organism/useLate';
import { color } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { useIsTold } from '@/platform/notices/useIsTold';
import { Composer } from './Composer';
import { MessageFrame } from './MessageFrame';
import { RoomHeader } from './RoomHeader';
import { UploadProgressList } from './UploadProgressList';
import { useAttachments } from './useAttachments';
import { useMessageMenu } from './useMessageMenu';
import { useMessages } from './useMessages';
import { useOpenRoom } from './useOpenRoom';
import { useRoom } from './useRoom';
import { useRoomMenu } from './useRoomMenu';
import { useRoomTitle } from './useRoomTitle';

/** A room with its messages. */
export function ChatPage({ route }: ScreenProps<'ChatPage'>) {
  const page = usePage();
  const { params } = route;
  const { rid, preText } = params;
  const { room, isOut } = useRoom(rid);
  // The stored room decides; until it is there, the route's type is used, and 'd' if that is
  // missing too. A page opened with 'p' is thus a group from the start, while 'd' turns off the
  // suggestions for "@".
  const t = room?.t || params.roomType || 'd';
  const { messages, isClosed, hasOlder, setNearTop } = useMessages({ rid, t, historyFrom: room?.historyFrom });
  // Shared with the composer, so that a message action can put the cursor into its field. It is
  // null while no composer is drawn, as in a blocked room, hence the "?." below.
  const field = useRef<Field>(null);
  const { actions, menus, ...ofMessages } = useMessageMenu({ room, t, write: () => field.current?.focus() });
  const title = useRoomTitle({ params, room, t });
  const { addAttachment, attachments } = useAttachments({ rid, title });
  const { onPressMore, roomMenu, ...ofRoom } = useRoomMenu({ room, title });
  // Work in either menu counts, and the header shows both as one waiting sign.
  const isLate = useLate(ofRoom.isBusy || ofMessages.isBusy, 300);
  // While the user is asked something, the page isn't waiting: the question waits for them.
  const isWaiting = !useIsTold() && isLate;
  useOpenRoom(rid);

  return (
    <View style={styles.page}>
      <RoomHeader
        {...{ title, params, room, t }}
        onBack={() => page.close()}
        onPressMore={isOut ? undefined : onPressMore}
        isWaiting={isWaiting}
      />
      <DatabaseGate>
        <MessageFrame
          rid={rid}
          place={t === 'p' ? 'group' : 'room'}
          messages={messages}
          isClosed={isClosed}
          hasOlder={hasOlder}
          onNearTop={setNearTop}
          actions={actions}
          composer={
            <Composer field={field} rid={rid} isGroup={t !== 'd'} preText={preText} addAttachment={addAttachment} />
          }
        >
          <UploadProgressList rid={rid} />
        </MessageFrame>
      </DatabaseGate>
      {menus}
      {attachments}
      {roomMenu}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: color.ground } });
