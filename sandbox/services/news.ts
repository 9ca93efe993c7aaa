import type { IconName } from '../../scripts/draw/lineIcons.ts';
import type { Call } from '../calls.ts';
import { drawingAt } from '../drawings.ts';
import type { Sandbox } from '../sandbox.ts';

type Story = { title: string; teaser: string; source: string; glyph: IconName; likes: number };

const stories: readonly Story[] = [
  {
    title: 'Masjid Raya membuka perpustakaan anak',
    teaser: 'Lebih dari 3.000 buku dapat dibaca gratis setiap akhir pekan.',
    source: 'Kabar Masjid',
    glyph: 'openBook',
    likes: 48,
  },
  {
    title: 'Relawan membagikan 1.500 paket makanan',
    teaser: 'Dapur umum beroperasi sejak subuh bagi warga yang terdampak banjir.',
    source: 'Kabar Umat',
    glyph: 'givingHand',
    likes: 112,
  },
  {
    title: 'Jadwal keberangkatan umrah bulan depan',
    teaser: 'Calon jemaah diminta melengkapi dokumen kesehatan dua pekan sebelumnya.',
    source: 'Info Haji',
    glyph: 'kaaba',
    likes: 75,
  },
  {
    title: 'Pasar kaget Ramadan kembali digelar',
    teaser: 'Seratus lapak usaha kecil menempati halaman masjid mulai pukul 15.00.',
    source: 'Kabar Masjid',
    glyph: 'stall',
    likes: 64,
  },
  {
    title: 'Kelas tahsin daring untuk pemula',
    teaser: 'Delapan pertemuan, dibimbing langsung oleh para guru.',
    source: 'Ruang Belajar',
    glyph: 'people',
    likes: 39,
  },
  {
    title: 'Zakat kini dapat dibayar dari dompet digital',
    teaser: 'Bukti setor dikirim saat itu juga dan tercatat di riwayat.',
    source: 'Kabar Umat',
    glyph: 'coins',
    likes: 91,
  },
  {
    title: 'Penghijauan seribu halaman masjid',
    teaser: 'Setiap masjid menerima dua puluh bibit pohon buah.',
    source: 'Kabar Masjid',
    glyph: 'leaf',
    likes: 27,
  },
  {
    title: 'Pemeriksaan kesehatan gratis setiap Jumat',
    teaser: 'Tekanan darah, gula darah dan mata, tanpa perlu mendaftar.',
    source: 'Kabar Umat',
    glyph: 'pulse',
    likes: 58,
  },
  {
    title: 'Arah kiblat dicocokkan kembali di 40 masjid',
    teaser: 'Tim mengukur ulang setelah renovasi besar tahun lalu.',
    source: 'Info Masjid',
    glyph: 'compass',
    likes: 33,
  },
  {
    title: 'Lomba azan anak memasuki babak akhir',
    teaser: 'Dua belas peserta tampil pada hari Ahad.',
    source: 'Ruang Belajar',
    glyph: 'mosque',
    likes: 70,
  },
];

const HOUR = 3_600_000;
const videoTitles = [
  'Sejarah masjid tertua di pesisir utara',
  'Belajar wudu bersama keluarga',
  'Azan Magrib dari menara kota',
  'Resep takjil sederhana',
  'Kisah para penjaga masjid',
  'Tur singkat museum Al-Qur’an',
  'Adab bertetangga',
  'Menghitung zakat penghasilan',
];

const page = <Item>(items: readonly Item[], number: unknown, limit: unknown) => {
  const size = Number(limit) || 10;
  return items.slice(((Number(number) || 1) - 1) * size, (Number(number) || 1) * size);
};

/** News of one source; `forApp` names it, so each source has items of its own. */
function newsOf(origin: string, forApp: string) {
  return stories.map(({ title, teaser, source, glyph, likes }, index) => {
    const id = `${forApp}-${index + 1}`;
    const article = `${origin}/pages/article/${id}`;
    return {
      postId: id,
      newsTitle: title,
      newsLogo: drawingAt(origin, 'tile', { glyph: 'newspaper' }),
      newsDetails: article,
      caption: teaser,
      createdAt: new Date(Date.now() - (index * 7 + 2) * HOUR).toISOString(),
      showComments: true,
      location: '',
      username: 'kabar',
      user: { data: { name: source, profileImage: drawingAt(origin, 'tile', { glyph: 'newspaper' }) } },
      taggedUser: [],
      reactions: { own_like: false, likes_count: likes, comments: [], comments_count: 0 },
      post_data: [
        {
          _id: `${id}-media`,
          name: source,
          url: drawingAt(origin, 'still', { glyph, number: index }),
          width: 600,
          height: 480,
          type: 'image',
          newsDetails: article,
        },
      ],
    };
  });
}

export const videosOf = (origin: string) =>
  videoTitles.map((description, index) => ({
    description,
    thumbnail_url: drawingAt(origin, 'still', { number: index, play: true }),
    // Both forms that the app knows: an address, and the bare id of a hosted video.
    video_url: index % 2 ? `video${index}` : `${origin}/pages/video/${index}`,
  }));

/** News and videos of every edition. */
export function news(sandbox: Sandbox) {
  const feed = ({ query, origin }: Call) => ({
    newsFeeds: {
      success: true,
      feeds: page(newsOf(origin, query.forApp ?? 'mosque_news'), query.page, query.pageLimit),
    },
  });
  sandbox.answer('social.news', feed);
  sandbox.answer('social.openNews', feed);
  sandbox.answer('social.videosList', ({ body, origin }) => ({
    success: true,
    videos: page(videosOf(origin), body.page, body.pageLimit),
  }));
}
