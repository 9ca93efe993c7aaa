import { useRecyclingState } from '@shopify/flash-list';
import { useLayoutEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { GestureDetector, useCompetingGestures, usePanGesture, usePinchGesture } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withSpring, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { color, radius, space, type } from '@/config/theme';
import { useWords } from '@/translations/words';
import { PhotoViewer } from '../PhotoViewer';
import { Text } from '../Text';
import { turnedBy } from '../zoom';
import { PostImage } from './PostImage';
import { heightOf, type Media } from './post';
import { words } from './words';

type Props = {
  photos: readonly Media[];
  /** Whose photos they are: another one's begin anew. */
  postId: string;
  width: number;
  isCropped: boolean;
};

/** A post's photos side by side. The finger turns them one at a time, two fingers look closer, a tap opens them. */
export function PhotoPager({ photos, postId, width, isCropped }: Props) {
  const w = useWords(words);
  const [shown, setShown] = useRecyclingState(0, [postId]);
  const [opened, setOpened] = useState<number>();
  /** Which photo is in the middle, with fractions while they turn. */
  const at = useSharedValue(0);
  const scale = useSharedValue(1);
  const { length: count } = photos;
  const photo = photos[shown] ?? photos[0];

  // biome-ignore lint/correctness/useExhaustiveDependencies: lists draw their next posts with the cards of earlier ones
  useLayoutEffect(() => at.set(0), [postId]);

  const drag = usePanGesture({
    enabled: count > 1,
    maxPointers: 1,
    activeOffsetX: [-10, 10],
    failOffsetY: [-10, 10],
    onUpdate: ({ translationX }) => at.set(Math.min(count - 1, Math.max(0, shown - translationX / width))),
    onDeactivate: ({ translationX, velocityX }) => {
      const next = turnedBy(shown, translationX, velocityX, count);
      at.set(withTiming(next, { duration: 300 }));
      scheduleOnRN(setShown, next);
    },
  });
  const pinch = usePinchGesture({
    onUpdate: event => scale.set(event.scale),
    onDeactivate: () => scale.set(withSpring(1)),
  });
  const gestures = useCompetingGestures(drag, pinch);
  const row = useAnimatedStyle(() => ({
    transform: [{ translateX: -at.get() * width }, { scale: scale.get() }],
  }));

  if (!photo) return null;
  const height = heightOf(photo, width);
  return (
    <GestureDetector gesture={gestures} touchAction="pan-y">
      <View style={[styles.box, { width, height }]}>
        <Animated.View style={[styles.row, { transformOrigin: [(shown + 0.5) * width, height / 2, 0] }, row]}>
          {photos.map(
            (item, place) =>
              Math.abs(place - shown) <= 1 && (
                <Pressable
                  // biome-ignore lint/suspicious/noArrayIndexKey: they never change, and one may come twice
                  key={place}
                  role="button"
                  aria-label={w('photo', { number: place + 1, count })}
                  // A click ends the mouse's drags too.
                  onPress={() => at.get() === place && setOpened(place)}
                  style={{ position: 'absolute', left: place * width }}
                >
                  <PostImage item={item} width={width} height={height} isCropped={isCropped} />
                </Pressable>
              ),
          )}
        </Animated.View>
        {count > 1 && (
          <View style={styles.counter} pointerEvents="none">
            <Text style={styles.number}>
              {shown + 1}/{count}
            </Text>
          </View>
        )}
        {opened !== undefined && <PhotoViewer photos={photos} start={opened} onClose={() => setOpened(undefined)} />}
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  row: { flex: 1 },
  counter: {
    position: 'absolute',
    top: space.m,
    right: space.m,
    paddingHorizontal: 10,
    paddingVertical: 3,
    borderRadius: radius.round,
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  number: { ...type.label, color: color.white },
});
