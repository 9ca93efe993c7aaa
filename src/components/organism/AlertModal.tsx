/*
 * Draws a title, a text and one button inside an Overlay, which also takes the title as its label.
 * The component holds no state: `isVisible` goes straight to the Overlay, and a press does nothing
 * but call `onPress`.
 */
import { Pressable, StyleSheet } from 'react-native';
import { type } from '@/config/theme';
import { LongText } from './LongText';
import { Overlay } from './Overlay';
import { Text } from './Text';

type Props = { isVisible: boolean; title: string; desc: string; ButtonTitle: string; onPress: () => void };

/**
 * A message with one button. It stays open until its caller closes it, usually in `onPress`. All other messages use
 * `alert`.
 */
export function AlertModal({ isVisible, title, desc, ButtonTitle, onPress }: Props) {
  // Overlay is given no handler for closing, so the caller hears of nothing but the button's
  // press.
  return (
    <Overlay isVisible={isVisible} label={title} style={styles.box}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <LongText>
        <Text style={styles.text}>{desc}</Text>
      </LongText>
      <Pressable
        role="button"
        onPress={onPress}
        android_ripple={{ color: 'rgba(1, 123, 138, 0.87)' }}
        style={styles.button}
      >
        <Text style={styles.label}> {ButtonTitle} </Text>
      </Pressable>
    </Overlay>
  );
}

/**
 * `overflow: 'hidden'` keeps the Android ripple inside the button's rounded corners. The button's
 * fixed height doesn't grow with a long label, which is cut instead.
 */
const styles = StyleSheet.create({
  box: { width: '80%', alignItems: 'center', padding: 10 },
  title: { ...type.heading, color: '#017B8A', textAlign: 'center' },
  text: { ...type.body, padding: 10, textAlign: 'center' },
  button: {
    width: '90%',
    height: 30,
    borderRadius: 6,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'tomato',
    overflow: 'hidden',
  },
  label: { color: 'white', fontWeight: 'bold' },
});
