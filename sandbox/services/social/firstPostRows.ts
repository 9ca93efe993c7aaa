/** People by their first names in small letters. */
export type Who = string;

/**
 * One row in short form, which `firstPosts` expands. `by` and `ago` together make the post's id,
 * so no two rows may share both, and changing either gives the post another id.
 */
export type FirstPost = {
  by: Who;
  /** So many hours ago. */
  ago: number;
  /** Pictures of the sandbox: folder and name. */
  photos?: string[];
  caption?: string;
  place?: string;
  /**
   * Each name must be a known user's first name; otherwise `firstPosts` throws and no posts are
   * made.
   */
  tags?: Who[];
  /** So many of the townspeople like it. */
  likes?: number;
  /**
   * Added to the likes that are counted by `likes`. Those come from a crowd without siti, budi and
   * dewi, so these three like a post only if named here.
   */
  likedBy?: Who[];
  /** `rina: Cantik sekali`, oldest first. */
  comments?: string[];
  /** Nobody may comment. */
  closed?: true;
  /** A prayer request. */
  dua?: true;
};

/**
 * The order here doesn't set the order of the feed, which is sorted by time. It does decide who
 * likes what: a row's index picks the first fan, so inserting a row changes the likes of those
 * after it.
 */
export const firstPostRows: FirstPost[] = [
  {
    by: 'rina',
    ago: 0.4,
    photos: ['photos/harbour'],
    caption: 'Pulang melaut, langit ikut pulang.',
    place: 'Sirimau, Kota Ambon, Maluku, Indonesia',
    likes: 12,
    comments: ['fajar: Warnanya gila', 'maya: Ajak aku kalau ke sana lagi ya'],
  },
  {
    by: 'agus',
    ago: 2,
    photos: ['photos/cleanUp', 'photos/ricefield', 'photos/health'],
    caption:
      'Kerja bakti RW 05 selesai sebelum zuhur. Terima kasih semua yang datang, yang membawa sapu, dan yang membawa gorengan.',
    place: 'Coblong, Kota Bandung, Jawa Barat, Indonesia',
    tags: ['siti', 'budi'],
    likes: 24,
    likedBy: ['budi'],
    comments: [
      'nur: Selokannya jadi bersih',
      'bambang: Gorengannya cepat habis',
      'agus: Pekan depan tambah dua loyang, Pak',
    ],
  },
  {
    by: 'siti',
    ago: 5,
    photos: ['photos/market'],
    caption: 'Lapak dibuka sampai jam lima. Lemper masih hangat!',
    likes: 9,
    comments: ['budi: Sisakan lima ya Bu'],
  },
  {
    by: 'yusuf',
    ago: 9,
    photos: ['photos/mosque'],
    caption: 'Kajian Ahad pagi: menjaga lisan.',
    likes: 31,
    closed: true,
  },
  { by: 'putri', ago: 20, photos: ['photos/reading'], likes: 1, comments: ['siti: Rajin sekali'] },
  {
    by: 'nur',
    ago: 26,
    photos: ['photos/fasting'],
    caption: 'Mohon doa untuk Ibu yang besok dioperasi. Semoga lancar dan lekas pulih.',
    dua: true,
    likes: 28,
    comments: ['lina: Aamiin. Semoga Allah mudahkan'],
  },
  { by: 'hendra', ago: 30, photos: ['photos/graduation'], caption: 'Akhirnya wisuda juga si bungsu.', likes: 7 },
];
