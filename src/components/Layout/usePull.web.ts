import { useRef } from 'react';
import type { GestureResponderEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/** How far a finger has to pull, in points. */
const PULL = 90;

const fingerAt = ({ nativeEvent }: GestureResponderEvent) => nativeEvent.changedTouches[0]?.pageY ?? 0;

/** The browser has no pull control, so the page watches the finger itself. */
export function usePull(_isRefreshing: boolean, onRefresh: () => void) {
  const offset = useRef(0);
  const start = useRef<number>(undefined);
  const pull = {
    scrollEventThrottle: 16,
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      offset.current = nativeEvent.contentOffset.y;
    },
    onTouchStart: (event: GestureResponderEvent) => {
      start.current = offset.current <= 0 ? fingerAt(event) : undefined;
    },
    onTouchEnd: (event: GestureResponderEvent) => {
      if (start.current !== undefined && offset.current <= 0 && fingerAt(event) - start.current > PULL) onRefresh();
    },
  };
  return { pull, showsLoading: false };
}
