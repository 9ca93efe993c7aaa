/*
 * Draws a key as a picture, decodes its pixels with a separate reader and expects the same text
 * back.
 */
import { decodeQR } from 'qr/decode.js';
import sharp from 'sharp';
import { keyFrom } from '../../../tracing/signing.ts';
import { codePicture } from './codePicture.ts';

it('makes a picture of a key that a scanner reads', async () => {
  // Gives 3, 10, 17 and so on up to 220, within a byte.
  const secret = Uint8Array.from({ length: 32 }, (_, place) => place * 7 + 3);
  const text = JSON.stringify({ key: keyFrom(secret), privateKey: { data: Array.from(secret) } });
  const picture = sharp(Buffer.from(codePicture(text), 'base64'))
    .ensureAlpha()
    .raw();
  const { data, info } = await picture.toBuffer({ resolveWithObject: true });
  expect(decodeQR({ data, width: info.width, height: info.height })).toBe(text);
});
