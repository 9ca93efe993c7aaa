import type { ComponentProps } from 'react';
import { ImageBackground, StyleSheet, View } from 'react-native';
import { Waiting } from '@/components/Layout/Waiting';
import type { MessageActions, Place } from './MessageItem';
import { MessageList } from './MessageList';
import type { Message } from './message';
import { useOpen } from './useOpen';

type Props<Of extends Message> = Omit<ComponentProps<typeof MessageList<Of>>, 'messages' | 'actions'> & {
  rid: string;
  place: Place;
  /** Newest first; none as long as nobody knows. */
  messages: readonly Of[] | undefined;
  actions?: Omit<MessageActions<Of>, 'open'>;
};

const grounds = {
  inRoom: require('@/resource/images/chatBackground.png'),
  inList: require('@/resource/images/chat_backg.png'),
};

/** A room, its pins or one of its threads: the messages on their ground, and what opens from them. */
export function MessageFrame<Of extends Message>({ rid, messages, actions, ...list }: Props<Of>) {
  const isRoom = list.place === 'room' || list.place === 'group';
  const { open, viewer } = useOpen({ rid, isRoom });
  return (
    <ImageBackground source={isRoom ? grounds.inRoom : grounds.inList} resizeMode="repeat" style={styles.frame}>
      {isRoom && <View style={styles.veil} />}
      {messages ? <MessageList {...list} messages={messages} actions={{ ...actions, open }} /> : <Waiting />}
      {viewer}
    </ImageBackground>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1 },
  veil: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(255, 255, 255, 0.6)' },
});
