import { type ComponentRef, useEffect, useEffectEvent, useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Pressable,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import { color, type } from '@/config/theme';
import { Text } from './Text';

const ROW = 40;
const SHOWN = 5;
/** Empty rows, so that the first one can stand in the middle. */
const above = ['first', 'second'];

/** In ms: a wheel that hasn't scrolled for this time stands still. */
const REST = 120;

export type Turned<Value> = { shown: Value; newest: () => Value; turn: (value: Value) => void };

/**
 * The value that wheels are turned to. `shown` is for drawing. Buttons and other wheels take `newest()`: it is right
 * even before the last turn is drawn.
 */
export function useTurned<Value>(first: Value | (() => Value)): Turned<Value> {
  const [shown, show] = useState(first);
  const newest = useRef(shown);
  return {
    shown,
    newest: () => newest.current,
    turn: (value: Value) => {
      newest.current = value;
      show(() => value);
    },
  };
}

type Props = {
  label: string;
  options: readonly string[];
  selected: number;
  /** Called for every row that a finger turns to the front, while the wheel still turns. */
  onSelect: (index: number) => void;
  flex?: number;
};

/** One column of a picker. It scrolls, and stops at a row. */
export function Wheel({ label, options, selected, onSelect, flex = 1 }: Props) {
  const scroll = useRef<ComponentRef<typeof ScrollView>>(null);
  const resting = useRef<ReturnType<typeof setTimeout>>(undefined);
  /** The row in front, or the one that the wheel is on its way to. */
  const front = useRef(-1);
  const turnedBy = useRef<'finger' | 'itself'>(undefined);

  const turnTo = (row: number, animated: boolean) => {
    turnedBy.current = 'itself';
    front.current = row;
    scroll.current?.scrollTo({ y: row * ROW, animated });
  };

  const follow = useEffectEvent(() => {
    // `selected` lags behind a finger that is still turning the wheel, so it doesn't move the wheel then.
    if (front.current !== selected && turnedBy.current !== 'finger') turnTo(selected, front.current !== -1);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: it follows each new choice
  useEffect(() => follow(), [selected]);
  useEffect(() => () => clearTimeout(resting.current), []);

  const turned = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const place = nativeEvent.contentOffset.y / ROW;
    const row = Math.min(options.length - 1, Math.max(0, Math.round(place)));
    clearTimeout(resting.current);
    resting.current = setTimeout(() => {
      // The wheel was stopped on its way, so it jumps to its row.
      if (turnedBy.current === 'itself' && row !== front.current) turnTo(front.current, false);
      else turnedBy.current = undefined;
    }, REST);
    // Rows that pass by on the way to another one aren't chosen.
    if (turnedBy.current === 'itself') return;
    turnedBy.current = 'finger';
    if (row === front.current) return;
    front.current = row;
    onSelect(row);
  };

  return (
    <View
      style={{ flex, height: ROW * SHOWN }}
      role="radiogroup"
      aria-label={label}
      // A finger stops a wheel that turns by itself.
      onTouchStart={() => {
        turnedBy.current = undefined;
      }}
    >
      <View style={styles.mark} pointerEvents="none" />
      <ScrollView
        ref={scroll}
        snapToInterval={ROW}
        // For browsers, which don't know the line above; phones ignore this one.
        pagingEnabled
        decelerationRate="fast"
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={turned}
        contentOffset={{ x: 0, y: selected * ROW }}
        contentContainerStyle={styles.rows}
        nestedScrollEnabled
      >
        {/* Empty rows in place of padding: browsers stop only where a row begins at the upper edge. */}
        {above.map(row => (
          <View key={row} style={styles.row} />
        ))}
        {options.map((option, index) => (
          <Pressable
            key={option}
            role="radio"
            aria-label={option}
            aria-checked={index === selected}
            onPress={() => {
              turnTo(index, true);
              onSelect(index);
            }}
            style={styles.row}
          >
            <Text style={[styles.text, index === selected && styles.chosen]} numberOfLines={1}>
              {option}
            </Text>
          </Pressable>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  rows: { paddingBottom: ROW * above.length },
  row: { height: ROW, alignItems: 'center', justifyContent: 'center' },
  text: { ...type.body, color: color.muted },
  chosen: { ...type.heading, color: color.text },
  mark: {
    position: 'absolute',
    top: ROW * above.length,
    left: 0,
    right: 0,
    height: ROW,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: color.faint,
  },
});
