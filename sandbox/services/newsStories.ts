/** News, the newest first. A comment begins with its writer's first name: `rina: Cantik sekali`. */
export type Story = {
  /**
   * The title is shown in the feed as `newsTitle` and heads the article's page, where it is
   * escaped. It is written here as plain text, so an ampersand or angle bracket needs no special
   * care.
   */
  title: string;
  /**
   * The feed sends this as the item's caption, and the article's page repeats it in bold above the
   * first paragraph. A long one, such as that of the second story, therefore appears in full in
   * both places.
   */
  teaser: string;
  /**
   * This is only a name to display: the feed shows it as the author and on each picture, and the
   * article prints it under the title. It does not decide which feed a story belongs to. The
   * feed's source comes from the request, and each source gets the whole list.
   */
  source: string;
  /** Pictures of the sandbox: folder and name. */
  photos: string[];
  /** The number of readers who like it. */
  likes: number;
  /**
   * Write the name in lower case, because it is compared with the lower-cased first names of the
   * users; a name that matches nobody is used as the username. The order here is also the order in
   * time: the first comment is dated 10 minutes after the item, the second 20, the third 30. A
   * story that is closed may still have comments, but its record says that they are not to be
   * shown.
   */
  comments?: string[];
  /** First names of the people in the pictures. */
  tags?: string[];
  /** One of the sandbox's clips, shown in place of an article. */
  film?: string;
  /** A problem with its article: it was removed, or its advertisement is slow or asks for too much. */
  article?: 'gone' | 'slow' | 'pushy';
  /** Comments are switched off. */
  closed?: true;
};

/**
 * The position of a story is part of its identity. Its id ends in the index plus one, and the
 * article page subtracts one again to find it: `-10` leads to index 9, the removed article. A
 * story inserted in the middle gives all later ones another id and makes them 7 hours older. Likes
 * are dated one minute apart from the item's creation, so the first story, only 2 hours old, can
 * have up to 120 before they reach into the future; it has 48. The first photo is also the
 * article's picture.
 */
