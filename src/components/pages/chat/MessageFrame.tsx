import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Waiting } from '@/components/Layout/Waiting';
import { Image } from '@/components/organism/Image';
import { color } from '@/config/theme';
import { OnKeyboard } from '@/platform/keyboard';
import { isRoom, type MessageActions, type Place } from './MessageItem';
import { MessageList } from './MessageList';
import type { Message } from './message';
import { useOpen } from './useOpen';

type Props<Of extends Message> = Omit<ComponentProps<typeof MessageList<Of>>, 'messages' | 'actions'> & {
  rid: string;
  place: Place;
  /** Newest first; none as long as nobody knows. */
  messages: readonly Of[] | undefined;
  actions?: Omit<MessageActions<Of>, 'open'>;
  /** Stands below the messages, or on the keyboard. */
  composer?: ReactNode;
  /** Lies over the messages. */
  children?: ReactNode;
};

const grounds = {
  inRoom: require('@/resource/images/chatBackground.png'),
  inList: require('@/resource/images/chat_backg.png'),
};

/** A room, its pins or one of its threads: the messages on their ground, and what opens from them. */
export function MessageFrame<Of extends Message>({ rid, messages, actions, composer, children, ...list }: Props<Of>) {
  const inRoom = isRoom(list.place);
  const { open, viewer } = useOpen(rid);
  // Made here, it stays the same when messages come: otherwise all of them would be drawn again.
  const allActions = { ...actions, open };
  return (
    <View role="main" style={styles.frame}>
      <Image
        source={inRoom ? grounds.inRoom : grounds.inList}
        resizeMode="repeat"
        style={[styles.ground, inRoom && styles.faint]}
      />
      {messages ? <MessageList {...list} messages={messages} actions={allActions} /> : <Waiting />}
      {composer && <OnKeyboard>{composer}</OnKeyboard>}
      {children}
      {viewer}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1, backgroundColor: color.surface },
  ground: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  faint: { opacity: 0.4 },
});
