import type { GoodsName } from '../../../scripts/draw/goods.ts';

export type Category = { icon: GoodsName; color: string; label: string; makes: string; qualities: string };

/** What goods are sorted into. Makes stand behind a name in the mall, qualities in the minimart. */
export const categories = {
  Makanan: {
    icon: 'honey',
    color: '#fdeccd',
    label: 'Food',
    makes: 'Rimbaraya, Nusarasa, Lumbung Desa, Sarikebun',
    qualities: 'Rumahan, Asli Kampung, Pilihan, Panen Baru',
  },
  Minuman: {
    icon: 'coffee',
    color: '#efe1d3',
    label: 'Drink',
    makes: 'Kedai Senja, Nusarasa, Puncak Pagi',
    qualities: 'Panen Baru, Petik Tangan, Segar',
  },
  Sembako: {
    icon: 'rice',
    color: '#e3f1df',
    label: 'Staple food',
    makes: 'Lumbung Desa, Panenraya, Sarikebun',
    qualities: 'Curah, Panen Baru, Pilihan',
  },
  Busana: {
    icon: 'batik',
    color: '#f6e0d6',
    label: 'Clothing',
    makes: 'Larasati, Tenunara, Kirana',
    qualities: 'Jahitan Sendiri, Sekali Pakai, Sisa Toko',
  },
  Ibadah: {
    icon: 'prayerMat',
    color: '#d9efe9',
    label: 'Religious item',
    makes: 'Zahwa, Tenunara, Al-Wafa',
    qualities: 'Oleh-Oleh Umrah, Baru, Buatan Tangan',
  },
  Rumah: {
    icon: 'lamp',
    color: '#fbf0cf',
    label: 'Home decor',
    makes: 'Griyakita, Omahku, Selasar',
    qualities: 'Bekas Terawat, Buatan Tangan, Jati',
  },
  Sekolah: {
    icon: 'book',
    color: '#dde6f7',
    label: 'School supplies',
    makes: 'Pintara, Aksara Jaya, Bintang Kelas',
    qualities: 'Baru, Bekas Rapi, Satu Lusin',
  },
  Elektronik: {
    icon: 'headphones',
    color: '#e1e7f2',
    label: 'Electronics',
    makes: 'Nuvora, Selantar, Teknusa',
    qualities: 'Bekas Mulus, Garansi Toko, Lengkap',
  },
  Olahraga: {
    icon: 'bicycle',
    color: '#f9dedd',
    label: 'Sports',
    makes: 'Lajura, Pacuan, Rentang',
    qualities: 'Bekas Terawat, Jarang Pakai, Siap Pakai',
  },
  Tanaman: {
    icon: 'plant',
    color: '#dcf0e1',
    label: 'Plant',
    makes: 'Hijaukita, Kebun Raga',
    qualities: 'Rimbun, Bibit, Siap Pajang',
  },
} satisfies Record<string, Category>;
export type CategoryName = keyof typeof categories;

export const isCategory = (name: string): name is CategoryName => name in categories;

export const colours = {
  Hitam: '343a46',
  Putih: 'f1f0ea',
  Merah: 'd0443e',
  Biru: '3f74c9',
  Navy: '2b3b66',
  Hijau: '2f8f6b',
  Kuning: 'eebc3d',
  Cokelat: '8a5a3a',
  Krem: 'dcc7a1',
  'Merah Muda': 'e08aa6',
  Ungu: '7d62b3',
  Abu: '8d97a5',
  Toska: '2fa39a',
  Jingga: 'e98a3c',
  Marun: '8c2f3d',
};
export type ColourName = keyof typeof colours;

/** One kind of thing: the same row makes names, pictures, prices and what a photo of it is taken for. */
export type Kind = {
  thing: GoodsName;
  name: string;
  /** What a photo of it shows, in English, and the Indonesian words by which people look for it. */
  labels: Record<string, string>;
  category: CategoryName;
  sub: string;
  /** In thousands of rupiah, for the size in the middle. */
  price: [least: number, most: number];
  kilos: number;
  /** Length, width and height in centimetres. */
  box: [number, number, number];
  about: string;
  /** Its sorts, each in a colour of its own. */
  sorts: Record<string, string>;
  /** What they cost and weigh, measured by the usual one. */
  sizes?: Record<string, number>;
  colours?: readonly ColourName[];
};

const same = (...names: string[]) => Object.fromEntries(names.map(name => [name, 1]));
const clothes = same('S', 'M', 'L', 'XL');

