import type { StyleProp, ViewStyle } from 'react-native';

export type VideoProps = {
  /** The address of a film. A new one starts from the beginning. */
  source: string;
  /** A picture that is shown until the film's first frame is there. */
  poster?: string;
  /** Whether it should play. It does so only while its page and the app are in front, and no newer film plays. */
  isPlaying: boolean;
  isMuted?: boolean;
  /** Starts again after its end. */
  repeats?: boolean;
  fit?: 'contain' | 'cover';
  /** Shows the system's own buttons. */
  hasControls?: boolean;
  /** Called a few times a second with the film's position and length, in seconds. */
  onTime?: (time: { at: number; length: number }) => void;
  /** Moves the film to this position, in seconds. Each new object moves it again. */
  goTo?: { at: number };
  onLoad?: (size: { width: number; height: number }) => void;
  onError?: () => void;
  /** Called when the browser lets the film start only without sound, since the user hasn't touched the page yet. */
  onSilenced?: () => void;
  style?: StyleProp<ViewStyle>;
};
