import { useRecyclingState } from '@shopify/flash-list';
import { createContext, use, useEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { GestureDetector, useCompetingGestures, usePinchGesture } from 'react-native-gesture-handler';
import Animated, { type SharedValue, useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { color, radius, space, type } from '@/config/theme';
import { useWords } from '@/translations/words';
import { PhotoViewer } from '../PhotoViewer';
import { Text } from '../Text';
import { touchAction, useTurnGesture } from '../useTurnGesture';
import { PostImage } from './PostImage';
import { heightOf, type MediaItem } from './post';
import { words } from './words';

type Props = {
  photos: readonly MediaItem[];
  /** The post of the photos: another post begins with its first photo. */
  postId: string;
  width: number;
  isCropped: boolean;
};

/** Hands the photos past the view that moves them, so that it isn't drawn anew when a list shows its next post. */
const Shown = createContext<Props & { shown: number }>({
  photos: [],
  postId: '',
  width: 0,
  isCropped: false,
  shown: 0,
});

/** A post's photos side by side. A swipe turns to the next one, two fingers zoom, a tap opens them. */
export function PhotoPager(props: Props) {
  const { photos, postId, width } = props;
  const [shown, setShown] = useRecyclingState(0, [postId]);
  const photo = photos[shown] ?? photos[0];
  if (!photo) return null;
  return (
    <View style={[styles.box, { width, height: heightOf(photo, width) }]}>
      <Shown value={{ ...props, shown }}>
        <Moved shown={shown} count={photos.length} width={width} onTurn={setShown} />
      </Shown>
      <PhotoNumber place={shown} of={photos} />
    </View>
  );
}

/** Shows the photo's number, if there are several. */
export const PhotoNumber = ({ place, of }: { place: number; of: readonly unknown[] }) =>
  of.length > 1 && (
    <View style={styles.counter} pointerEvents="none">
      <Text style={styles.number}>
        {place + 1}/{of.length}
      </Text>
    </View>
  );

type MovedProps = { shown: number; count: number; width: number; onTurn: (next: number) => void };

function Moved({ shown, count, width, onTurn }: MovedProps) {
  /** The index of the photo in the middle, with fractions while they turn. */
  const at = useSharedValue(0);
  const scale = useSharedValue(1);

  const drag = useTurnGesture({ at, shown, count, width, onTurn });
  const pinch = usePinchGesture({
    [touchAction]: 'pan-y',
    onUpdate: event => scale.set(event.scale),
    onDeactivate: () => scale.set(withSpring(1)),
  });
  const gestures = useCompetingGestures(drag, pinch);
  const row = useAnimatedStyle(() => {
    const isStill = at.get() === 0 && scale.get() === 1;
    return { transform: isStill ? [] : [{ translateX: -at.get() * width }, { scale: scale.get() }] };
  });
  return (
    <GestureDetector gesture={gestures}>
      {/* The gesture's own view stays in its place: fingers beside it don't count. */}
      <View style={styles.row}>
        <Animated.View style={[styles.row, { transformOrigin: [(shown + 0.5) * width, '50%', 0] }, row]}>
          <Photos at={at} />
        </Animated.View>
      </View>
    </GestureDetector>
  );
}

function Photos({ at }: { at: SharedValue<number> }) {
  const w = useWords(words);
  const { photos, postId, width, isCropped, shown } = use(Shown);
  const [opened, setOpened] = useState<number>();
  // biome-ignore lint/correctness/useExhaustiveDependencies: another post's photos begin with the first
  useEffect(() => {
    if (at.get() !== 0) at.set(0);
  }, [postId]);

  const { length: count } = photos;
  const photo = photos[shown] ?? photos[0];
  return (
    <>
      {photos.map(
        (item, place) =>
          photo &&
          Math.abs(place - shown) <= 1 && (
            <Pressable
              // biome-ignore lint/suspicious/noArrayIndexKey: lists use them again for other posts
              key={place}
              role="button"
              aria-label={w('photoOf', { number: place + 1, count })}
              // A drag with the mouse ends with a click too, which mustn't open the photo.
              onPress={() => at.get() === place && setOpened(place)}
              style={{ position: 'absolute', left: place * width }}
            >
              <PostImage item={item} width={width} height={heightOf(photo, width)} isCropped={isCropped} />
            </Pressable>
          ),
      )}
      {opened !== undefined && <PhotoViewer photos={photos} start={opened} onClose={() => setOpened(undefined)} />}
    </>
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
