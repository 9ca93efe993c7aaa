export type SoundOptions = {
  volume?: number;
  /** `playback` sounds also while the phone is muted. */
  category?: 'playback' | 'ambient';
};

export type Playing = {
  /** Ends the sound for good; doing it twice is harmless. */
  stop(): void;
  /** Told once, when the sound ends by itself. */
  onEnd(listener: () => void): void;
};
