/*
 * Makes up the home of an edition: its icons, the banners above and below them, and a thought for
 * the day. The tables are written in short, and names in them become full addresses only when a
 * caller passes its origin. Icons and banners are chosen by the edition's variant, with a fallback
 * for variants that have no entry. Nothing is stored between calls; the thought alone depends on
 * the clock.
 */
import type { IconName } from '../scripts/draw/lineIcons.ts';
import { pictureAt, tileAt } from './drawings.ts';

/** An icon of a home written in short; `web` and `file` become addresses. */
type Row = {
  /**
   * The text under which the icon is sent, unchanged.
   */
  name: string;
  /**
   * Names the drawing for the icon's tile, which `tileAt` turns into an address.
   */
  glyph: IconName;
  /**
   * The topic of a web page: `quran` becomes `/pages/info/quran` after the origin.
   */
  web?: string;
  /**
   * The name of a PDF without its ending: `bersuci` becomes `/service/files/documents/bersuci.pdf`
   * after the origin.
   */
  file?: string;
  /**
   * Sent just when the row has it, even if it is empty, so an empty text and a missing one give
   * different records.
   */
  redirectTo?: string;
  /**
   * Icons may nest to any depth. Entries with a phone number are contacts and have no icon.
   */
  details?: readonly (Row | { phone: string; name: string })[];
};

/**
 * These entries must not get a `glyph`: `record` takes whatever has one for an icon and would drop
 * the phone number.
 */
const consultants = [
  { phone: '628125550104', name: 'Hendra Wijaya' },
  { phone: '628125550107', name: 'Maya Anggraini' },
];

/**
 * A list of its own, so that the two icons that open contacts can show different people.
 */
const lawyers = [{ phone: '628125550110', name: 'Yusuf Hakim' }];

/**
 * An outlet may have neither page nor file, like the first one; both its addresses are then sent
 * empty.
 */
const outlets: Row[] = [
  { name: 'Produk Halal', glyph: 'bag' },
  { name: 'Kuliner', glyph: 'bowl', web: 'kuliner' },
  { name: 'Busana', glyph: 'hijab', web: 'busana' },
  { name: 'Buku', glyph: 'openBook', web: 'buku' },
];

/**
 * Shared by the first two homes, and by way of the fallback in `iconsOf` also by variants without
 * a home. A change here shows in all of them.
 */
const common: Row[] = [
  { name: 'Al-Qur’an', glyph: 'openBook', web: 'quran' },
  { name: 'Doa Harian', glyph: 'palms', file: 'doa-harian' },
  { name: 'Zakat', glyph: 'coins', web: 'zakat' },
  { name: 'Infak', glyph: 'donationBox', web: 'infak' },
  { name: 'Kajian', glyph: 'people', web: 'kajian', file: 'jadwal-kajian' },
  { name: 'Kesehatan', glyph: 'pulse', web: 'kesehatan' },
  { name: 'Umrah', glyph: 'kaaba', web: 'umrah' },
];

/**
 * The keys are the editions' variants, and the icons are sent in the order of the rows. `novaren`
 * doubles as the fallback, so without it a variant that isn't listed would get no icons. An icon
 * can have a page and `details` at once, as in the home of `larvento`, where one also has an empty
 * list that is sent as such.
 */
