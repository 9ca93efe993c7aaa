import { useWindowDimensions } from 'react-native';
import { useCompetingGestures, usePanGesture, usePinchGesture, useTapGesture } from 'react-native-gesture-handler';
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { HOME, type Size, settled, turnedTo, zoomed } from './zoom';

const MOST = 5;
/** The scale that a double tap zooms to. */
const CLOSE = 2.5;
/** The gap between two photos, in points. */
const GAP = 16;
/** A photo that was pulled down this far, or this fast, closes. */
const FAR = 80;
const FAST = 500;

type Photos = {
  count: number;
  shown: number;
  /** The photo's size on the screen when all of it is seen. */
  size: Size;
  onTurn: (next: number) => void;
  onLetGo: () => void;
};

/** One finger turns photos, pulls them down or moves a zoomed one; two fingers or a double tap zoom. */
export function usePhotoGestures({ count, shown, size, onTurn, onLetGo }: Photos) {
  const { width, height } = useWindowDimensions();
  /** The index of the photo in the middle, with fractions while they turn. */
  const at = useSharedValue(shown);
  const place = useSharedValue(HOME);
  const grip = useSharedValue({ place: HOME, does: '', x: 0, y: 0 });

  const turn = (next: number) => {
    'worklet';
    place.set(HOME);
    at.set(withTiming(next, { duration: 250 }));
    scheduleOnRN(onTurn, next);
  };

  const drag = usePanGesture({
    maxPointers: 1,
    onActivate: () => grip.set({ place: place.get(), does: '', x: 0, y: 0 }),
    onUpdate: ({ translationX: x, translationY: y }) => {
      const { place: from, does } = grip.get();
      if (from.scale > 1)
        place.set(settled({ scale: from.scale, x: from.x + x, y: from.y + y }, size, { width, height }, MOST));
      else if (!does && (x || y)) grip.modify(held => ({ ...held, does: Math.abs(x) > Math.abs(y) ? 'turn' : 'pull' }));
      else if (does === 'pull') place.set({ scale: 1, x: 0, y: y > 0 ? y : y / 4 });
      else if (does === 'turn') {
        const to = shown - x / (width + GAP);
        const over = to - Math.min(count - 1, Math.max(0, to));
        at.set(to - over * 0.7);
      }
    },
    onDeactivate: ({ velocityX, velocityY }) => {
      const { place: from, does } = grip.get();
      const { scale, x, y } = place.get();
      if (from.scale > 1) {
        const on = { scale, x: x + velocityX / 8, y: y + velocityY / 8 };
        place.set(withTiming(settled(on, size, { width, height }, MOST)));
      } else if (does === 'turn') turn(turnedTo(shown, at.get(), velocityX, count));
      else if (y > FAR || (y > 0 && velocityY > FAST)) {
        place.set(withTiming({ scale, x, y: height }, { duration: 200 }, () => scheduleOnRN(onLetGo)));
      } else place.set(withTiming(HOME));
    },
  });

  const pinch = usePinchGesture({
    onActivate: ({ focalX, focalY }) =>
      grip.set({ place: place.get(), does: '', x: focalX - width / 2, y: focalY - height / 2 }),
    onUpdate: ({ scale, focalX, focalY }) => {
      const { place: from, x, y } = grip.get();
      place.set(zoomed(from, from.scale * scale, { x, y }, { x: focalX - width / 2, y: focalY - height / 2 }));
    },
    onDeactivate: () => place.set(withTiming(settled(place.get(), size, { width, height }, MOST))),
  });

  const doubleTap = useTapGesture({
    numberOfTaps: 2,
    onActivate: ({ x, y }) => {
      const from = place.get();
      const near = zoomed(from, CLOSE, { x: x - width / 2, y: y - height / 2 });
      place.set(withTiming(from.scale > 1 ? HOME : settled(near, size, { width, height }, MOST)));
    },
  });

  return {
    gesture: useCompetingGestures(drag, pinch, doubleTap),
    turn,
    step: width + GAP,
    row: useAnimatedStyle(() => ({ transform: [{ translateX: -at.get() * (width + GAP) }] })),
    photo: useAnimatedStyle(() => {
      const { scale, x, y } = place.get();
      return { transform: [{ translateX: x }, { translateY: y }, { scale }] };
    }),
    /** The ground around a photo fades while it is pulled down. */
    around: useAnimatedStyle(() => {
      const { scale, y } = place.get();
      return { opacity: scale > 1 ? 1 : Math.max(0, 1 - Math.max(0, y) / (height / 2)) };
    }),
  };
}
