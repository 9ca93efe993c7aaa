import { readFile } from 'node:fs/promises';
import { createRequire } from 'node:module';
import { iso31661 } from 'iso-3166';
import sharp from 'sharp';
import { write } from './kit.ts';

const { resolve } = createRequire(import.meta.url);

const COLUMNS = 16;
const [WIDTH, HEIGHT] = [72, 54];

/** Shorter names for countries that people don't look for under their official ones. */
const names = new Map([['TW', 'Taiwan']]);

/** The countries in the order of their codes, and their flags on one sheet, in the same order. */
export function drawFlags() {
  const countries = iso31661
    .map(({ alpha2, name }) => [alpha2, names.get(alpha2) ?? name] as const)
    .sort(([one], [other]) => (one < other ? -1 : 1));
  const lines = countries.map(country => JSON.stringify(country)).join(',\n');
  write('src/resource/countries.json', () => `[\n${lines}\n]\n`);

  write('src/resource/images/flags.png', () => sheetOf(countries.map(([code]) => code)));
}

async function sheetOf(codes: string[]) {
  const flags = codes.map(async (code, place) => {
    const drawing = await readFile(resolve(`flag-icons/flags/4x3/${code.toLowerCase()}.svg`));
    const input = await sharp(drawing).resize(WIDTH, HEIGHT, { fit: 'fill' }).png().toBuffer();
    return { input, left: (place % COLUMNS) * WIDTH, top: Math.floor(place / COLUMNS) * HEIGHT };
  });
  const sheet = { width: COLUMNS * WIDTH, height: Math.ceil(codes.length / COLUMNS) * HEIGHT };
  const image = sharp({ create: { ...sheet, channels: 4, background: '#fff0' } }).composite(await Promise.all(flags));
  return image.png({ palette: true, effort: 10, compressionLevel: 9, quality: 95 }).toBuffer();
}
