import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type SheetProps = {
  /** The panel rises when it is first drawn, and sinks when this becomes false. */
  isOpen: boolean;
  /** Called when the user pulls the panel down or taps beside it. Without this it can't be closed that way. */
  onDismiss?: () => void;
  /** Called when the sheet has sunk out of sight. */
  onSunk: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** The time of rising and of sinking, in milliseconds. */
export const DURATION = 250;

/**
 * Whether a pull closes the sheet: a quick one does, and so does a long one that doesn't turn back. The speed is in
 * points a second.
 */
export function isPulledShut(pulled: number, height: number, speed: number): boolean {
  return speed > 500 || (speed > -500 && pulled > 0.4 * height);
}
