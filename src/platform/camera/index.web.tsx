import { useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { codes } from '@/platform/device/codes';
import { ScannerFrame } from './ScannerFrame';
import type { CodeScannerProps } from './scanner';

export type { CodeScannerProps } from './scanner';

declare global {
  /** Not every browser reads codes. */
  var BarcodeDetector:
    | (new (options: {
        formats: string[];
      }) => { detect(image: HTMLVideoElement): Promise<{ rawValue: string }[]> })
    | undefined;
}

/** Shows the computer's camera and hands over each new code that it sees, until it is stopped. */
function watch(video: HTMLVideoElement, onCode: (text: string) => void): () => void {
  let stream: MediaStream | undefined;
  let timer: ReturnType<typeof setInterval> | undefined;
  let over = false;
  let last = '';
  const stop = () => {
    over = true;
    clearInterval(timer);
    for (const track of stream?.getTracks() ?? []) track.stop();
  };
  const start = async () => {
    stream = await navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment' } });
    if (over) return stop();
    video.srcObject = stream;
    await video.play();
    const Detector = globalThis.BarcodeDetector;
    if (!Detector) return;
    const detector = new Detector({ formats: ['qr_code'] });
    timer = setInterval(async () => {
      const [code] = await detector.detect(video).catch(() => []);
      if (code && !over && code.rawValue !== last) onCode(code.rawValue);
      last = code?.rawValue ?? '';
    }, 300);
  };
  // Without a camera the frame stays dark, and `device.scan` still holds codes before it.
  start().catch(() => {});
  return stop;
}

/** Fills its space with the camera and reads QR codes. Ask for the camera's permission first. */
export function CodeScanner({ onCode, reading = true }: CodeScannerProps) {
  const video = useRef<HTMLVideoElement>(null);
  const read = useEffectEvent((text: string) => {
    if (reading) onCode(text);
  });
  useEffect(() => codes.listen(text => read(text)), []);
  useEffect(() => (video.current ? watch(video.current, text => read(text)) : undefined), []);
  return (
    <View style={styles.space}>
      <video
        ref={video}
        muted
        playsInline
        style={{ position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' }}
      />
      <ScannerFrame />
    </View>
  );
}

const styles = StyleSheet.create({ space: { flex: 1, overflow: 'hidden', backgroundColor: '#1c1f23' } });
