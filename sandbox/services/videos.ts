import { pictureAt } from '../drawings.ts';
import type { Sandbox } from '../sandbox.ts';
import { pageOf } from './social/fields.ts';

const videoRows = [
  ['history', 'Sejarah masjid tertua di pesisir utara'],
  ['tajwid', 'Belajar tajwid dalam sepuluh menit'],
  ['cooking', 'Resep takjil sederhana'],
  ['manasik', 'Manasik umrah untuk keluarga'],
  ['lecture', 'Adab bertetangga'],
  ['islands', 'Masjid-masjid di pulau terluar'],
] as const;

export const videosOf = (origin: string) =>
  videoRows.map(([name, description], index) => ({
    description,
    thumbnail_url: pictureAt(origin, `videos/${name}.webp`),
    // Both forms that the app knows: an address, and the bare id of a hosted video.
    video_url: index % 2 ? name : `${origin}/pages/video/${name}`,
  }));

/** Videos of every edition. */
export function videos(sandbox: Sandbox) {
  sandbox.answer('social.videosList', ({ body, origin }) => ({
    success: true,
    videos: pageOf(videosOf(origin), body),
  }));
}