const homes: Record<string, readonly Row[]> = {
  novaren: [...common, { name: 'Gerai', glyph: 'stall', details: outlets }],
  orvane: [
    ...common,
    {
      name: 'Kitab',
      glyph: 'bookmark',
      details: [
        { name: 'Empat Puluh Hadis', glyph: 'openBook', file: 'empat-puluh-hadis' },
        {
          name: 'Fikih Ibadah',
          glyph: 'openBook',
          details: [
            { name: 'Bersuci', glyph: 'openBook', file: 'bersuci' },
            { name: 'Salat', glyph: 'openBook', file: 'salat' },
            { name: 'Tanya jawab', glyph: 'question', web: 'tanya-jawab' },
          ],
        },
        { name: 'Kitab daring', glyph: 'openBook', web: 'kitab-daring' },
      ],
    },
  ],
  zuduzedu: [
    { name: 'Portal Kampus', glyph: 'graduation', web: 'portal-kampus' },
    { name: 'Panduan Akademik', glyph: 'document', file: 'panduan-akademik' },
    { name: 'Jadwal Kuliah', glyph: 'calendar', file: 'jadwal-kuliah' },
    { name: 'Beasiswa', glyph: 'coins', web: 'beasiswa' },
    { name: 'Perpustakaan', glyph: 'openBook', web: 'perpustakaan' },
    { name: 'Biaya Kuliah', glyph: 'bill', web: 'biaya-kuliah' },
  ],
  larvento: [
    {
      name: 'Layanan Warga',
      glyph: 'people',
      web: 'layanan-warga',
      details: [
        { name: 'Surat keterangan', glyph: 'document', web: 'surat' },
        {
          name: 'Perizinan',
          glyph: 'document',
          web: 'perizinan',
          details: [
            { name: 'Usaha kecil', glyph: 'stall', web: 'usaha-kecil' },
            { name: 'Bangunan', glyph: 'house', web: 'bangunan' },
          ],
        },
        { name: 'Pengaduan', glyph: 'feedback', web: 'pengaduan' },
      ],
    },
    { name: 'Wisata', glyph: 'mapPin', web: 'wisata', details: [] },
    { name: 'Pasar', glyph: 'basket', web: 'pasar' },
    { name: 'Pendidikan', glyph: 'graduation', web: 'pendidikan' },
    { name: 'Kesehatan', glyph: 'pulse', web: 'kesehatan' },
    { name: 'Masjid', glyph: 'mosque', web: 'masjid' },
    { name: 'Transportasi', glyph: 'car', web: 'transportasi' },
    { name: 'Bantuan Sosial', glyph: 'givingHand', web: 'bantuan-sosial' },
  ],
  glomer: [
    { name: 'Chat', glyph: 'chat', redirectTo: 'chat', web: 'chat' },
    { name: 'Doa', glyph: 'palms', redirectTo: 'dua' },
    { name: 'Al-Qur’an', glyph: 'openBook', redirectTo: 'quran', web: 'quran' },
    { name: 'Berita', glyph: 'newspaper', redirectTo: 'news' },
    { name: 'Belanja', glyph: 'bag', redirectTo: 'marketplace' },
    { name: 'TV', glyph: 'television', redirectTo: 'liveTv' },
    { name: 'Linimasa', glyph: 'photos', redirectTo: 'kavelaFeeds' },
    { name: 'Zakat', glyph: 'coins', redirectTo: '', web: 'zakat' },
    { name: 'Infak', glyph: 'donationBox', redirectTo: '', web: 'infak' },
    { name: 'Umrah', glyph: 'kaaba', redirectTo: '', web: 'umrah' },
    { name: 'Kajian', glyph: 'people', redirectTo: '', web: 'kajian' },
    { name: 'Kesehatan', glyph: 'pulse', redirectTo: '', web: 'kesehatan' },
    { name: 'Sekolah', glyph: 'graduation', redirectTo: '', web: 'sekolah' },
    { name: 'Masjid', glyph: 'mosque', redirectTo: '', web: 'masjid' },
    { name: 'Wakaf', glyph: 'leaf', redirectTo: '', web: 'wakaf' },
    { name: 'Relawan', glyph: 'givingHand', redirectTo: '', web: 'relawan' },
  ],
  qelt: [
    { name: 'Al-Qur’an', glyph: 'openBook', web: 'quran' },
    { name: 'Kajian', glyph: 'people', web: 'kajian' },
    { name: 'Donasi', glyph: 'givingHand', web: 'donasi' },
    { name: 'Masjid', glyph: 'mosque', web: 'masjid' },
    { name: 'Sekolah', glyph: 'graduation', web: 'sekolah' },
    { name: 'Wakaf', glyph: 'leaf', web: 'wakaf' },
    { name: 'Zakat', glyph: 'coins', web: 'zakat' },
    { name: 'Umrah', glyph: 'kaaba', web: 'umrah' },
    { name: 'Kesehatan', glyph: 'pulse', web: 'kesehatan' },
    { name: 'Relawan', glyph: 'heart', web: 'relawan' },
  ],
  silvane: [
    { name: 'Donasi', glyph: 'givingHand', web: 'donation' },
    { name: 'Jadwal Khotib', glyph: 'calendar', file: 'jadwal-khotib' },
    { name: 'Kajian', glyph: 'people', web: 'kajian', file: 'jadwal-kajian' },
    { name: 'Wakaf', glyph: 'leaf', web: 'wakaf' },
    { name: 'Masjid', glyph: 'mosque', web: 'masjid' },
    { name: 'Al-Qur’an', glyph: 'openBook', web: 'quran' },
    { name: 'Zakat', glyph: 'coins', web: 'zakat' },
    { name: 'Sekolah', glyph: 'graduation', web: 'sekolah' },
  ],
  morv: [
    { name: 'Produk Digital', glyph: 'phone', redirectTo: 'produkdigital' },
    { name: 'Jasa', glyph: 'briefcase', redirectTo: 'services', web: 'jasa' },
    { name: 'Konsultan', glyph: 'headset', redirectTo: 'consultants', details: consultants },
    { name: 'Bantuan Hukum', glyph: 'chat', redirectTo: 'consultants', details: lawyers },
    { name: 'Serikat', glyph: 'people', web: 'serikat' },
    { name: 'Hak Pekerja', glyph: 'document', file: 'undang-undang' },
    { name: 'Pelatihan', glyph: 'graduation', web: 'pelatihan' },
    { name: 'Koperasi', glyph: 'stall', web: 'koperasi' },
  ],
  vuzuzude: [
    { name: 'Kajian', glyph: 'people', web: 'kajian' },
    { name: 'Zakat', glyph: 'coins', web: 'zakat' },
    { name: 'Infak', glyph: 'donationBox', web: 'infak' },
    { name: 'Masjid', glyph: 'mosque', web: 'masjid' },
    { name: 'Al-Qur’an', glyph: 'openBook', web: 'quran' },
    { name: 'Umrah', glyph: 'kaaba', web: 'umrah' },
    { name: 'Kesehatan', glyph: 'pulse', web: 'kesehatan' },
    { name: 'Wakaf', glyph: 'leaf', web: 'wakaf' },
  ],
  vodadada: [
    { name: 'Tabungan', glyph: 'wallet', web: 'tabungan' },
    { name: 'Deposito', glyph: 'bank', web: 'deposito' },
    { name: 'Kartu', glyph: 'card', web: 'kartu' },
    { name: 'Pinjaman', glyph: 'cash', web: 'pinjaman' },
    { name: 'Kurs', glyph: 'chart', web: 'kurs' },
    { name: 'Kantor', glyph: 'mapPin', web: 'kantor' },
    { name: 'Tabungan Haji', glyph: 'kaaba', web: 'signup' },
    { name: 'Bantuan', glyph: 'headset', web: 'bantuan' },
  ],
  fenvik: [
    { name: 'Asuransi Mikro', glyph: 'umbrella' },
    { name: 'Travel', glyph: 'plane' },
    { name: 'Fit & Fun', glyph: 'dumbbell' },
    { name: 'Polis Saya', glyph: 'document' },
    { name: 'e-Claim', glyph: 'bill' },
    { name: 'Rumah Sakit', glyph: 'healthShield', web: 'rumah-sakit' },
    { name: 'Kantor', glyph: 'mapPin', web: 'kantor' },
    { name: 'Bantuan', glyph: 'headset', web: 'bantuan' },
  ],
};

