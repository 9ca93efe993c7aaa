import { decodeQR } from 'qr/decode.js';

type Source = { picture: CanvasImageSource; width: number; height: number };

const canvas = document.createElement('canvas');
const context = canvas.getContext('2d', { willReadFrequently: true });

/** The text of the QR code in a picture, if there is one. With more time, blurred and turned codes are found too. */
export function readCode({ picture, width, height }: Source, timeLimit: number): string | undefined {
  if (!context || !width || !height) return undefined;
  canvas.width = width;
  canvas.height = height;
  context.drawImage(picture, 0, 0, width, height);
  try {
    return decodeQR(context.getImageData(0, 0, width, height), { timeLimit });
  } catch {
    return undefined;
  }
}
