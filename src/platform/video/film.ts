import type { StyleProp, ViewStyle } from 'react-native';

export type VideoProps = {
  /** The address of a film. Another one starts anew. */
  source: string;
  /** A picture that stands in until the film's first frame is there. */
  poster?: string;
  /** Whether it should play. It does so only while its page and the app are in front, and no newer film plays. */
  isPlaying: boolean;
  isMuted?: boolean;
  /** After its end it begins again. */
  repeats?: boolean;
  fit?: 'contain' | 'cover';
  /** Shows the system's own buttons. */
  hasControls?: boolean;
  /** Tells a few times a second where it is and how long it takes, in seconds. */
  onTime?: (time: { at: number; length: number }) => void;
  /** Where the film goes on, in seconds; each new record leads to its place. */
  goTo?: { at: number };
  onLoad?: (size: { width: number; height: number }) => void;
  onError?: () => void;
  /** Nobody has touched the browser's page yet, so it let the film start only without its sound. */
  onSilenced?: () => void;
  style?: StyleProp<ViewStyle>;
};
