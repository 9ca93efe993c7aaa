import { usePanGesture } from 'react-native-gesture-handler';
import { type SharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { turnedBy } from './zoom';

type Turning = {
  /** The index of the item in the middle, with fractions while they turn. */
  at: SharedValue<number>;
  shown: number;
  count: number;
  width: number;
  onTurn: (next: number) => void;
};

/**
 * The name of a property that gestures take, but whose type the package lacks here. With "pan-y" browsers still scroll
 * the page. Set on the detector instead, the package would forget it at the gesture's next change.
 */
export const touchAction: string = 'touchAction';

/** A swipe that turns items that lie side by side, one at a time. */
export const useTurnGesture = ({ at, shown, count, width, onTurn }: Turning) =>
  usePanGesture({
    [touchAction]: 'pan-y',
    enabled: count > 1,
    maxPointers: 1,
    activeOffsetX: [-10, 10],
    failOffsetY: [-10, 10],
    onUpdate: ({ translationX }) => at.set(Math.min(count - 1, Math.max(0, shown - translationX / width))),
    onDeactivate: ({ translationX, velocityX }) => {
      const next = turnedBy(shown, translationX, velocityX, count);
      at.set(withTiming(next, { duration: 300 }));
      scheduleOnRN(onTurn, next);
    },
  });
