import type { FileAddress } from '@/platform/address';

export type Wish = {
  from: 'camera' | 'library';
  /** The user cuts the picture to a circle. */
  circular?: boolean;
  /** The greatest width and height, in pixels. */
  size?: number;
  /** From 0 to 1. */
  quality?: number;
};

export type Picked = {
  uri: FileAddress;
  mime: string;
  filename: string;
  base64: string;
  /** In bytes. */
  size: number;
};

/** The number of bytes in a Base64 text. */
export const bytesOf = (base64: string): number =>
  (base64.length * 3) / 4 - (base64.endsWith('==') ? 2 : base64.endsWith('=') ? 1 : 0);
