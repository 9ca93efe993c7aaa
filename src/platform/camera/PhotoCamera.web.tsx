/*
 * Shows a browser's camera in a video element and takes photos by copying its current frame to a
 * canvas. An effect opens the camera and reports its state, and opens it anew when facing changes.
 * While there is no live picture, take lets the user pick one instead.
 */
import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import { fileAt } from '@/platform/address';
import { pickWholePhoto } from '@/platform/imagePicker';
import type { Photo } from '@/platform/photos';
import { LiveVideo } from './LiveVideo';
import type { Camera } from './scanner';
import type { PhotoCameraProps } from './shutter';
import { askForCamera, showCamera } from './stream';

/** A browser's camera gives 640 × 480 unless it is asked for more. */
const MOST = { width: { ideal: 4096 }, height: { ideal: 4096 } };

/**
 * The canvas has the stream's own size in pixels, not that of the element on the page. As the
 * element crops its picture to fit, a photo can show more at the edges than the user saw.
 */
async function pictureOf(video: HTMLVideoElement, quality: number): Promise<Photo> {
  const { videoWidth: width, videoHeight: height } = video;
  const canvas = document.createElement('canvas');
  Object.assign(canvas, { width, height });
  canvas.getContext('2d')?.drawImage(video, 0, 0);
  // The promise wraps a callback, which gets null when the canvas can't be encoded, for example
  // because it has no area.
  const picture = await new Promise<Blob | null>(resolve => canvas.toBlob(resolve, 'image/jpeg', quality));
  if (!picture) throw new Error('The camera gave no picture');
  return { uri: fileAt(URL.createObjectURL(picture)), width, height };
}

async function pictureOfDisk(): Promise<Photo> {
  const picture = await pickWholePhoto();
  if (!picture) throw new Error('No picture was chosen');
  return picture;
}

/** Fills its space with the camera's live picture. Ask for the camera's permission first. */
export function PhotoCamera({ ref, facing = 'back', onCamera }: PhotoCameraProps) {
  const video = useRef<HTMLVideoElement>(null);
  useImperativeHandle(ref, () => ({
    // videoWidth is 0 until the stream's first data has come, so a camera that is missing or still
    // starting leads to the picker.
    take: quality => (video.current?.videoWidth ? pictureOf(video.current, quality) : pictureOfDisk()),
  }));
  // An effect event sees the latest onCamera without being a dependency, so a new callback doesn't
  // restart the camera.
  const tell = useEffectEvent((camera: Camera) => onCamera?.(camera));
  useEffect(() => {
    if (!video.current) return;
    const facingMode = facing === 'front' ? 'user' : 'environment';
    const camera = showCamera(video.current, askForCamera({ facingMode, ...MOST }));
    // Opening takes time, so the answer can come after the camera was stopped. It is dropped then,
    // or the old camera could report over the new one.
    const say = (state: Camera) => !camera.hasEnded() && tell(state);
    camera.isOn.then(
      () => say({ is: 'on', hasTorch: false }),
      () => say({ is: 'missing' }),
    );
    // React runs this before the effect for another facing, and on unmounting.
    return camera.stop;
  }, [facing]);
  return <LiveVideo video={video} />;
}
