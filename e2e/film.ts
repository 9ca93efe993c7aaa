import { rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import encodeQR from 'qr';
import sharp from 'sharp';

/** The file that Chromium shows as its camera. It is read whenever a page opens the camera; each run has its own. */
const film = join(tmpdir(), `camera-${process.pid}.mjpeg`);
process.on('exit', () => rmSync(film, { force: true }));

export const cameraArgs = [
  '--use-fake-ui-for-media-stream',
  '--use-fake-device-for-media-stream',
  `--use-file-for-fake-video-capture=${film}`,
];

export const codePicture = (text: string) => Buffer.from(encodeQR(text, 'gif', { border: 4, scale: 6 }));

/** An empty sheet of paper. */
export const nothing = Buffer.from('<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"/>');

/** Holds a picture before the camera, a little turned, as people do. */
export async function hold(picture: Buffer) {
  const flat = await sharp(picture).resize({ width: 300, height: 300, fit: 'inside' }).toBuffer();
  const askew = await sharp(flat).affine([0.96, 0.17, -0.2, 0.9], { background: '#eee' }).toBuffer();
  const table = { width: 640, height: 480, channels: 3, background: '#7a6a58' } as const;
  const frame = await sharp({ create: table })
    .composite([{ input: askew }])
    .blur(0.8)
    .jpeg()
    .toBuffer();
  writeFileSync(film, Buffer.concat(Array.from({ length: 10 }, () => frame)));
}

/** Runs when a page begins: counts the running cameras, all cameras so far, and the pages inside this one. */
export function countCameras() {
  const tracks: MediaStreamTrack[] = [];
  const devices = navigator.mediaDevices;
  const open = devices.getUserMedia.bind(devices);
  devices.getUserMedia = async wish => {
    const stream = await open(wish);
    tracks.push(...stream.getTracks());
    return stream;
  };
  const cameras = () => tracks.filter(({ readyState }) => readyState === 'live').length;
  const frames = () => document.querySelectorAll('iframe').length;
  Object.assign(window, { cameras, camerasSoFar: () => tracks.length, frames });
}
