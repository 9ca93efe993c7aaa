/*
 * Draws a progress bar with a line of text and the percentage above it. The one rounded `percent`
 * feeds the number, the value for screen readers and the width of the bar, so the three always
 * agree.
 */
import { StyleSheet, View } from 'react-native';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { Text } from './Text';

type Props = {
  /** The progress from 0 to 1. */
  part: number;
  /** Says what is being done. */
  text: string;
  /** Shown in place of `text`, which stays the bar's name for screen readers. */
  said?: string;
};

/**
 * `said` falls back to `text` only when it is undefined; an empty string would leave the line
 * blank.
 */
export function ProgressBar({ part, text, said = text }: Props) {
  const { themeColor } = useEdition();
  // A `part` of 0.426 gives 43. Nothing is clamped here, so the caller must keep `part` between 0
  // and 1.
  const percent = Math.round(part * 100);
  return (
    <>
      <View style={styles.line}>
        <Text aria-live="polite" style={styles.text}>
          {said}
        </Text>
        <Text style={styles.text}>{percent}%</Text>
      </View>
      <View
        role="progressbar"
        aria-label={text}
        aria-valuenow={percent}
        aria-valuemin={0}
        aria-valuemax={100}
        style={styles.track}
      >
        <View style={[styles.done, { width: `${percent}%`, backgroundColor: themeColor }]} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: space.m },
  text: { ...type.label, color: color.muted },
  track: { height: 6, overflow: 'hidden', borderRadius: radius.round, backgroundColor: color.line },
  done: { height: '100%' },
});
