import { type ComponentProps, type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Waiting } from '@/components/Layout/Waiting';
import { Image } from '@/components/organism/Image';
import type { MenuEntry } from '@/components/organism/MenuSheet';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';
import { OnKeyboard } from '@/platform/keyboard';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { FailedMenu } from './FailedMenu';
import { isRoom, type MessageActions, type MessagePlace } from './MessageItem';
import { MessageList } from './MessageList';
import type { Message, SaidMessage } from './message';
import { waysOf } from './messageMenu';
import { OptionsModal } from './OptionsModal';
import { useOpen } from './useOpen';
import { useRoom } from './useRoom';
import { emojiName } from './useSpeech';
import { words } from './words';

/** The actions that a page adds to those of every list of messages. */
export type ListActions<Of extends Message> = Omit<MessageActions<Of>, 'open' | 'onOptions' | 'onFailed'> & {
  /** All actions on a message, except for opening its contents. */
  optionsOf: (message: Of) => MenuEntry[];
};

type Props<Of extends Message> = Omit<ComponentProps<typeof MessageList<Of>>, 'messages' | 'actions'> & {
  rid: string;
  place: MessagePlace;
  /** The newest first; `undefined` until they have been read. */
  messages: readonly Of[] | undefined;
  /** The server doesn't let this user read the room. */
  isClosed?: boolean;
  actions?: ListActions<Of>;
  /** Drawn below the messages, above the keyboard. */
  composer?: ReactNode;
  /** Drawn over the messages. */
  children?: ReactNode;
};

const grounds = {
  inRoom: require('@/resource/images/chatBackground.png'),
  inList: require('@/resource/images/chat_backg.png'),
};

/**
 * The frame of a room, its pinned messages or one of its threads: the messages on their ground, and the sheets that
 * open from them. It tells users who may no longer read or write there.
 */
export function MessageFrame<Of extends Message>({
  rid,
  messages,
  isClosed,
  actions,
  composer,
  children,
  ...list
}: Props<Of>) {
  const inRoom = isRoom(list.place);
  const t = useText('app');
  const chat = useText('chatPage');
  const w = useWords(words);
  const { room, isOut } = useRoom(rid);
  const { open, viewer } = useOpen(rid);
  const [asked, ask] = useState<{ message: Of; said: SaidMessage }>();
  const [failed, setFailed] = useState<Of>();
  // These stay the same when messages come: otherwise all messages would be drawn again.
  const allActions: MessageActions<Of> = {
    ...actions,
    open,
    onOptions: (message, said) => ask({ message, said }),
    onFailed: message => setFailed(message),
  };

  const options = ({ message, said }: NonNullable<typeof asked>): MenuEntry[] => [
    ...waysOf(said, list.place !== 'thread').map(way => ({
      label: way.to === 'page' ? w('open', { address: way.address }) : w('showReplies'),
      opens: () => open(way),
    })),
    ...said.reactions.map(({ emoji, isOwn }) => ({
      label: w(isOwn ? 'takeBack' : 'reactToo', { emoji: emojiName(emoji) }),
      does: () => actions?.onReact?.(message, emoji),
    })),
    ...(actions?.optionsOf(message) ?? []),
  ];
  if (isOut || isClosed) {
    return (
      <Text role="status" style={styles.closed}>
        {w(isOut ? 'noMember' : 'closed')}
      </Text>
    );
  }
  const isBlocked = room?.blocked || room?.blocker;
  return (
    <View role="main" style={styles.frame}>
      <Image
        source={inRoom ? grounds.inRoom : grounds.inList}
        resizeMode="repeat"
        style={[styles.ground, inRoom && styles.faint]}
      />
      {messages ? <MessageList {...list} messages={messages} actions={allActions} /> : <Waiting />}
      {composer && (
        <OnKeyboard>{isBlocked ? <Text style={styles.closed}>{chat('roomBlock')}</Text> : composer}</OnKeyboard>
      )}
      {children}
      {viewer}
      <OptionsModal label={t('menu')} entries={asked && options(asked)} onClose={() => ask(undefined)} />
      <FailedMenu message={failed} onClose={() => setFailed(undefined)} />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1, backgroundColor: color.surface },
  ground: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  faint: { opacity: 0.4 },
  closed: { ...type.body, padding: space.l, color: color.muted, textAlign: 'center' },
});
