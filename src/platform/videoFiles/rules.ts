/** The greatest length of a post's video in seconds, and its greatest width in pixels. */
export const LONGEST = 30;
export const WIDTH = 480;

/** The lowest bitrate: below it, pictures fall apart. */
const LEAST = 300_000;

/** The bitrate of a copy: a third of the original's, which is enough for the smaller picture. */
export const bitrateOf = (bytes: number, seconds: number): number =>
  Math.max(LEAST, Math.round((bytes * 8) / Math.max(seconds, 1) / 3));

export type Shrinking = {
  /** In pixels. */
  width?: number;
  /** In seconds: the rest of the video is cut off. */
  longest?: number;
  signal: AbortSignal;
  /** From 0 to 1. */
  onProgress: (part: number) => void;
};
