/*
 * Draws a bottom sheet whose position is one shared value, the distance below its open place.
 * Layout, the opening and closing animations and the finger all write it, and the panel's offset
 * and the shade's opacity are derived from it. The scroll view inside reports its offset through a
 * context, which decides whether a downward pull scrolls the list or moves the panel.
 */
import { createContext, useContext, useEffect, useEffectEvent, useState } from 'react';
import {
  type LayoutChangeEvent,
  Pressable,
  ScrollView,
  type ScrollViewProps,
  StyleSheet,
  useWindowDimensions,
} from 'react-native';
import {
  GestureDetector,
  GestureHandlerRootView,
  type PanGesture,
  useNativeGesture,
  usePanGesture,
} from 'react-native-gesture-handler';
import { useReanimatedKeyboardAnimation } from 'react-native-keyboard-controller';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';
import { color } from '@/config/theme';
import { DURATION, isPulledShut, type SheetProps } from './sheet';

const timing = { duration: DURATION, easing: Easing.out(Easing.cubic) };

/**
 * Lets the scroll view run its gesture beside the pull, stand still while the panel moves, and
 * report how far it is scrolled.
 */
type Around = { pull: PanGesture; isPulled: boolean; onScrolled: (offset: number) => void };
const Around = createContext<Around | undefined>(undefined);

/** A panel that rises over the page, follows the finger, and closes when it is pulled down. */
export function Sheet({ isOpen, onDismiss, onSunk, style, children }: SheetProps) {
  const window = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const keyboard = useReanimatedKeyboardAnimation().height;
  const [isMeasured, setMeasured] = useState(false);
  const [isPulled, setPulled] = useState(false);
  // Until the first layout both values equal the window's height, so the panel starts out of sight
  // and the shade's opacity is 1 - 1 = 0.
  const height = useSharedValue(window.height);
  /** The distance of the panel below its open position. */
  const below = useSharedValue(window.height);
  // Stays 0 in a sheet without a `SheetScroll`, so there the pull takes the panel at once.
  const scrolled = useSharedValue(0);
  /** The finger's position when the panel began to follow it. */
  const grip = useSharedValue<number | undefined>(undefined);

  const measure = ({ nativeEvent }: LayoutChangeEvent) => {
    height.set(nativeEvent.layout.height);
    // Only the first layout places the panel. Later ones, when the content grows or shrinks, must
    // not throw an open panel down again.
    if (!isMeasured) below.set(nativeEvent.layout.height);
    setMeasured(true);
  };
  const rise = useEffectEvent(() => below.set(withTiming(0, timing)));
  const sink = useEffectEvent(() => {
    const sunk = (isDone?: boolean) => {
      'worklet';
      // An animation that is broken off, as when the sheet opens again, ends with `isDone` false,
      // and then the owner isn't told that it has sunk.
      if (isDone) scheduleOnRN(onSunk);
    };
    below.set(withTiming(height.get(), timing, sunk));
  });
  // An open sheet waits for its first layout, because the rise has to start from the measured
  // height.
  useEffect(() => {
    if (!isOpen) sink();
    else if (isMeasured) rise();
  }, [isMeasured, isOpen]);

  // Reads `isOpen` as last rendered, so a sheet that its owner has closed meanwhile isn't raised
  // again.
  const stay = useEffectEvent(() => {
    if (isOpen) rise();
  });
  const released = (speed: number) => {
    if (isPulledShut(below.get(), height.get(), speed)) onDismiss?.();
    // The owner may keep the sheet open, for example after a question: then it rises again.
    setTimeout(() => stay());
  };
  const pull = usePanGesture({
    enabled: onDismiss !== undefined && isOpen,
    activeOffsetY: 6,
    failOffsetX: [-12, 12],
    onUpdate: ({ translationY }) => {
      // If the list reaches its top when the finger is 80 points down, the grip is 80, and at 120
      // the panel lies 40 below. Without the grip it would jump by 80.
      const from = grip.get();
      if (from !== undefined) below.set(Math.max(0, translationY - from));
      // A scrolled list follows the finger first, until it is back at its top.
      else if (scrolled.get() <= 0) {
        grip.set(translationY);
        scheduleOnRN(setPulled, true);
      }
    },
    onDeactivate: ({ velocityY }) => {
      // Without a grip the finger only scrolled the list, and the panel never moved.
      if (grip.get() === undefined) return;
      grip.set(undefined);
      scheduleOnRN(setPulled, false);
      scheduleOnRN(released, velocityY);
    },
  });

  // The keyboard's height is negative while it shows: -300 with a bottom inset of 34 gives a
  // padding of 266. With the keyboard away, the limit of 0 applies.
  const frame = useAnimatedStyle(() => ({ paddingBottom: Math.max(0, -keyboard.get() - insets.bottom) }));
  const place = useAnimatedStyle(() => ({ transform: [{ translateY: below.get() }] }));
  const light = useAnimatedStyle(() => ({ opacity: 1 - below.get() / height.get() }));
  return (
    // On Android a dialog is a window of its own, where gestures need a root.
    <GestureHandlerRootView style={styles.whole}>
      <Animated.View pointerEvents={isOpen ? 'auto' : 'none'} style={[styles.frame, frame]}>
        <Animated.View style={[styles.shade, light]}>
          <Pressable style={StyleSheet.absoluteFill} onPress={onDismiss} accessible={false} />
        </Animated.View>
        <GestureDetector gesture={pull}>
          <Animated.View onLayout={measure} style={[style, place]}>
            <Around value={{ pull, isPulled, onScrolled: offset => scrolled.set(offset) }}>{children}</Around>
          </Animated.View>
        </GestureDetector>
      </Animated.View>
    </GestureHandlerRootView>
  );
}

/** The scroll view for a sheet's content. */
export function SheetScroll({ onScroll, scrollEnabled = true, ...props }: ScrollViewProps) {
  const around = useContext(Around);
  // Without this the list and the pull would compete for the finger, and the pull couldn't take
  // over in mid-movement when the list reaches its top.
  const scroll = useNativeGesture({ simultaneousWith: around?.pull, shouldCancelWhenOutside: false });
  const leave = useEffectEvent(() => around?.onScrolled(0));
  // When the list goes but the sheet stays, an old offset above 0 would keep the panel from being
  // pulled.
  useEffect(() => () => leave(), []);
  return (
    <GestureDetector gesture={scroll}>
      <ScrollView
        {...props}
        bounces={false}
        overScrollMode="never"
        nestedScrollEnabled
        scrollEnabled={scrollEnabled && !around?.isPulled}
        scrollEventThrottle={16}
        onScroll={event => {
          around?.onScrolled(event.nativeEvent.contentOffset.y);
          onScroll?.(event);
        }}
      />
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  whole: { flex: 1 },
  frame: { flex: 1, justifyContent: 'flex-end' },
  shade: { ...StyleSheet.absoluteFill, backgroundColor: color.shade },
});