export const kinds: readonly Kind[] = [
  {
    thing: 'honey',
    name: 'Madu',
    labels: { Honey: 'Madu', Jar: 'Toples' },
    category: 'Makanan',
    sub: 'Madu & Kurma',
    price: [78, 135],
    kilos: 0.7,
    box: [9, 9, 14],
    about: 'Diperas dingin dan disaring dua kali, tanpa gula tambahan.',
    sorts: { Hutan: 'd98a1c', Kelengkeng: 'f0b13a', Randu: 'c9741a', Trigona: '8a4b1a', Multiflora: 'f2a41f' },
    sizes: { '250 g': 0.55, '500 g': 1, '1 kg': 1.9 },
  },
  {
    thing: 'dates',
    name: 'Kurma',
    labels: { 'Date palm': 'Kurma', Fruit: 'Buah' },
    category: 'Makanan',
    sub: 'Madu & Kurma',
    price: [45, 130],
    kilos: 0.5,
    box: [18, 12, 6],
    about: 'Lembut, manis alami dan baru datang pekan ini.',
    sorts: { Ajwa: '3b1d14', Sukari: 'b9793a', Medjool: '6b3420', Tunisia: '94602c', Khalas: '7a4526' },
    sizes: { '250 g': 0.55, '500 g': 1, '1 kg': 1.9 },
  },
  {
    thing: 'rice',
    name: 'Beras',
    labels: { Rice: 'Beras', Grain: 'Biji-bijian' },
    category: 'Sembako',
    sub: 'Beras',
    price: [68, 95],
    kilos: 5,
    box: [42, 28, 10],
    about: 'Pulen dan wangi, digiling setelah dipesan. Isi 5 kg.',
    sorts: { Rojolele: '3f7fb5', 'Pandan Wangi': '3f9b63', Merah: 'b0413e', Hitam: '4a3f55', Organik: '6c9a3a' },
  },
  {
    thing: 'coffee',
    name: 'Kopi',
    labels: { Coffee: 'Kopi', Caffeine: 'Kafein' },
    category: 'Minuman',
    sub: 'Kopi',
    price: [38, 75],
    kilos: 0.25,
    box: [12, 7, 20],
    about: 'Disangrai sedang pada hari pengiriman. Bisa digiling sesuai alat seduh.',
    sorts: { Gayo: '4a3226', Toraja: '7b2f2a', Kintamani: 'c46a2e', Bajawa: '2f5d50', Temanggung: '34456b' },
    sizes: { '100 g': 0.5, '200 g': 1, '500 g': 2.3 },
  },
  {
    thing: 'prayerMat',
    name: 'Sajadah',
    labels: { 'Prayer rug': 'Sajadah', Carpet: 'Karpet' },
    category: 'Ibadah',
    sub: 'Sajadah',
    price: [65, 190],
    kilos: 0.8,
    box: [110, 70, 1],
    about: 'Empuk di lutut dan mudah dilipat. Ukuran 110 × 70 cm.',
    sorts: { Beludru: '1f7a68', Lipat: '34589a', Tenun: '9a3d4b', Busa: '6a4d9a', Anak: 'e0873c' },
    colours: ['Hijau', 'Marun', 'Navy'],
  },
  {
    thing: 'batik',
    name: 'Kemeja Batik',
    labels: { Batik: 'Batik', Shirt: 'Kemeja' },
    category: 'Busana',
    sub: 'Kemeja',
    price: [145, 290],
    kilos: 0.3,
    box: [30, 24, 3],
    about: 'Katun adem yang dibatik dengan malam. Jahitan rapi, saku di dada.',
    sorts: { Parang: '7c3f2c', Kawung: '3b4f7d', 'Mega Mendung': '2f6fa8', Truntum: '4f3a2e', Sekar: '8d2f45' },
    sizes: clothes,
  },
  {
    thing: 'scarf',
    name: 'Kerudung',
    labels: { Scarf: 'Kerudung', Textile: 'Kain' },
    category: 'Busana',
    sub: 'Kerudung',
    price: [32, 95],
    kilos: 0.15,
    box: [20, 15, 2],
    about: 'Jatuh di bahu, tidak licin dan tidak menerawang.',
    sorts: { Voal: 'd9809c', Satin: 'b58bc9', Katun: 'c9a27a', Ceruti: '6f9fb8', Instan: '5b6b7d' },
    colours: ['Merah Muda', 'Toska', 'Krem'],
  },
  {
    thing: 'shoes',
    name: 'Sepatu',
    labels: { Shoe: 'Sepatu', Footwear: 'Alas kaki' },
    category: 'Olahraga',
    sub: 'Sepatu',
    price: [155, 420],
    kilos: 0.9,
    box: [32, 20, 12],
    about: 'Ringan, sol tidak licin di lantai basah.',
    sorts: { Lari: '3f7fe0', Sekolah: '343a46', Kanvas: 'd0443e', Jalan: '8a5a3a', Futsal: '2f9e6f' },
    sizes: same('39', '40', '41', '42'),
    colours: ['Biru', 'Hitam'],
  },
  {
    thing: 'bicycle',
    name: 'Sepeda',
    labels: { Bicycle: 'Sepeda', Vehicle: 'Kendaraan' },
    category: 'Olahraga',
    sub: 'Sepeda',
    price: [950, 3200],
    kilos: 13,
    box: [140, 25, 75],
    about: 'Rem dan gigi sudah disetel. Tinggal dikayuh.',
    sorts: { Lipat: 'e5484d', Gunung: '2f6fb5', Keranjang: '3fa08a', Anak: 'eebc3d', Balap: '343a46' },
  },
  {
    thing: 'sofa',
    name: 'Sofa',
    labels: { Couch: 'Sofa', Furniture: 'Mebel' },
    category: 'Rumah',
    sub: 'Mebel',
    price: [1250, 3900],
    kilos: 34,
    box: [150, 80, 78],
    about: 'Rangka kayu keras, busa padat, sarung bisa dicuci.',
    sorts: { 'Dua Dudukan': '3aa79d', Santai: 'd58a52', Tamu: '7c8aa3', Kanvas: 'c9a86a', Beludru: '6a4d9a' },
  },
  {
    thing: 'lamp',
    name: 'Lampu',
    labels: { Lamp: 'Lampu', Lighting: 'Penerangan' },
    category: 'Rumah',
    sub: 'Lampu & Hiasan',
    price: [65, 240],
    kilos: 0.9,
    box: [25, 25, 40],
    about: 'Cahaya hangat yang tidak menyilaukan. Bohlam sudah termasuk.',
    sorts: { Tidur: 'f4c95d', Belajar: '6fb3d9', Meja: 'e9a07a', Hias: 'c9d68a', Sudut: 'e8dcc0' },
    colours: ['Kuning', 'Putih', 'Toska'],
  },
  {
    thing: 'phone',
    name: 'Ponsel',
    labels: { 'Mobile phone': 'Ponsel', Gadget: 'Gawai' },
    category: 'Elektronik',
    sub: 'Ponsel',
    price: [1190, 4300],
    kilos: 0.4,
    box: [17, 9, 5],
    about: 'Baterai tahan dua hari, kamera 48 megapiksel, memori 128 GB.',
    sorts: { Lite: '7fb4f0', Plus: 'a78bdc', Maks: '5fbf9a', Mini: 'f0a07f', Senior: 'b5bdc9' },
    colours: ['Hitam', 'Biru', 'Ungu'],
  },
  {
    thing: 'headphones',
    name: 'Headphone',
    labels: { Headphones: 'Headphone', 'Audio equipment': 'Perangkat audio' },
    category: 'Elektronik',
    sub: 'Audio',
    price: [85, 620],
    kilos: 0.4,
    box: [20, 18, 9],
    about: 'Suara jernih, bantalan lembut, bisa dipakai 30 jam.',
    sorts: { Nirkabel: 'e5484d', Studio: '343a46', Lipat: '3f74c9', Kabel: '8d97a5', Anak: 'eebc3d' },
    colours: ['Merah', 'Hitam', 'Putih'],
  },
  {
    thing: 'book',
    name: 'Buku',
    labels: { Book: 'Buku', Publication: 'Bacaan' },
    category: 'Sekolah',
    sub: 'Buku',
    price: [28, 95],
    kilos: 0.35,
    box: [21, 15, 2],
    about: 'Kertas tebal, huruf besar dan banyak gambar.',
    sorts: {
      'Cerita Anak': 'e0873c',
      Resep: 'b0413e',
      'Doa Harian': '2f8f6b',
      Matematika: '35507a',
      Dongeng: '7d62b3',
    },
  },
  {
    thing: 'plant',
    name: 'Tanaman',
    labels: { Houseplant: 'Tanaman hias', Leaf: 'Daun' },
    category: 'Tanaman',
    sub: 'Tanaman Hias',
    price: [18, 145],
    kilos: 1.6,
    box: [18, 18, 45],
    about: 'Sudah berakar kuat dan betah di dalam rumah. Pot termasuk.',
    sorts: {
      Monstera: 'd9835a',
      'Sirih Gading': 'e8dcc0',
      'Lidah Mertua': '5f86a8',
      Keladi: 'c96a88',
      Calathea: '7a8b5a',
    },
  },
  {
    thing: 'watch',
    name: 'Jam Tangan',
    labels: { Watch: 'Jam tangan', Clock: 'Jam' },
    category: 'Busana',
    sub: 'Aksesori',
    price: [95, 540],
    kilos: 0.2,
    box: [10, 10, 7],
    about: 'Tahan percikan air, kaca antigores, baterai baru.',
    sorts: { Kulit: '6b4a36', Klasik: '2b3b66', Sport: '343a46', Kayu: 'a8763f', Mungil: 'c96a88' },
  },
];

const labels: Record<string, string> = Object.assign(
  Object.fromEntries(Object.entries(categories).map(([name, { label }]) => [label, name])),
  ...kinds.map(kind => kind.labels),
);

/** What the English words for things are here; unknown ones stay as they are. */
export const inIndonesian = (word: string): string => labels[word.trim()] ?? word.trim();
