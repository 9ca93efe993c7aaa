/** No post plays longer, in seconds, nor is wider, in pixels. */
export const LONGEST = 30;
export const WIDTH = 480;

/** Below this many bits a second, pictures fall apart. */
const LEAST = 300_000;

/** A third of what the camera spent; the smaller picture needs no more. */
export const bitrateOf = (bytes: number, seconds: number): number =>
  Math.max(LEAST, Math.round((bytes * 8) / Math.max(seconds, 1) / 3));

export type Shrinking = {
  /** In pixels. */
  width?: number;
  /** What comes after so many seconds is cut off. */
  longest?: number;
  signal: AbortSignal;
  /** From 0 to 1. */
  onProgress: (part: number) => void;
};
