/*
 * Shows chat rows from the end upwards and keeps the newest in sight while the user is there. Each
 * scroll event updates a note of whether the end is near and tells the owner the distances; a
 * later change of layout reads that note before it scrolls. The owner can also ask for the end
 * through the ref.
 */
import { FlashList, type FlashListRef } from '@shopify/flash-list';
import { useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import { ChatScroll } from '@/platform/keyboard';
import { type BottomListProps, NEAR_END } from './listProps';

/** For phones: their own scroll view keeps the rows in place. */
export function BottomList<Row>({ ref, rows, keyOf, draw, header, onMove }: BottomListProps<Row>) {
  const list = useRef<FlashListRef<Row>>(null);
  // Starts as true, so the first layout goes to the end before any scrolling was reported.
  const isAtEnd = useRef(true);
  const toEnd = () => void list.current?.scrollToEnd({ animated: false });
  useImperativeHandle(ref, () => ({ toEnd }));
  return (
    // A long draft takes space from the list: its newest messages stay in sight.
    <View style={{ flex: 1 }} onLayout={() => isAtEnd.current && toEnd()}>
      <FlashList
        ref={list}
        data={rows}
        renderItem={({ item }) => draw(item)}
        keyExtractor={keyOf}
        ListHeaderComponent={header}
        renderScrollComponent={ChatScroll}
        maintainVisibleContentPosition={{
          startRenderingFromBottom: true,
          autoscrollToBottomThreshold: 0.1,
          animateAutoScrollToBottom: false,
        }}
        keyboardShouldPersistTaps="handled"
        onScroll={({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }) => {
          const { height } = layoutMeasurement;
          // With content of 2000, a height of 800 and an offset of 1100, 100 remains below the
          // visible part.
          const below = contentSize.height - height - contentOffset.y;
          isAtEnd.current = below <= NEAR_END;
          onMove({ above: contentOffset.y, below, height });
        }}
      />
    </View>
  );
}
