/*
 * Draws the track, its filled part and the thumb from `value`, under an invisible range input that
 * takes all the touches and keys. A change leaves through `onChange`, and the picture moves only
 * when the caller passes the new `value` back. The focus ring is the one thing kept as state here.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useEdition } from '@/config/edition';
import { color, radius } from '@/config/theme';
import type { SliderProps } from './Slider';

const THUMB = 20;
/** The browser's thumb travels the slider's whole width less this much. */
const INSET = 16;

/** The browser's own slider with our look: it already follows fingers, keys and screen readers. */
export function Slider({ label, value, valueText, minimum, maximum, onChange }: SliderProps) {
  const { themeColor } = useEdition();
  const [isFocused, setFocused] = useState(false);
  // The share of the way, from 0 to 1, so `maximum` must differ from `minimum`. A value of 30
  // between 20 and 40 gives 0.5: the fill is 50% wide, and the thumb's holder starts at 50% and is
  // pulled back by 8, half its width. At 1 it is pulled back by all 16, so it ends flush with the
  // track.
  const part = (value - minimum) / (maximum - minimum);
  return (
    <View style={styles.frame}>
      <View style={styles.track} />
      <View style={[styles.track, { width: `${part * 100}%`, backgroundColor: themeColor }]} />
      <View style={[styles.range, { left: `${part * 100}%`, marginLeft: -part * INSET }]}>
        <View style={[styles.thumb, { backgroundColor: themeColor }, isFocused && styles.focused]} />
      </View>
      <input
        type="range"
        aria-label={label}
        aria-valuetext={valueText}
        value={value}
        min={minimum}
        max={maximum}
        step={1}
        onChange={event => onChange(event.currentTarget.valueAsNumber)}
        onFocus={event => setFocused(event.currentTarget.matches(':focus-visible'))}
        onBlur={() => setFocused(false)}
        style={{ position: 'absolute', inset: 0, width: '100%', margin: 0, opacity: 0, touchAction: 'pan-y' }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { height: 40, justifyContent: 'center' },
  track: {
    position: 'absolute',
    left: 0,
    width: '100%',
    height: 4,
    borderRadius: radius.round,
    backgroundColor: color.line,
  },
  range: { position: 'absolute', width: INSET, alignItems: 'center' },
  thumb: { width: THUMB, height: THUMB, borderRadius: radius.round, boxShadow: '0 1px 3px #0000004d' },
  focused: { boxShadow: '0 0 0 6px #00000026' },
});
