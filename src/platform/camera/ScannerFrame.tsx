/*
 * Draws a square frame with a hint below it, centred over the camera's picture. It lets touches
 * through to what lies beneath.
 */
import { StyleSheet, View } from 'react-native';
import { color, radius, space, type } from '@/config/theme';
import { useSystemWords } from '@/platform/locale/words';
import { Text } from '../Text';

/** Shows where to hold the code. */
export function ScannerFrame() {
  const { aim } = useSystemWords();
  return (
    <View style={styles.cover}>
      <View style={styles.frame} />
      <Text style={styles.text}>{aim}</Text>
    </View>
  );
}

/**
 * The shadow has no blur and spreads 2000px outwards from the frame, leaving its inside clear. It
 * would darken the page around the camera as well, so the parent must clip it: the views that hold
 * this frame hide their overflow.
 */
const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    pointerEvents: 'none',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.l,
    padding: space.l,
  },
  frame: {
    width: '64%',
    maxWidth: 260,
    maxHeight: '74%',
    aspectRatio: 1,
    borderWidth: 3,
    borderColor: color.white,
    borderRadius: radius.l,
    // Darkens all that is beside it.
    boxShadow: '0 0 0 2000px rgba(0, 0, 0, 0.4)',
  },
  text: { ...type.label, color: color.white, textAlign: 'center' },
});
