/*
 * Lists the pictures and films that the simulated phone's gallery holds until another list is
 * stored. Two helpers turn short names into full entries, whose addresses lie under one common
 * path. `phone.ts` imports this list, so only a type may be imported from there: a value would
 * close a circle while the modules load.
 */
import type { GalleryPicture } from './phone';

const files = '/service/files';

/**
 * Makes one entry for each name, parted by single spaces: 'puncak kota' in `wide` gives
 * `/service/files/pictures/wide/puncak.jpg` and `/service/files/pictures/wide/kota.jpg`. A photo's
 * `playableDuration` is 0.
 */
const photos = (width: number, height: number, folder: string, names: string): GalleryPicture[] =>
  names.split(' ').map(name => ({
    uri: `${files}/pictures/${folder}/${name}.jpg`,
    type: 'image/jpeg',
    filename: `${name}.jpg`,
    width,
    height,
    playableDuration: 0,
  }));

/**
 * Films lie directly under `files`, without a folder for their shape.
 */
const clip = (name: string, width: number, height: number, playableDuration: number): GalleryPicture => ({
  uri: `${files}/${name}.mp4`,
  type: 'video/mp4',
  filename: `${name}.mp4`,
  width,
  height,
  playableDuration,
});

/** Photos and films that were taken with the simulated phone, the newest first. */
export const photoLibrary: GalleryPicture[] = [
  ...photos(1080, 1350, 'upright', 'kopi terasering sahabat'),
  clip('upright-ombak', 576, 1024, 8),
  ...photos(1080, 720, 'wide', 'sawahSore sarapan'),
  ...photos(1080, 1080, 'square', 'kucing esCampur senja'),
  clip('square-kucing', 640, 640, 5),
  ...photos(1080, 1350, 'upright', 'pantai bromo sepeda soto'),
  clip('wide-pawai', 640, 360, 8),
  ...photos(1080, 720, 'wide', 'kampung masjidSenja skuter'),
  ...photos(1080, 1080, 'square', 'keluarga danau layangan ulangTahun'),
  clip('upright-layangan', 576, 1024, 8),
  ...photos(1080, 1350, 'upright', 'airTerjun melati ibuAnak payung'),
  ...photos(1080, 720, 'wide', 'pelabuhan pasar takjil'),
  clip('upright-masak', 576, 1024, 9),
  ...photos(1080, 1080, 'square', 'batik donat savana kebunTeh'),
  clip('wide-kereta', 640, 360, 7),
  ...photos(1080, 1350, 'upright', 'lorong bintang wisuda'),
  ...photos(1080, 720, 'wide', 'puncak kota'),
];
