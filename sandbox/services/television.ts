/*
 * Lists television channels or, for one edition, series of lectures, and serves the pages on which
 * the channels play. The list gives each channel a web address made from its name, and the page
 * handler finds the channel again by the same rule. Lectures are built once from the table of
 * series, and `lectureFilm` picks the film for one of their ids. The tables are fixed, so requests
 * change nothing here.
 */
import type { Call } from '../calls.ts';
import { pictureAt } from '../drawings.ts';
import { strangersAt } from '../hostNames.ts';
import { noPlayer, playerPage } from '../pages/player.ts';
import type { Sandbox } from '../sandbox.ts';

type Row = {
  name: string;
  description: string;
  picture: string;
  /** The clip that is on now; a channel without one is off air. */
  clip?: string;
  /** The channel's page belongs to the big video site, which allows other pages to frame it. */
  isEmbedded?: true;
};

/**
 * Each inner list becomes one group in the reply, in this order.
 */
const channels: readonly (readonly Row[])[] = [
  [
    {
      name: 'Kabar Nusantara',
      description:
        'Kabar Nusantara. Berita dari tiga puluh delapan provinsi, sepanjang hari, dengan ringkasan setiap jam genap dan bahasa isyarat pukul enam sore.',
      picture: 'wide/kota',
      clip: 'wide-kereta',
    },
    {
      name: 'TV Pesisir',
      description: 'TV Pesisir. Pasang surut, harga ikan dan cerita dari pelabuhan.',
      picture: 'wide/pelabuhan',
    },
    {
      name: 'TV Masjid Raya',
      description: 'TV Masjid Raya. Siaran langsung lima waktu dan kajian sesudah subuh.',
      picture: 'wide/masjidSenja',
      clip: 'wide-pawai',
      isEmbedded: true,
    },
  ],
  [
    {
      name: 'Dapur Kita',
      description: 'Dapur Kita. Masakan rumahan dari seluruh kepulauan, tanpa bahan yang sulit dicari di pasar.',
      picture: 'wide/sate',
      clip: 'upright-masak',
    },
    {
      name: 'Ruang Anak',
      description: 'Ruang Anak. Dongeng, lagu dan percobaan sederhana.',
      picture: 'wide/kelas',
      clip: 'upright-layangan',
    },
  ],
  [
    {
      name: 'Alam Indonesia',
      description: 'Alam Indonesia. Laut, gunung dan hujan, dua puluh empat jam sehari.',
      picture: 'wide/puncak',
      clip: 'upright-ombak',
    },
  ],
];

/** The series of orvane's own channel: title, subject, picture, and number of parts. */
const series = [
  ['Adab Bertetangga', 'Bagaimana rumah yang berdekatan tetap rukun.', 'videos/lecture', 2],
  ['Sejarah Masjid Pesisir', 'Dari kayu, batu karang dan semen: masjid tertua di pantai utara.', 'videos/history', 2],
  [
    'Tajwid dari Awal',
    'Untuk yang baru mulai: satu hukum bacaan setiap pertemuan, dengan contoh dari surat-surat pendek dan waktu untuk menirukan.',
    'videos/tajwid',
    3,
  ],
  ['Manasik Keluarga', 'Persiapan umrah bersama anak dan orang tua.', 'videos/manasik', 2],
  ['Pulau Terluar', 'Guru, nelayan dan muazin di ujung negeri.', 'videos/islands', 1],
  ['Takjil Sederhana', 'Tiga bahan, sepuluh menit.', 'videos/cooking', 2],
  ['Pengajian Ibu', 'Rekaman pengajian Rabu pagi.', 'wide/pengajianIbu', 2],
  ['Suara Relawan', 'Mereka yang datang lebih dulu ketika air naik.', 'wide/relawan', 1],
] as const;

/**
 * Fewer clips than lectures: `lectureFilm` goes round this list again and again.
 */
const clips = ['wide-pawai', 'square-lilin', 'wide-kereta', 'upright-hujan'];
/**
 * `Kabar Nusantara` becomes `kabar-nusantara`. Both the links and the lookup of a page depend on
 * it, so two channels must not share a result.
 */
const slug = (name: string) => name.toLowerCase().replaceAll(' ', '-');

/**
 * One list of parts for each series. `Adab Bertetangga` with two parts gives the ids
 * `adab-bertetangga-1` and `adab-bertetangga-2`; a series of one part keeps its bare name but
 * still has `-1` in its id.
 */
const lectures = series.map(([name, description, picture, parts]) =>
  Array.from({ length: parts }, (_, n) => ({
    videoId: `${slug(name)}-${n + 1}`,
    name: parts > 1 ? `${name} (${n + 1})` : name,
    description: parts > 1 ? `${name}, bagian ${n + 1}. ${description}` : `${name}. ${description}`,
    picture,
  })),
);

function lecturePage({ query, origin }: Call) {
  // The token is the index of the next series, not of a part. With eight series and the usual
  // limit of 5, the first page holds 0 to 4 and hands out `5`; the second holds the other three
  // and no token. A missing or unreadable token starts at 0.
  const start = Number(query.pageToken) || 0;
  const end = start + (Number(query.pageLimit) || 5);
  const tv = lectures.slice(start, end).map(parts => ({
    channels: parts.map(({ picture, ...part }) => ({ ...part, image: pictureAt(origin, `${picture}.webp`) })),
  }));
  return { success: true, tv, ...(end < lectures.length && { nextPageToken: String(end) }) };
}

/**
 * An embedded channel fills `url` and leaves `webUrl` empty; the others do the reverse. The
 * embedded address is made from the clip, so such a channel needs one. A channel that is off air
 * is listed all the same.
 */
const channelList = ({ origin }: Call) => ({
  success: true,
  tv: channels.map(group => ({
    channels: group.map(({ name, description, picture, clip, isEmbedded }) => ({
      name,
      description,
      image: pictureAt(origin, `${picture}.webp`),
      url: isEmbedded ? `${strangersAt(origin)}/pages/embed/${clip}` : '',
      tvURL: '',
      webUrl: isEmbedded ? '' : `${strangersAt(origin)}/pages/channel/${slug(name)}`,
    })),
  })),
});

/** Live channels; in one edition its own lectures. The pages that play them belong to other sites. */
export function television(sandbox: Sandbox) {
  sandbox.answer('social.getTVListByCountryCode', call =>
    call.query.forApp === 'orvane' ? lecturePage(call) : channelList(call),
  );

  sandbox.control('GET', '/pages/channel/:name', ({ params }) => {
    // The name can't be restored from the address, so the names are converted and compared
    // instead. An unknown one gets 404, a channel without a clip 503.
    const channel = channels.flat().find(({ name }) => slug(name) === params.name);
    if (!channel) return noPlayer(404);
    return channel.clip ? playerPage({ clip: channel.clip, title: channel.name, isLive: true }) : noPlayer(503);
  });
}

/** The film of a lecture. */
export function lectureFilm(id: string): { clip: string; title: string } | undefined {
  // The place counts parts across all series: `tajwid-dari-awal-1` comes after two series of two
  // parts, so it is at 4, and 4 % 4 = 0 picks `wide-pawai`. An unknown id gives -1, which finds no
  // title, so the result is undefined.
  const place = lectures.flat().findIndex(({ videoId }) => videoId === id);
  const title = lectures.flat()[place]?.name;
  const clip = clips[place % clips.length];
  return title && clip ? { clip, title } : undefined;
}
