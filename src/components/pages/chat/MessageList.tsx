import { FlashList, type FlashListRef } from '@shopify/flash-list';
import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, useWindowDimensions, View } from 'react-native';
import { IconButton } from '@/components/organism/IconButton';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';
import { MessageStatus } from '@/database/messageShape';
import { useText } from '@/translations/useText';
import { isRoom, type MessageActions, MessageItem, type Place } from './MessageItem';
import type { Message } from './message';
import { type MessageRow, nameKeeper, rowMaker } from './messageRows';

type Props<Of extends Message> = {
  /** Newest first. */
  messages: readonly Of[];
  place: Place;
  actions: MessageActions<Of>;
  /** Above these come others, now or later. */
  hasOlder?: boolean;
  /** Whether the upper end is near. */
  onNearTop?: (isNear: boolean) => void;
};

/** Further away from the newest message than this, a button leads back to it. */
const FAR = 60;

/** Older messages are fetched before the user gets there. */
const SCREENS_AHEAD = 3;

/** Messages with the newest at the bottom, where the list starts. */
export function MessageList<Of extends Message>({ messages, place, actions, hasOlder = false, onNearTop }: Props<Of>) {
  const t = useText('app');
  const { themeColor, inkColor } = useEdition();
  const { height } = useWindowDimensions();
  const [rowsOf] = useState(() => rowMaker<Of>());
  const [namesOf] = useState(nameKeeper);
  const names = namesOf(messages);
  const [isFar, setFar] = useState(false);
  /** How far the newest message is below the lower edge. */
  const away = useRef(0);
  const list = useRef<FlashListRef<MessageRow<Of>>>(null);
  const newest = messages[0];
  const writtenHere = newest?.status === MessageStatus.TEMP ? newest._id : undefined;

  useEffect(() => {
    if (writtenHere) void list.current?.scrollToEnd({ animated: false });
  }, [writtenHere]);

  const toNewest = () => void list.current?.scrollToEnd({ animated: false });

  if (!newest) return <Text style={styles.nothing}>{isRoom(place) ? t('firstMessage') : ''}</Text>;
  return (
    // The keyboard and a long draft take space from the list: what stood above them still does.
    <View style={styles.space} onLayout={() => away.current > FAR || toNewest()}>
      <FlashList
        ref={list}
        data={rowsOf(messages)}
        renderItem={({ item }) => <MessageItem row={item} place={place} names={names} actions={actions} />}
        keyExtractor={({ message }) => message._id}
        ListHeaderComponent={hasOlder ? <ActivityIndicator color={themeColor} style={styles.older} /> : null}
        maintainVisibleContentPosition={{
          startRenderingFromBottom: true,
          autoscrollToBottomThreshold: 0.2,
          animateAutoScrollToBottom: false,
        }}
        keyboardShouldPersistTaps="handled"
        onScroll={({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }) => {
          onNearTop?.(contentOffset.y < SCREENS_AHEAD * layoutMeasurement.height);
          const now = contentSize.height - layoutMeasurement.height - contentOffset.y;
          const isLeaving = now > away.current;
          away.current = now;
          setFar(before => now > FAR && (before || isLeaving));
        }}
        contentContainerStyle={styles.content}
      />
      {isFar && (
        <IconButton
          icon="chevron-down"
          label={t('newest')}
          color={color.white}
          onPress={toNewest}
          style={[styles.down, { backgroundColor: inkColor, bottom: height / 10 }]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  space: { flex: 1 },
  older: { height: 48 },
  content: { paddingBottom: space.s },
  nothing: { ...type.body, flex: 1, padding: space.xl, color: color.muted, textAlign: 'center' },
  down: { position: 'absolute', right: space.m, borderRadius: 22 },
});
