import type { AccessibilityActionEvent } from 'react-native';

/** For a control that shows more when it is held: a screen reader offers that as an action. */
export const contextMenu = (label: string, open: () => void) => ({
  accessibilityActions: [{ name: 'more', label }],
  onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) => {
    if (nativeEvent.actionName === 'more') open();
  },
});
