import { useEffect, useEffectEvent, useRef } from 'react';
import type { FileAddress } from '@/platform/address';
import { codes } from '@/platform/device/codes';
import { scannerCamera } from './begin.web';
import { LiveVideo } from './LiveVideo';
import { ScannerFrame } from './ScannerFrame';
import { type Camera, type CodeScannerProps, useRounds } from './scanner';
import { showCamera } from './stream';

export { PhotoCamera } from './PhotoCamera';
export type { Camera, CodeScannerProps } from './scanner';
export type { Shutter } from './shutter';

/** The pause between two looks, so that the page stays quick. */
const PAUSE = 25;
const LONGEST_LOOK = 16;

declare global {
  /** Phones have a torch, but the types don't know it yet. */
  interface MediaTrackCapabilities {
    torch?: boolean;
  }
  interface MediaTrackConstraintSet {
    torch?: boolean;
  }
}

type Watching = { isOver: () => boolean; read: (text: string) => void; tell: (camera: Camera) => void };

/** Shows the browser's camera and reads what it sees, until it is stopped. */
function watch(video: HTMLVideoElement, { isOver, read, tell }: Watching) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const reader = import('./readCode');
  const camera = showCamera(video, scannerCamera());
  const { tracks, hasEnded } = camera;
  const stop = () => {
    clearTimeout(timer);
    camera.stop();
  };
  const start = async () => {
    await camera.isOn;
    const { readCode } = await reader;
    if (hasEnded()) return;
    const look = () => {
      if (hasEnded()) return;
      const source = { picture: video, width: video.videoWidth, height: video.videoHeight };
      const text = isOver() ? undefined : readCode(source, LONGEST_LOOK);
      if (text !== undefined) read(text);
      timer = setTimeout(look, PAUSE);
    };
    look();
    tell({ is: 'on', hasTorch: tracks().some(track => track.getCapabilities?.().torch) });
  };
  start().catch(() => {
    if (!hasEnded()) tell({ is: 'missing' });
  });
  const light = (torch: boolean) => {
    for (const track of tracks()) {
      if (track.getCapabilities?.().torch) track.applyConstraints({ advanced: [{ torch }] }).catch(() => undefined);
    }
  };
  return { stop, light };
}

/** Fills its space with the camera and reads QR codes. Ask for the camera's permission first. */
export function CodeScanner(props: CodeScannerProps) {
  const { torch = false, onCamera } = props;
  const rounds = useRounds(props);
  const video = useRef<HTMLVideoElement>(null);
  const camera = useRef<ReturnType<typeof watch>>(undefined);
  const isOver = useEffectEvent(() => rounds.isOver());
  const read = useEffectEvent((text: string) => rounds.read(text));
  const tell = useEffectEvent((state: Camera) => onCamera?.(state));
  useEffect(() => codes.listen(text => read(text)), []);
  useEffect(() => {
    if (!video.current) return;
    const watching = watch(video.current, {
      isOver: () => isOver(),
      read: text => read(text),
      tell: state => tell(state),
    });
    camera.current = watching;
    return watching.stop;
  }, []);
  useEffect(() => camera.current?.light(torch), [torch]);
  return <LiveVideo video={video}>{!rounds.isResting && <ScannerFrame />}</LiveVideo>;
}

/** The time to look for a code in a picture: longer than in a live one, which must stay quick. */
const LONG_LOOK = 2000;

/** The text of the QR code in a picture; undefined when none can be read. */
export async function codeIn(address: FileAddress): Promise<string | undefined> {
  const { readCode } = await import('./readCode');
  const picture = await createImageBitmap(await (await fetch(address)).blob());
  const text = readCode({ picture, width: picture.width, height: picture.height }, LONG_LOOK);
  picture.close();
  return text;
}