/**
 * Their order matters, since the day of the month picks one by its position.
 */
const thoughts = [
  'Sebaik-baik manusia adalah yang paling bermanfaat bagi sesamanya.',
  'Senyummu kepada saudaramu adalah sedekah.',
  'Permudahlah dan jangan mempersulit.',
];

/** The address of the web page behind an icon or banner. */
const pageAt = (origin: string, topic: string) => `${origin}/pages/info/${topic}`;

/**
 * Turns a row into the record that is sent, and calls itself for the icons in `details`. A row
 * with `web: 'kajian'` and `file: 'jadwal-kajian'` gets both a `url` and a `fileUrl`; contacts
 * among the details are passed on as they are.
 */
function record(origin: string, { name, glyph, web, file, redirectTo, details }: Row): Record<string, unknown> {
  // `url` and `fileUrl` are present in each record, empty if the row has none, while `redirectTo`
  // and `details` are left out when the row lacks them. The comparison with undefined is what lets
  // an empty `redirectTo` through; a plain test for truth would drop it. An empty `details` list
  // counts as true and stays.
  return {
    name,
    icon: tileAt(origin, glyph),
    url: web ? pageAt(origin, web) : '',
    fileUrl: file ? `${origin}/service/files/documents/${file}.pdf` : '',
    ...(redirectTo !== undefined && { redirectTo }),
    ...(details && { details: details.map(row => ('glyph' in row ? record(origin, row) : row)) }),
  };
}

