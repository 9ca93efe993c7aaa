import { type ReactNode, useEffect } from 'react';
import { AccessibilityInfo } from 'react-native';

/** Lets a screen reader say a text when it changes, wherever the user is on the page. Nothing is drawn. */
export function Announced({ text }: { text: string }): ReactNode {
  useEffect(() => {
    if (text) AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
  }, [text]);
  return null;
}
