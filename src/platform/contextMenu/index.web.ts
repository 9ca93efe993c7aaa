import type { GestureResponderEvent } from 'react-native';

/** Keys and screen readers click without a pointer: their clicks have no count. */
const isByKey = ({ nativeEvent }: { nativeEvent: object }) => !('detail' in nativeEvent && nativeEvent.detail);

/**
 * For a control that shows more when it is held: the right button and the menu key do the same, and every key where a
 * plain press does nothing.
 */
export const contextMenu = (_label: string, open: () => void, isAll = false) => ({
  onContextMenu(event: Event) {
    // Holding a finger has opened something already.
    if (event.defaultPrevented) return;
    event.preventDefault();
    open();
  },
  ...(isAll && { onPress: (event: GestureResponderEvent) => isByKey(event) && open() }),
});