export const stories: readonly Story[] = [
  {
    title: 'Masjid Raya membuka perpustakaan anak',
    teaser: 'Lebih dari 3.000 buku dapat dibaca gratis setiap akhir pekan.',
    source: 'Kabar Masjid',
    photos: ['photos/mosque'],
    likes: 48,
    comments: [
      'rina: Akhirnya! Anak-anak sudah tidak sabar',
      'agus: Masih menerima sumbangan buku?',
      'nur: Masih, Pak. Kotaknya di pintu timur',
    ],
  },
  {
    title: 'Relawan membagikan 1.500 paket makanan',
    teaser:
      'Dapur umum beroperasi sejak subuh bagi warga yang terdampak banjir. Beras, minyak dan telur datang dari tiga kecamatan, dan lebih dari seratus relawan bergantian memasak sampai malam. Posko tetap dibuka sampai air surut dan semua orang pulang ke rumahnya.',
    source: 'Kabar Umat',
    photos: ['wide/relawan', 'photos/aid', 'wide/kampung'],
    likes: 41,
    comments: ['hendra: Salut untuk semua relawan'],
    tags: ['putri', 'agus'],
  },
  {
    title: 'Jadwal keberangkatan umrah bulan depan',
    teaser: 'Calon jemaah diminta melengkapi dokumen kesehatan dua pekan sebelumnya.',
    source: 'Info Haji',
    article: 'pushy',
    photos: ['wide/masjidSenja'],
    likes: 35,
    closed: true,
  },
  {
    title: 'Pasar kaget Ramadan kembali digelar',
    teaser: 'Seratus lapak usaha kecil menempati halaman masjid mulai pukul 15.00.',
    source: 'Kabar Masjid',
    article: 'slow',
    photos: ['photos/market', 'wide/takjil'],
    likes: 28,
    comments: ['maya: Kolak di lapak 12 juara', 'lina: Jangan lupa bawa wadah sendiri'],
  },
  {
    title: 'Kelas tahsin daring untuk pemula',
    teaser: 'Delapan pertemuan, dibimbing langsung oleh para guru.',
    source: 'Ruang Belajar',
    photos: ['photos/graduation'],
    likes: 1,
  },
  {
    title: 'Zakat kini dapat dibayar dari dompet digital',
    teaser: 'Bukti setor dikirim saat itu juga dan tercatat di riwayat.',
    source: 'Kabar Umat',
    photos: ['photos/harbour'],
    likes: 31,
    comments: ['bambang: Praktis'],
  },
  {
    title: 'Penghijauan seribu halaman masjid',
    teaser: 'Setiap masjid menerima dua puluh bibit pohon buah.',
    source: 'Kabar Masjid',
    photos: ['photos/cleanUp'],
    likes: 27,
  },
  {
    title: 'Pemeriksaan kesehatan gratis setiap Jumat',
    teaser: 'Tekanan darah, gula darah dan mata, tanpa perlu mendaftar.',
    source: 'Kabar Umat',
    photos: ['photos/health'],
    likes: 22,
  },
  {
    title: 'Arah kiblat dicocokkan kembali di 40 masjid',
    teaser: 'Tim mengukur ulang setelah renovasi besar tahun lalu.',
    source: 'Info Masjid',
    photos: ['photos/ricefield'],
    likes: 0,
  },
  {
    title: 'Lomba azan anak memasuki babak akhir',
    teaser: 'Dua belas peserta tampil pada hari Ahad.',
    source: 'Ruang Belajar',
    article: 'gone',
    photos: ['photos/fasting'],
    likes: 30,
    tags: ['siti'],
  },
  {
    title: 'Pawai obor menyambut Muharam',
    teaser: 'Rekaman pawai tadi malam, dari alun-alun sampai halaman masjid.',
    source: 'Kabar Masjid',
    photos: ['wide/kota'],
    likes: 44,
    comments: ['fajar: Tahun depan ikut!'],
    film: 'wide-pawai',
  },
  {
    title: 'Buka bersama seribu porsi di alun-alun',
    teaser: 'Setiap rukun tetangga menyumbang satu menu, dan tidak ada yang pulang lapar.',
    source: 'Kabar Umat',
    photos: ['wide/bukaBersama', 'wide/sarapan'],
    likes: 36,
  },
  {
    title: 'Kereta pagi ditambah selama musim mudik',
    teaser: 'Dua perjalanan tambahan berangkat pukul 04.30 dan 05.15 setiap hari.',
    source: 'Info Perjalanan',
    photos: ['wide/stasiun'],
    likes: 12,
  },
  {
    title: 'Pengajian ibu-ibu kini ada di sepuluh kelurahan',
    teaser: 'Pertemuan berpindah dari rumah ke rumah, dengan penitipan anak di tempat.',
    source: 'Ruang Belajar',
    photos: ['wide/pengajianIbu'],
    likes: 19,
  },
  {
    title: 'Batik buatan santri dipamerkan di kota',
    teaser: 'Empat puluh karya dapat dilihat dan dibeli sampai akhir bulan.',
    source: 'Sudut Usaha',
    photos: ['square/batik', 'square/jahit'],
    likes: 25,
  },
  {
    title: 'Jalan sehat keluarga menutup tiga ruas jalan',
    teaser: 'Kendaraan dialihkan pada hari Ahad dari pukul 06.00 sampai 10.00.',
    source: 'Info Perjalanan',
    photos: ['wide/jalanPagi'],
    likes: 8,
    closed: true,
  },
  {
    title: 'Panen raya di lereng utara',
    teaser: 'Petani menyisihkan sepersepuluh hasil panen untuk lumbung desa.',
    source: 'Kabar Umat',
    photos: ['wide/sawahSore', 'upright/terasering'],
    likes: 33,
  },
  {
    title: 'Kemah Quran untuk remaja dibuka lagi',
    teaser: 'Tiga hari di kaki gunung, dengan api unggun dan hafalan bersama.',
    source: 'Ruang Belajar',
    photos: ['wide/kemah'],
    likes: 17,
    comments: ['yusuf: Adik saya masih bicara tentang tahun lalu'],
  },
  {
    title: 'Warung wakaf melayani pelanggan keseribu',
    teaser: 'Labanya membayar guru mengaji di dua kampung.',
    source: 'Sudut Usaha',
    photos: ['wide/warung'],
    likes: 21,
  },
  {
    title: 'Pelabuhan menyiapkan musala terapung',
    teaser: 'Penumpang kapal malam dapat salat tanpa turun ke dermaga.',
    source: 'Info Perjalanan',
    photos: ['wide/pelabuhan'],
    likes: 14,
  },
  {
    title: 'Borobudur menyambut pelajar dari lima pulau',
    teaser: 'Mereka belajar tentang sejarah, dan tentang satu sama lain.',
    source: 'Ruang Belajar',
    photos: ['wide/borobudur'],
    likes: 29,
  },
  {
    title: 'Kebun teh membuka jalur sepeda',
    teaser: 'Dua belas kilometer dengan pemandangan, dan warung di setiap tanjakan.',
    source: 'Sudut Usaha',
    photos: ['square/kebunTeh'],
    likes: 16,
  },
];
