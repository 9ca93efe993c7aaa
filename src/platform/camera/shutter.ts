import type { Ref } from 'react';
import type { Photo } from '@/platform/photos';
import type { Camera } from './scanner';

export type Shutter = {
  /** Takes a photo as JPEG, at a quality from 0 to 1. */
  take: (quality: number) => Promise<Photo>;
};

export type PhotoCameraProps = {
  ref: Ref<Shutter>;
  facing?: 'front' | 'back';
  /** Whether a flash fires for every photo, where the camera has one. */
  hasFlash?: boolean;
  /** Hears when the camera runs, and when there is none. A browser without one takes a picture from the disk. */
  onCamera?: (camera: Camera) => void;
};
