import { type ReactNode, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { newTapJudge } from './scene';

export { sceneChanged } from './scene';

/** Keeps second taps from what the first ones have opened, in dialogs too. */
export function WithoutSecondTaps({ children }: { children: ReactNode }) {
  const [isMisled] = useState(newTapJudge);
  // Whoever takes a touch here keeps it from all buttons below; the page can still be scrolled by it.
  const take = ({ nativeEvent: { pageX, pageY, timestamp, touches } }: GestureResponderEvent) =>
    touches.length < 2 && isMisled({ at: timestamp, x: pageX, y: pageY });
  return (
    <View style={styles.whole} onStartShouldSetResponderCapture={take}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ whole: { flex: 1 } });
