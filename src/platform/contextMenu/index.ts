import type { AccessibilityActionEvent } from 'react-native';

/**
 * For a control that shows more when it is held: a screen reader offers that as an action. `isAll` says that a plain press
 * does nothing.
 */
export const contextMenu = (label: string, open: () => void, _isAll = false) => ({
  accessibilityActions: [{ name: 'more', label }],
  onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) => {
    if (nativeEvent.actionName === 'more') open();
  },
});
