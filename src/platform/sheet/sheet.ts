import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type SheetProps = {
  /** The panel rises when it is first drawn, and sinks when this ends. */
  isOpen: boolean;
  /** The user pulled it down, or touched what is beside it. Without this it stays where it is. */
  onDismiss?: () => void;
  /** Called when the sheet has sunk out of sight. */
  onSunk: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** How long it rises and sinks, in milliseconds. */
export const DURATION = 250;

/** A quick pull closes a sheet, and so does a long one that isn't taken back. The speed is in points a second. */
export function isPulledShut(pulled: number, height: number, speed: number): boolean {
  return speed > 500 || (speed > -500 && pulled > 0.4 * height);
}
