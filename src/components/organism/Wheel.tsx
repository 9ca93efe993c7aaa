import { type ComponentRef, useEffect, useRef } from 'react';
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

type Props = {
  label: string;
  options: readonly string[];
  selected: number;
  onSelect: (index: number) => void;
  flex?: number;
};

/** One column of a picker: it turns, and settles on a row. */
export function Wheel({ label, options, selected, onSelect, flex = 1 }: Props) {
  const scroll = useRef<ComponentRef<typeof ScrollView>>(null);
  const settling = useRef<ReturnType<typeof setTimeout>>(undefined);
  const position = useRef(-1);

  useEffect(() => {
    if (position.current === selected) return;
    scroll.current?.scrollTo({ y: selected * ROW, animated: position.current !== -1 });
    position.current = selected;
  }, [selected]);

  useEffect(() => () => clearTimeout(settling.current), []);

  // The browser tells of no end to a scroll, so the wheel counts as settled once it has stood still.
  const turned = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const index = Math.min(options.length - 1, Math.max(0, Math.round(nativeEvent.contentOffset.y / ROW)));
    clearTimeout(settling.current);
    settling.current = setTimeout(() => {
      position.current = index;
      if (index !== selected) onSelect(index);
    }, 120);
  };

  return (
    <View style={{ flex, height: ROW * SHOWN }} role="radiogroup" aria-label={label}>
      <View style={styles.mark} pointerEvents="none" />
      <ScrollView
        ref={scroll}
        snapToInterval={ROW}
        decelerationRate="fast"
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={turned}
        contentOffset={{ x: 0, y: selected * ROW }}
        contentContainerStyle={styles.rows}
        nestedScrollEnabled
      >
        {options.map((option, index) => (
          <Pressable
            key={option}
            role="radio"
            aria-label={option}
            aria-checked={index === selected}
            onPress={() => onSelect(index)}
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
  rows: { paddingVertical: ROW * Math.floor(SHOWN / 2) },
  row: { height: ROW, alignItems: 'center', justifyContent: 'center' },
  text: { ...type.body, color: color.muted },
  chosen: { ...type.heading, color: color.text },
  mark: {
    position: 'absolute',
    top: ROW * Math.floor(SHOWN / 2),
    left: 0,
    right: 0,
    height: ROW,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: color.faint,
  },
});
