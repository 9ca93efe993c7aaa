export type SoundOptions = {
  volume?: number;
  /** `playback` can be heard even if the phone is muted. */
  category?: 'playback' | 'ambient';
};

export type Playing = {
  /** Ends the sound for good; a second call does nothing. */
  stop(): void;
  /** Calls the listener once, when the sound ends by itself. */
  onEnd(listener: () => void): void;
};
