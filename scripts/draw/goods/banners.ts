/** The malls' advertisements: three things each, on the right half of a banner 1110 wide and 650 high. */
import type { Banner } from '../sandboxPictures.ts';
import { moved } from './paint.ts';
import { type ThingName, things } from './shopPicture.ts';

/**
 * Unlike the colour of a shop picture, these colours include their `#`. The word is left out for
 * things that are shown without lettering.
 */
type Piece = [thing: ThingName, main: string, accent: string, word?: string];

/** The places of the three things; the first is in front. */
const places = [
  [700, 268, 1.95],
  [590, 150, 1.5],
  [855, 140, 1.5],
] as const;

/**
 * The pieces are placed in the order given, so that the index finds the right place, and only then
 * reversed. SVG paints later elements on top, so the first piece has to come last to stand in
 * front; reversing before the map would swap the places as well.
 */
const shown = (...pieces: [Piece, Piece, Piece]) =>
  pieces
    .map(([thing, main, accent, word = ''], n) => {
      // The tuple type allows exactly three pieces, so the fallback is never reached; it satisfies
      // the type checker, for which `n` is any number.
      const [x, y, scale] = places[n] ?? [0, 0, 1];
      // The shadow is moved together with its thing and so keeps its proportion. At 1.95 the front
      // drawing is 200 × 1.95 = 390 wide, within the 410 to the right of 700.
      return moved(
        `<ellipse cx="100" cy="176" rx="74" ry="9" fill="#000" opacity=".16"/>${things[thing]({ main, accent, word })}`,
        x,
        y,
        scale,
      );
    })
    .reverse()
    .join('');

/**
 * The art is put together when this module is loaded, not when a banner is drawn. In each call of
 * `shown` the first thing is the large one in front.
 */
export const marketBanners: Record<string, Banner> = {
  harvest: {
    title: ['Panen raya', 'pekan ini'],
    text: 'Langsung dari petani',
    colours: ['#3f9b63', '#1f6b45'],
    art: shown(
      ['rice', '#2f8f6b', '#e98a3c', 'Rojolele'],
      ['mango', '#f0b429', '#e98a3c'],
      ['eggs', '#e8b98a', '#7d62b3'],
    ),
  },
  batik: {
    title: ['Jumat', 'berbatik'],
    text: 'Batik tulis mulai Rp 145.000',
    colours: ['#a8542f', '#6b2f22'],
    art: shown(['batik', '#2f6fa8', '#eebc3d'], ['dress', '#d9809c', '#f4e3c0'], ['sarong', '#2f8f6b', '#e98a3c']),
  },
  school: {
    title: ['Kembali', 'ke sekolah'],
    text: 'Tas, buku dan alat tulis',
    colours: ['#3f74c9', '#27488f'],
    art: shown(
      ['bag', '#e98a3c', '#ffffff'],
      ['book', '#e5484d', '#eebc3d', 'Iqra'],
      ['notebook', '#2fa39a', '#e5484d', 'Kelas'],
    ),
  },
  kitchen: {
    title: ['Dapur baru,', 'resep baru'],
    text: 'Alat masak diskon 30%',
    colours: ['#d9625f', '#9c2f3d'],
    art: shown(
      ['riceCooker', '#eebc3d', '#e5484d'],
      ['mug', '#2fa39a', '#f4e3c0', 'Kopi'],
      ['sambal', '#b8321f', '#3f9b63', 'Matah'],
    ),
  },
  prayer: {
    title: ['Lebih khusyuk', 'di rumah'],
    text: 'Sajadah, mukena, Al-Qur’an',
    colours: ['#1f8f7a', '#0f5a50'],
    art: shown(
      ['prayerMat', '#8c2f3d', '#eebc3d'],
      ['quran', '#2b4a7a', '#eebc3d'],
      ['dates', '#6b3420', '#e98a3c', 'Sukari'],
    ),
  },
  souvenirs: {
    title: ['Oleh-oleh', 'Nusantara'],
    text: 'Dari perajin di 12 kota',
    colours: ['#e98a3c', '#b8541f'],
    art: shown(
      ['basket', '#c9a05a', '#2fa39a'],
      ['coffee', '#4a3226', '#eebc3d', 'Gayo'],
      ['honey', '#f0b13a', '#3f74c9', 'Hutan'],
    ),
  },
  members: {
    title: ['Harga', 'anggota'],
    text: 'Sembako lebih murah tiap hari',
    colours: ['#7a63d2', '#4b3798'],
    art: shown(
      ['oil', '#f0b429', '#e5484d', 'Kelapa'],
      ['rice', '#3f9b63', '#eebc3d', 'Pulen'],
      ['sugar', '#b9793a', '#e98a3c'],
    ),
  },
  gadgets: {
    title: ['Pekan gawai', 'Trevik'],
    text: 'Garansi resmi satu tahun',
    colours: ['#35538a', '#1b2a4f'],
    art: shown(['headphones', '#e5484d', '#ffffff'], ['phone', '#c3cad2', '#7d62b3'], ['camera', '#2fa39a', '#eebc3d']),
  },
};
