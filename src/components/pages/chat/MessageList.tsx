import { useEffect, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useContactNames } from '@/chat/ContactNames';
import { IconButton } from '@/components/organism/IconButton';
import { Spinner } from '@/components/organism/Spinner';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';
import { MessageStatus } from '@/database/messageShape';
import { Announced } from '@/platform/announce';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { BottomList } from './BottomList';
import { type BottomListActions, NEAR_END, type Sight } from './listProps';
import { isRoom, type MessageActions, MessageItem, type MessagePlace } from './MessageItem';
import { type Message, type Reader, shownMessage } from './message';
import { rowMaker } from './messageRows';
import { useSpeech } from './useSpeech';

type Props<Of extends Message> = {
  /** The newest first. */
  messages: readonly Of[];
  place: MessagePlace;
  actions: MessageActions<Of>;
  /** Older messages exist, here or on the server. */
  hasOlder?: boolean;
  /** Called when the upper end comes near, or no longer is. */
  onNearTop?: (isNear: boolean) => void;
};

/** Older messages are fetched when this many screens are left above. */
const SCREENS_AHEAD = 5;

function useRows<Of extends Message>(messages: readonly Of[]) {
  const [rowsOf] = useState(() => rowMaker<Of>());
  return rowsOf(messages);
}

/** The reader of the messages, with the names by which they know others: from the phone book, else from `names`. */
function useReader(names: ReadonlyMap<string, string>): Reader {
  const contactName = useContactNames();
  const user = useAppSelector(({ userData }) => userData.user);
  return { user, nameOf: userName => contactName(userName) ?? names.get(userName) ?? null };
}

/** A list of messages that begins at its lower end, with the newest. */
export function MessageList<Of extends Message>({ messages, place, actions, hasOlder = false, onNearTop }: Props<Of>) {
  const t = useText('app');
  const { themeColor } = useEdition();
  const { height } = useWindowDimensions();
  const { rows, names } = useRows(messages);
  const reader = useReader(names);
  const speech = useSpeech();
  const [isFar, setFar] = useState(false);
  const sight = useRef({ below: 0, isFar: false, isNearTop: false });
  const list = useRef<BottomListActions>(null);
  const newest = messages[0];
  const [newestThen] = useState(newest?._id);
  const shown = newest && newest._id !== newestThen ? shownMessage(newest, reader) : undefined;
  const writtenHere = newest?.status === MessageStatus.TEMP ? newest._id : undefined;

  useEffect(() => {
    if (writtenHere) list.current?.toEnd();
  }, [writtenHere]);

  const move = ({ above, below, height: seen }: Sight) => {
    const { current: before } = sight;
    // The button to the newest messages shows when the user moves away from them, not on the way back.
    const isLeaving = below > before.below;
    const now = {
      below,
      isFar: below > NEAR_END && (before.isFar || isLeaving),
      isNearTop: above < SCREENS_AHEAD * seen,
    };
    sight.current = now;
    // Only changes are reported: each report costs a drawing, and this runs many times a second.
    if (now.isFar !== before.isFar) setFar(now.isFar);
    if (now.isNearTop !== before.isNearTop) onNearTop?.(now.isNearTop);
  };

  if (!newest) return <Text style={styles.nothing}>{isRoom(place) ? t('firstMessage') : ''}</Text>;
  return (
    <View style={styles.space}>
      <Announced text={shown?.is === 'said' && !shown.isOwn ? speech.of(shown) : ''} />
      <BottomList
        ref={list}
        rows={rows}
        keyOf={({ message }) => message._id}
        draw={row => <MessageItem row={row} place={place} reader={reader} speech={speech} actions={actions} />}
        header={hasOlder ? <Spinner color={themeColor} style={styles.older} /> : null}
        onMove={move}
      />
      {isFar && (
        <IconButton
          icon="chevron-down"
          label={t('newest')}
          color={color.white}
          onPress={() => list.current?.toEnd()}
          style={[styles.down, { backgroundColor: themeColor, bottom: height / 10 }]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  space: { flex: 1, paddingBottom: space.xs },
  older: { height: 48 },
  nothing: { ...type.body, flex: 1, padding: space.xl, color: color.muted, textAlign: 'center' },
  down: { position: 'absolute', right: space.m, borderRadius: 22 },
});
