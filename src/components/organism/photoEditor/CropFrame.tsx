import { StyleSheet, View } from 'react-native';
import { color } from '@/config/theme';
import type { Box } from './cropBox';

const corners = ['topLeft', 'topRight', 'bottomLeft', 'bottomRight'] as const;

/** The frame around the part of the photo that stays. */
export const CropFrame = ({ box: { x, y, width, height } }: { box: Box }) => (
  <View style={styles.around} pointerEvents="none">
    <View style={[styles.frame, { left: x, top: y, width, height }]}>
      <View style={[styles.lines, styles.across]} />
      <View style={[styles.lines, styles.along]} />
      {corners.map(corner => (
        <View key={corner} style={[styles.corner, styles[corner]]} />
      ))}
    </View>
  </View>
);

const THICK = 3;

const styles = StyleSheet.create({
  around: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  frame: {
    position: 'absolute',
    borderWidth: 1,
    borderColor: color.white,
    boxShadow: '0 0 0 2000px rgba(0, 0, 0, 0.6)',
  },
  lines: { position: 'absolute', borderColor: 'rgba(255, 255, 255, 0.5)' },
  across: { left: 0, right: 0, top: '33.3%', bottom: '33.3%', borderTopWidth: 1, borderBottomWidth: 1 },
  along: { top: 0, bottom: 0, left: '33.3%', right: '33.3%', borderLeftWidth: 1, borderRightWidth: 1 },
  corner: { position: 'absolute', width: 20, height: 20, borderColor: color.white },
  topLeft: { left: -THICK, top: -THICK, borderLeftWidth: THICK, borderTopWidth: THICK },
  topRight: { right: -THICK, top: -THICK, borderRightWidth: THICK, borderTopWidth: THICK },
  bottomLeft: { left: -THICK, bottom: -THICK, borderLeftWidth: THICK, borderBottomWidth: THICK },
  bottomRight: { right: -THICK, bottom: -THICK, borderRightWidth: THICK, borderBottomWidth: THICK },
});
