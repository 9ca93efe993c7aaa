/*
 * Checks uploaded photos and offers each under one address per filter. `take` stores a function
 * for every address instead of a finished picture, and the GET route runs it when the picture is
 * requested, so filters that nobody looks at cost no work. Addresses are stored without the
 * origin, since the route looks them up by path alone.
 */
import { type Call, Refused } from '../../calls.ts';
import { newId } from '../../ids.ts';
import type { Sandbox } from '../../sandbox.ts';
import { lazily } from '../chat/world.ts';

/**
 * A missing value leaves the picture unchanged in that respect. `filtered` applies colours first,
 * then saturation, then contrast and lift together.
 */
type Filter = {
  name: string;
  /** The parts of the old colours in the new red, green and blue. */
  colours?: [Row, Row, Row];
  /**
   * A factor: 1 changes nothing, and less moves towards grey.
   */
  saturation?: number;
  /** Below 1 the picture has less contrast; `lift` brightens its shadows. */
  contrast?: number;
  /**
   * Added to each channel after contrast, on a scale of 0 to 255. `Kabut` turns black into 34 and
   * white into 0.82 * 255 + 34, about 243.
   */
  lift?: number;
};
type Row = [red: number, green: number, blue: number];

/**
 * The parts add up to 1, so white stays white. Used for all three rows, they give equal channels
 * and so a grey picture.
 */
const grey: Row = [0.3, 0.59, 0.11];

/** The filters in the order of the app; the first leaves the photo unchanged. */
const filters: readonly Filter[] = [
  { name: 'Original' },
  {
    name: 'Senja',
    colours: [
      [1.12, 0.06, 0],
      [0.04, 0.98, 0],
      [0.06, 0, 0.84],
    ],
    contrast: 1.04,
  },
  {
    name: 'Embun',
    colours: [
      [0.9, 0.05, 0.02],
      [0, 1.02, 0.03],
      [0, 0.08, 1.1],
    ],
    lift: 6,
  },
  { name: 'Tropis', saturation: 1.5, contrast: 1.06, lift: -4 },
  {
    name: 'Kopi',
    colours: [
      [0.42, 0.72, 0.16],
      [0.36, 0.63, 0.14],
      [0.27, 0.5, 0.11],
    ],
  },
  { name: 'Kabut', saturation: 0.7, contrast: 0.82, lift: 34 },
  { name: 'Arang', colours: [grey, grey, grey], contrast: 1.15, lift: -12 },
];

const formats = ['jpeg', 'png', 'webp'];
/**
 * In bytes, 10,485,760; a photo of exactly this size passes.
 */
const largest = 10 * 2 ** 20;

async function filtered(bytes: Uint8Array, { colours, saturation, contrast = 1, lift = 0 }: Filter) {
  const { default: sharp } = await import('sharp');
  // `rotate` without an angle turns the photo as its EXIF data says. This is needed because the
  // new JPEG doesn't carry that data along.
  let photo = sharp(bytes).rotate().removeAlpha();
  if (colours) photo = photo.recomb(colours);
  if (saturation) photo = photo.modulate({ saturation });
  return photo.linear(contrast, lift).jpeg({ quality: 88 }).toBuffer();
}

type Photo = { bytes: Uint8Array; type: string };

/** Stores uploaded photos, and offers each with every filter. */
export function photos(sandbox: Sandbox) {
  /** Photos by address; filtered ones are made when they are first loaded. */
  const stored = sandbox.state(() => new Map<string, () => Promise<Photo>>());

  async function take(part: unknown, origin: string) {
    if (!(part instanceof File)) throw new Refused('The photo is missing');
    // Tested before the content is read into memory.
    if (part.size > largest) throw new Refused('This photo is too large. 10 MB is the most.');
    const bytes = new Uint8Array(await part.arrayBuffer());
    const { default: sharp } = await import('sharp');
    // sharp fails on data that it can't read. The catch turns this into an empty format, and so
    // into the refusal below instead of an error. The format comes from the content, not from the
    // file's name or stated type.
    const { format = '' } = await sharp(bytes)
      .metadata()
      .catch(() => ({ format: undefined }));
    if (!formats.includes(format)) throw new Refused('This is no photo that we can read. Please send a JPEG.');
    const id = newId();
    return filters.map((filter, n) => {
      const path = `/service/files/photos/${id}/${filter.name.toLowerCase()}.jpg`;
      // Filter 0 is the original: its bytes go out untouched with their real type, so a PNG stays
      // a PNG although its path ends in `.jpg`.
      const make = async (): Promise<Photo> =>
        n ? { bytes: await filtered(bytes, filter), type: 'image/jpeg' } : { bytes, type: `image/${format}` };
      stored().set(path, lazily(make));
      return { image: `${origin}${path}`, name: filter.name };
    });
  }

  const parts = ({ form }: Call, name: string) => form?.getAll(name) ?? [];

  sandbox.answer('social.uploadImage', async call => ({
    success: true,
    filters: await take(parts(call, 'attachment')[0], call.origin),
  }));

  sandbox.answer('social.uploadMultipleImage', async call => {
    const files = parts(call, 'attachments');
    if (files.length < 1 || files.length > 4) throw new Refused('A post has one to four photos');
    // The photos are handled side by side, but `Promise.all` keeps their order. If one is refused,
    // so is the whole request.
    const filters = files.map(async file => ({
      filename: file instanceof File ? file.name : '',
      filter: await take(file, call.origin),
    }));
    return { success: true, message: 'Uploaded', filters: await Promise.all(filters) };
  });

  sandbox.control('GET', '/service/files/photos/:id/:name', async ({ path }) => {
    const photo = await stored().get(path)?.();
    if (!photo) return new Response('No such photo', { status: 404 });
    // May be cached for a year, because each upload gets a new id and the picture at an address
    // doesn't change.
    const headers = { 'Content-Type': photo.type, 'Cache-Control': 'max-age=31536000, immutable' };
    return new Response(new Uint8Array(photo.bytes), { headers });
  });
}
