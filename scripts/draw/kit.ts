import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { mkdir, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import sharp, { type Sharp } from 'sharp';

export const root = fileURLToPath(new URL('../../', import.meta.url));

export type Size = { width: number; height: number };

export function svg({ width, height }: Size, content: string, view = `0 0 ${width} ${height}`): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${view}">${content}</svg>`;
}

/** Places a drawing for a square of `from` into a square of `side` at (x, y). */
export function place(content: string, x: number, y: number, side: number, from = 100): string {
  return `<g transform="translate(${x} ${y}) scale(${side / from})">${content}</g>`;
}

/** Sets the ink, which the tables of shapes call `currentColor`. */
export function ink(colour: string, content: string): string {
  return `<g color="${colour}" fill="currentColor">${content}</g>`;
}

/** The fonts and programs for drawing, with the Debian packages that contain them. */
const packages: Record<string, string | undefined> = {
  Manrope: 'fonts-manrope',
  Sora: 'fonts-sora',
  'Inter Display': 'fonts-inter',
  Quicksand: 'fonts-quicksand',
  'League Spartan': 'fonts-league-spartan',
  'URW Gothic': 'fonts-urw-base35',
  lame: 'lame',
  ffmpeg: 'ffmpeg',
};

export const fontsOf = (picture: string) =>
  [...picture.matchAll(/font-family="([^"]+)"/g)].map(([, font = '']) => font);

/** Whether a font is installed: a missing one is drawn in the same way as an invented one. */
async function hasFont(font: string): Promise<boolean> {
  const sample = (family: string) => {
    const text = `<text y="45" font-size="40" font-family="${family}">Ragt 15</text>`;
    return sharp(Buffer.from(svg({ width: 400, height: 60 }, text)))
      .raw()
      .toBuffer();
  };
  return !(await sample(font)).equals(await sample('No such font'));
}

const isProgram = (need: string) => need === 'lame' || need === 'ffmpeg';
const hasProgram = (name: string) => !spawnSync(name, ['--help'], { stdio: 'ignore' }).error;

/** Ends the run with the reason why nothing was drawn. */
export function stop(reason: string): never {
  console.error(`Nothing was drawn: ${reason}`);
  process.exit(1);
}

type Bytes = Uint8Array | string;

/** A file to draw, the function that draws it, and the fonts and programs that it needs. */
type Job = { path: string; make: () => Bytes | Promise<Bytes>; takes: readonly string[] };

const jobs: Job[] = [];

export function write(path: string, make: Job['make'], takes: Job['takes'] = []): void {
  jobs.push({ path, make, takes });
}

/** Draws the missing files or, with `again`, all; none if a font or a program is missing. */
export async function drawAll(again: boolean): Promise<void> {
  const due = jobs.filter(({ path }) => again || !existsSync(join(root, path)));
  const lacks: string[] = [];
  for (const need of new Set(due.flatMap(({ takes }) => takes))) {
    const isThere = isProgram(need) ? hasProgram(need) : await hasFont(need);
    const from = packages[need];
    if (!isThere) lacks.push(from ? `${need} (Debian: ${from})` : need);
  }
  if (lacks.length) stop(`this machine lacks ${lacks.join(', ')}`);
  for (const { path, make } of due) {
    const file = join(root, path);
    await mkdir(dirname(file), { recursive: true });
    await writeFile(file, await make());
    console.log(path);
  }
  if (!due.length) console.log('All is drawn. To draw a group again, name it: npm run draw -- logos');
}

const writePicture = (path: string, picture: string, encode: (image: Sharp) => Sharp) =>
  write(path, () => encode(sharp(Buffer.from(picture))).toBuffer(), fontsOf(picture));

/** Writes a PNG. Few colours make small files; pictures with wide gradients keep all of theirs. */
export const writePng = (path: string, picture: string, { palette = true } = {}): void =>
  writePicture(path, picture, image => image.png({ palette, effort: 10, compressionLevel: 9, quality: 95 }));

export const writeWebp = (path: string, picture: string, quality = 82): void =>
  writePicture(path, picture, image => image.webp({ quality, effort: 6, smartSubsample: true }));

export const writeJpeg = (path: string, picture: string): void =>
  writePicture(path, picture, image => image.jpeg({ quality: 82, mozjpeg: true }));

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
