/*
 * Lists videos for the app and serves the pages that play them. Both work from `films`, which
 * joins the two tables into one shape: the list turns each entry into a picture and a video
 * address, and `filmPage` finds an entry again by its id. An id that isn't there is tried as a
 * lecture before the answer is 404.
 */
import { strangersAt } from '../hostNames.ts';
import { noPlayer, playerPage } from '../pages/player.ts';
import type { Sandbox } from '../sandbox.ts';
import { pageOf } from './social/fields.ts';
import { lectureFilm } from './television.ts';

/** Videos with a picture of their own, and the clip that plays in their place. */
const drawn = [
  ['history', 'wide-pawai', 'Sejarah masjid tertua di pesisir utara'],
  ['tajwid', 'square-lilin', 'Belajar tajwid dalam sepuluh menit'],
  ['cooking', 'upright-masak', 'Resep takjil sederhana'],
  ['manasik', 'wide-pawai', 'Manasik umrah untuk keluarga'],
  ['lecture', 'square-lilin', 'Adab bertetangga'],
  ['islands', 'upright-ombak', 'Masjid-masjid di pulau terluar'],
] as const;

/**
 * These have no id of their own: the clip's name serves as the id and also names the picture.
 */
const filmed = [
  [
    'wide-kereta',
    'Naik kereta menyusuri pantai selatan: tiga jam, dua belas terowongan dan satu jembatan yang membuat semua orang berdiri di dekat jendela.',
  ],
  ['wide-pawai', 'Pawai obor menyambut Ramadan'],
  ['upright-layangan', 'Membuat layangan dari bambu dan kertas bekas'],
  ['square-kucing', 'Kucing masjid dan para penggemarnya'],
  ['upright-hujan', 'Suara hujan untuk tidur siang'],
  ['square-bola', 'Futsal antar-RT: gol di detik terakhir'],
  ['upright-ombak', 'Delapan detik ombak di Pantai Timur'],
] as const;

/**
 * The order counts, since an entry's position decides which form its `video_url` takes.
 */
const films = [
  ...drawn.map(([id, clip, title]) => ({ id, clip, title, picture: `pictures/videos/${id}.webp` })),
  ...filmed.map(([clip, title]) => ({ id: clip, clip, title, picture: `${clip}.jpeg` })),
];

/**
 * Even positions get the address of a page and odd ones the bare id: `history` at 0 becomes an
 * address ending in `/pages/video/history`, and `tajwid` at 1 stays `tajwid`.
 */
export const videosOf = (origin: string) =>
  films.map(({ id, title, picture }, index) => ({
    description: title,
    thumbnail_url: `${origin}/service/files/${picture}`,
    // The app knows both: an address, and the id of a hosted video.
    video_url: index % 2 ? id : `${strangersAt(origin)}/pages/video/${id}`,
  }));

function filmPage(id = ''): Response {
  const film = films.find(each => each.id === id) ?? lectureFilm(id);
  return film ? playerPage(film) : noPlayer(404);
}

/** Videos of every edition, and the pages that play them. */
export function videos(sandbox: Sandbox) {
  // The addresses depend on the origin of the request, so the list is made anew each time and then
  // cut to the page asked for.
  sandbox.answer('social.videosList', ({ body, origin }) => ({
    success: true,
    videos: pageOf(videosOf(origin), body),
  }));
  sandbox.control('GET', '/pages/video/:id', ({ params }) => filmPage(params.id));
  // The same pages under a second path, with the id in the query instead of the path.
  sandbox.control('GET', '/video.html', ({ query }) => filmPage(query.videoId));
}
