import { useRef } from 'react';
import { type GestureResponderEvent, ScrollView, type ScrollViewProps } from 'react-native';

type Props = ScrollViewProps & { onRefresh: () => void };

/** How far a finger has to pull, in points. */
const PULL = 90;

const fingerAt = ({ nativeEvent }: GestureResponderEvent) => nativeEvent.changedTouches[0]?.pageY ?? 0;

/** The browser has no pull control, so the page watches the finger itself. */
export function RefreshScroll({ onRefresh, ...props }: Props) {
  const offset = useRef(0);
  const start = useRef<number>(undefined);
  return (
    <ScrollView
      {...props}
      scrollEventThrottle={100}
      onScroll={({ nativeEvent }) => {
        offset.current = nativeEvent.contentOffset.y;
      }}
      onTouchStart={event => {
        start.current = offset.current <= 0 ? fingerAt(event) : undefined;
      }}
      onTouchEnd={event => {
        if (start.current !== undefined && offset.current <= 0 && fingerAt(event) - start.current > PULL) onRefresh();
      }}
    />
  );
}
