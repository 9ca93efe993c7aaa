/*
 * Draws a heart button whose look follows `isLiked` and which swells while pressed. It keeps no
 * like state itself: `onPress` reports the tap, and the parent passes the new `isLiked`.
 */
import { useState } from 'react';
import { Animated, Pressable, StyleSheet } from 'react-native';
import { color } from '@/config/theme';
import { hasNativeDriver } from '@/platform/os';
import { Icon } from '../Icon';

/**
 * The scale at rest. An untouched heart has no transform and is drawn at 28 × 0.9 = 25.2; once
 * touched it is drawn at 28 and scaled by 0.9, so it doesn't jump when the animation takes over.
 */
const REST = 0.9;
const SIZE = 28;

type Props = { isLiked: boolean; label: string; onPress: () => void };

/** A heart that springs under the finger. */
export function LikeButton({ isLiked, label, onPress }: Props) {
  const [scale] = useState(() => new Animated.Value(REST));
  // A heart gets its animation only when it is touched: each one costs a layer, and lists have many hearts.
  const [isTouched, setTouched] = useState(false);
  // Marks the heart as touched for good, so the transform stays in place for the spring back after
  // release.
  const spring = (toValue: number, friction: number) => {
    setTouched(true);
    Animated.spring(scale, { toValue, friction, useNativeDriver: hasNativeDriver }).start();
  };
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-pressed={isLiked}
      accessibilityState={{ selected: isLiked }}
      onPress={onPress}
      onPressIn={() => spring(1.05, 1.05)}
      onPressOut={() => spring(REST, REST)}
      style={styles.button}
    >
      <Animated.View style={isTouched && { transform: [{ scale }] }}>
        <Icon
          name={isLiked ? 'heart' : 'heart-outline'}
          size={isTouched ? SIZE : SIZE * REST}
          color={isLiked ? color.danger : color.text}
        />
      </Animated.View>
    </Pressable>
  );
}

const styles = StyleSheet.create({ button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' } });