/**
 * A variant without a home, such as `ebrix`, gets the icons of `novaren`.
 */
export const iconsOf = (origin: string, variant: string) =>
  (homes[variant] ?? homes.novaren ?? []).map(row => record(origin, row));

/**
 * These follow the edition's first banner in this order. Each name needs a second picture ending
 * in `_wide` for the home that stretches its banners.
 */
const usualBanners = ['donation', 'community', 'wallet', 'marketSale'];
/** The first banner of each edition shows its main subject. */
const firstBanner: Record<string, string> = {
  zuduzedu: 'wallet',
  larvento: 'marketSale',
  glomer: 'community',
  ebrix: 'community',
  morv: 'community',
  vuzuzude: 'wallet',
  fenvik: 'travelInsurance',
};

/**
 * Gives paths within the folder of pictures, without the ending `.webp`, which `bannersOf` adds.
 */
function upperBanners(variant: string) {
  // This home crops its banners, so they contain no text.
  if (variant === 'vodadada') return ['photos/harbour', 'photos/market', 'photos/graduation'];
  // A set keeps the first place of a repeated name, so a usual banner that comes first isn't shown
  // again later. For `glomer` the order is community, donation, wallet, marketSale. `fenvik`
  // starts with a banner that isn't among the usual ones and so has five, and a variant without an
  // entry has the usual four in their own order.
  const names = [...new Set([firstBanner[variant] ?? 'donation', ...usualBanners])];
  // This home stretches its banners.
  return names.map(name => `banners/${name}${variant === 'larvento' ? '_wide' : ''}`);
}

/** The bank's banner, and the university's in all homes but one, which has room for a high picture instead. */
const lowerBanners = (variant: string) =>
  variant === 'glomer' ? ['banners/hajjSavings'] : ['banners/hajjSavings_strip', 'banners/community_low'];

/**
 * For `larvento`, the first upper address ends in
 * `/service/files/pictures/banners/marketSale_wide.webp`.
 */
export function bannersOf(origin: string, variant: string) {
  // Every banner passes through here, so each picture has to be a WebP file.
  const banner = (name: string) => pictureAt(origin, `${name}.webp`);
  return { upperBannerUrls: upperBanners(variant).map(banner), lowerBannerUrls: lowerBanners(variant).map(banner) };
}

/**
 * The remainder keeps the index within the list however long it is: with three thoughts, day 14
 * gives 14 % 3 = 2, the last one, and day 15 gives 0, the first. The day is that of the machine's
 * own time zone. After a month of 31 days the same thought comes twice in a row, as 31 and 1 both
 * give 1.
 */
export const thoughtOfTheDay = () => thoughts[new Date().getDate() % thoughts.length];
