import { type ReactNode, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { newTapJudge } from './scene';

export { sceneChanged } from './scene';

/**
 * Ignores the second half of a double tap where the first half has changed what lies under the finger, in dialogs too.
 */
export function WithoutSecondTaps({ children }: { children: ReactNode }) {
  const [isMisled] = useState(newTapJudge);
  // A touch that is taken here reaches no button, but can still scroll the page.
  const take = ({ nativeEvent: { pageX, pageY, timestamp } }: GestureResponderEvent) =>
    isMisled({ at: timestamp, x: pageX, y: pageY });
  return (
    <View style={styles.whole} onStartShouldSetResponderCapture={take}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ whole: { flex: 1 } });
