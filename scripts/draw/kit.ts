import { mkdir, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import sharp from 'sharp';

export const root = fileURLToPath(new URL('../../', import.meta.url));

export type Size = { width: number; height: number };

export function svg({ width, height }: Size, content: string, view = `0 0 ${width} ${height}`): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${view}">${content}</svg>`;
}

/** Draws what was made for a square of `from` into a square of `side` at (x, y). */
export function place(content: string, x: number, y: number, side: number, from = 100): string {
  return `<g transform="translate(${x} ${y}) scale(${side / from})">${content}</g>`;
}

/** In the shapes' tables `currentColor` is the ink; this fills it in. */
export function ink(colour: string, content: string): string {
  return `<g color="${colour}" fill="currentColor">${content}</g>`;
}

export async function write(path: string, bytes: Uint8Array | string): Promise<void> {
  const file = join(root, path);
  await mkdir(dirname(file), { recursive: true });
  await writeFile(file, bytes);
}

/** Few colours make small files; pictures with wide gradients keep them all. */
export async function writePng(path: string, picture: string, { palette = true } = {}): Promise<void> {
  const image = sharp(Buffer.from(picture));
  await write(path, await image.png({ palette, effort: 10, compressionLevel: 9, quality: 95 }).toBuffer());
}

export async function writeWebp(path: string, picture: string, quality = 82): Promise<void> {
  await write(path, await sharp(Buffer.from(picture)).webp({ quality, effort: 6, smartSubsample: true }).toBuffer());
}

export async function writeJpeg(path: string, picture: string): Promise<void> {
  await write(path, await sharp(Buffer.from(picture)).jpeg({ quality: 82, mozjpeg: true }).toBuffer());
}

export type TextStyle = { font: string; weight: number; spacing?: number };

/** A line of text cut to its ink, so that it can be placed exactly. `height` is that of a capital letter. */
export async function lettering(
  text: string,
  style: TextStyle,
  height: number,
  colour: string,
): Promise<Size & { at(x: number, y: number): string }> {
  const size = 100;
  const draw = (content: string, x: number, y: number) =>
    `<text x="${x}" y="${y}" font-family="${style.font}" font-weight="${style.weight}" font-size="${size}" letter-spacing="${style.spacing ?? 0}" fill="${colour}">${content}</text>`;
  const inkOf = async (content: string) => {
    const { info } = await sharp(Buffer.from(svg({ width: 2400, height: 200 }, draw(content, 50, 140))))
      .trim({ background: '#00000000', threshold: 0 })
      .toBuffer({ resolveWithObject: true });
    return { width: info.width, height: info.height, left: -(info.trimOffsetLeft ?? 0) - 50 };
  };
  const [capital, whole] = [await inkOf('H'), await inkOf(text)];
  const scale = height / capital.height;
  return {
    width: whole.width * scale,
    height,
    at: (x, y) => `<g transform="translate(${x} ${y}) scale(${scale})">${draw(text, -whole.left, capital.height)}</g>`,
  };
}
