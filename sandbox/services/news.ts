import type { Call } from '../calls.ts';
import { pictureAt, tileAt } from '../drawings.ts';
import type { Sandbox } from '../sandbox.ts';

type Story = { title: string; teaser: string; source: string; photo: string; likes: number };

const stories: readonly Story[] = [
  {
    title: 'Masjid Raya membuka perpustakaan anak',
    teaser: 'Lebih dari 3.000 buku dapat dibaca gratis setiap akhir pekan.',
    source: 'Kabar Masjid',
    photo: 'reading',
    likes: 48,
  },
  {
    title: 'Relawan membagikan 1.500 paket makanan',
    teaser: 'Dapur umum beroperasi sejak subuh bagi warga yang terdampak banjir.',
    source: 'Kabar Umat',
    photo: 'aid',
    likes: 112,
  },
  {
    title: 'Jadwal keberangkatan umrah bulan depan',
    teaser: 'Calon jemaah diminta melengkapi dokumen kesehatan dua pekan sebelumnya.',
    source: 'Info Haji',
    photo: 'mosque',
    likes: 75,
  },
  {
    title: 'Pasar kaget Ramadan kembali digelar',
    teaser: 'Seratus lapak usaha kecil menempati halaman masjid mulai pukul 15.00.',
    source: 'Kabar Masjid',
    photo: 'market',
    likes: 64,
  },
  {
    title: 'Kelas tahsin daring untuk pemula',
    teaser: 'Delapan pertemuan, dibimbing langsung oleh para guru.',
    source: 'Ruang Belajar',
    photo: 'graduation',
    likes: 39,
  },
  {
    title: 'Zakat kini dapat dibayar dari dompet digital',
    teaser: 'Bukti setor dikirim saat itu juga dan tercatat di riwayat.',
    source: 'Kabar Umat',
    photo: 'harbour',
    likes: 91,
  },
  {
    title: 'Penghijauan seribu halaman masjid',
    teaser: 'Setiap masjid menerima dua puluh bibit pohon buah.',
    source: 'Kabar Masjid',
    photo: 'cleanUp',
    likes: 27,
  },
  {
    title: 'Pemeriksaan kesehatan gratis setiap Jumat',
    teaser: 'Tekanan darah, gula darah dan mata, tanpa perlu mendaftar.',
    source: 'Kabar Umat',
    photo: 'health',
    likes: 58,
  },
  {
    title: 'Arah kiblat dicocokkan kembali di 40 masjid',
    teaser: 'Tim mengukur ulang setelah renovasi besar tahun lalu.',
    source: 'Info Masjid',
    photo: 'ricefield',
    likes: 33,
  },
  {
    title: 'Lomba azan anak memasuki babak akhir',
    teaser: 'Dua belas peserta tampil pada hari Ahad.',
    source: 'Ruang Belajar',
    photo: 'fasting',
    likes: 70,
  },
];

const HOUR = 3_600_000;
const videoRows = [
  ['history', 'Sejarah masjid tertua di pesisir utara'],
  ['tajwid', 'Belajar tajwid dalam sepuluh menit'],
  ['cooking', 'Resep takjil sederhana'],
  ['manasik', 'Manasik umrah untuk keluarga'],
  ['lecture', 'Adab bertetangga'],
  ['islands', 'Masjid-masjid di pulau terluar'],
] as const;

const page = <Item>(items: readonly Item[], number: unknown, limit: unknown) => {
  const size = Number(limit) || 10;
  return items.slice(((Number(number) || 1) - 1) * size, (Number(number) || 1) * size);
};

/** News of one source; `forApp` names it, so each source has items of its own. */
function newsOf(origin: string, forApp: string) {
  return stories.map(({ title, teaser, source, photo, likes }, index) => {
    const id = `${forApp}-${index + 1}`;
    const article = `${origin}/pages/article/${id}`;
    return {
      postId: id,
      newsTitle: title,
      newsLogo: tileAt(origin, 'newspaper'),
      newsDetails: article,
      caption: teaser,
      createdAt: new Date(Date.now() - (index * 7 + 2) * HOUR).toISOString(),
      showComments: true,
      location: '',
      username: 'kabar',
      user: { data: { name: source, profileImage: tileAt(origin, 'newspaper') } },
      taggedUser: [],
      reactions: { own_like: false, likes_count: likes, comments: [], comments_count: 0 },
      post_data: [
        {
          _id: `${id}-media`,
          name: source,
          url: pictureAt(origin, `photos/${photo}.webp`),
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
  videoRows.map(([name, description], index) => ({
    description,
    thumbnail_url: pictureAt(origin, `videos/${name}.webp`),
    // Both forms that the app knows: an address, and the bare id of a hosted video.
    video_url: index % 2 ? name : `${origin}/pages/video/${name}`,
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
