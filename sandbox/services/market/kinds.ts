/*
 * Turns a compact text table of goods into the typed list from which the market's first products
 * are combined, and translates English photo labels into Indonesian. At load, each table entry is
 * joined, cut into cells and converted to a `Kind`, taking its sizes and colours from the shared
 * named choices. The categories supply the words that end product titles, and their names are the
 * keys that the table must cover. The word map is built last, from the category labels and the
 * finished kinds, so the declarations depend on their order from top to bottom. Nothing here
 * changes after loading.
 */
import type { ThingName } from '../../../scripts/draw/goods/shopPicture.ts';

/**
 * Applied with `satisfies`, so each entry is checked for these fields while the object keeps its
 * exact keys. An annotation as a plain record would widen the keys to `string`, and `CategoryName`
 * below would lose its use.
 */
type Category = {
  /** The name of a drawing, as in the rows below. */
  icon: ThingName;
  /**
   * Written with a leading `#`, unlike the colours of sorts and variants further down. Those are
   * six bare hex digits because they become part of a picture's file name.
   */
  color: string;
  /**
   * The English word that leads back to the category's own name: `Food` gives `Makanan`. Labels
   * have to differ between categories, because the word map keeps just the last entry for a
   * repeated key.
   */
  label: string;
  /**
   * Split on a comma followed by exactly one space. The make is chosen by the kind's place in
   * `kinds` plus the sort's place in its row, modulo the number of makes. Honey is kind 0, so its
   * sort 0 becomes `Madu Hutan Rimbaraya` and its sort 1 `Madu Kelengkeng Nusarasa`. Reordering or
   * adding makes therefore changes titles, and with them the ids, prices and other values derived
   * from titles.
   */
  makes: string;
  /**
   * Split and chosen like the makes, but the words also decide the condition of a minimart
   * product, which is read from its title. `Bekas` or `Pindahan` gives `Bekas, baik`, `Preloved`
   * or `Jarang` gives `Seperti baru`, and anything else gives `Baru`. A new quality for used goods
   * needs one of these words, with the same capital letter, or the product is listed as new.
   */
  qualities: string;
};

/** The categories of goods. In the mall, names end with a make, in the minimart with a quality. */
export const categories = {
  Makanan: {
    icon: 'cookies',
    color: '#fdeccd',
    label: 'Food',
    makes: 'Rimbaraya, Nusarasa, Dapur Kita, Sarikebun',
    qualities: 'Rumahan, Khas Kampung, Tanpa Pengawet',
  },
  Minuman: {
    icon: 'coffee',
    color: '#efe1d3',
    label: 'Drink',
    makes: 'Kedai Senja, Nusarasa, Puncak Pagi',
    qualities: 'Segar, Khas Kampung, Pilihan',
  },
  Sembako: {
    icon: 'rice',
    color: '#e3f1df',
    label: 'Staple food',
    makes: 'Lumbung Desa, Panenraya, Sarikebun',
    qualities: 'Langsung Petani, Hemat, Pilihan',
  },
  Busana: {
    icon: 'batik',
    color: '#f6e0d6',
    label: 'Clothing',
    makes: 'Larasati, Tenunara, Kirana',
    qualities: 'Preloved, Masih Baru, Jarang Dipakai',
  },
  Ibadah: {
    icon: 'prayerMat',
    color: '#d9efe9',
    label: 'Religious item',
    makes: 'Zahwa, Tenunara, Al-Wafa',
    qualities: 'Oleh-Oleh Umrah, Masih Baru, Hadiah',
  },
  Rumah: {
    icon: 'lamp',
    color: '#fbf0cf',
    label: 'Home decor',
    makes: 'Griyakita, Omahku, Selasar',
    qualities: 'Bekas Terawat, Masih Baru, Pindahan',
  },
  Dapur: {
    icon: 'pan',
    color: '#f3e2e0',
    label: 'Kitchenware',
    makes: 'Pawonku, Griyakita, Sajian',
    qualities: 'Bekas Terawat, Masih Baru, Pindahan',
  },
  Sekolah: {
    icon: 'bag',
    color: '#dde6f7',
    label: 'School supplies',
    makes: 'Pintara, Aksara Jaya, Bintang Kelas',
    qualities: 'Bekas Rapi, Masih Baru, Sisa Toko',
  },
  Elektronik: {
    icon: 'headphones',
    color: '#e1e7f2',
    label: 'Electronics',
    makes: 'Nuvora, Selantar, Teknusa',
    qualities: 'Bekas Mulus, Jarang Dipakai, Garansi Toko',
  },
  Olahraga: {
    icon: 'bicycle',
    color: '#f9dedd',
    label: 'Sports',
    makes: 'Lajura, Pacuan, Rentang',
    qualities: 'Bekas Terawat, Jarang Dipakai, Masih Baru',
  },
  Tanaman: {
    icon: 'plant',
    color: '#dcf0e1',
    label: 'Plant',
    makes: 'Hijaukita, Kebun Raga',
    qualities: 'Rimbun, Siap Pajang, Kebun Sendiri',
  },
  Perkakas: {
    icon: 'drill',
    color: '#f4ead9',
    label: 'Tool',
    makes: 'Bajatama, Kukuh, Rakitku',
    qualities: 'Bekas Kuat, Jarang Dipakai, Masih Baru',
  },
  Anak: {
    icon: 'teddy',
    color: '#fde3ec',
    label: 'Toy',
    makes: 'Ceriaku, Kayumain',
    qualities: 'Bekas Bersih, Masih Baru, Buatan Tangan',
  },
  Perawatan: {
    icon: 'shampoo',
    color: '#e6e2f6',
    label: 'Personal care',
    makes: 'Ayuna, Segarasa, Melur',
    qualities: 'Racikan Rumahan, Alami, Masih Segel',
  },
} satisfies Record<string, Category>;
/**
 * The union of the literal keys above. Since `table` is a record over this type, adding a category
 * without giving it rows there is a compile error, and so is a misspelt category in the table.
 */
export type CategoryName = keyof typeof categories;

/**
 * Looks at own keys only, so inherited names such as `toString` are refused, which `in` would
 * accept. The match is exact: `Makanan` passes and `makanan` does not. As a type guard it also
 * narrows the plain string keys that `Object.entries` returns when `kinds` is built.
 */
export const isCategory = (name: string): name is CategoryName => Object.hasOwn(categories, name);

/**
 * Hex digits without `#`, by the name that a variant shows. Pictures are matched to variants by
 * the lower-cased name, so two names may not differ in case alone. The values also serve as
 * accents: a sort coloured `d0443e` equals `Merah`, which leaves 13 of the 14 to pick from.
 * Adding, removing or reordering entries can therefore change the accent, and so the picture file
 * names, of existing products.
 */
export const colours: Record<string, string> = {
  Hitam: '343a46',
  Putih: 'eceae2',
  Merah: 'd0443e',
  Biru: '3f74c9',
  Navy: '2b3b66',
  Hijau: '2f8f6b',
  Kuning: 'eebc3d',
  Cokelat: '8a5a3a',
  Krem: 'dcc7a1',
  'Merah Muda': 'e08aa6',
  Ungu: '7d62b3',
  Toska: '2fa39a',
  Jingga: 'e98a3c',
  Marun: '8c2f3d',
};

/**
 * Both parts are optional, and a missing one counts as an empty list when variants are made. Mall
 * products offer whatever is given here; minimart products may, depending on their title, offer
 * neither, just the sizes, or both. A factor is multiplied with the product's price before
 * rounding: at 100,000 without a discount, a jar of 250 g with factor 0.55 costs 55,000 and one of
 * 1 kg with factor 1.9 costs 190,000.
 */
type Choices = {
  /** The price and weight of each size, compared with the usual one. */
  sizes?: Record<string, number>;
  /**
   * Each name should be a key of `colours`, which the type does not check. A name not found there
   * still makes a variant, but adds no picture. The order is a starting point: the list is rotated
   * by 0 to 2 places per title, so `Marun, Toska, Krem` rotated by one starts with `Toska` and
   * ends with `Marun`.
   */
  colours?: readonly string[];
};

/**
 * A factor of 1 throughout means that all sizes cost the same. The key order is the order of the
 * variants, and the first size is the one that can start with a quantity of 0. Two choices share
 * this object, and kinds copy just the reference, so changing it at run time would affect all of
 * them.
 */
const clothes = { S: 1, M: 1, L: 1, XL: 1 };

/** The choices that a product offers. */
const choices: Record<string, Choices> = {
  '-': {},
  jars: { sizes: { '250 g': 0.55, '500 g': 1, '1 kg': 1.9 } },
  bags: { sizes: { '100 g': 0.5, '200 g': 1, '500 g': 2.3 } },
  litres: { sizes: { '1 liter': 0.55, '2 liter': 1 } },
  clothes: { sizes: clothes },
  dresses: { sizes: clothes, colours: ['Marun', 'Toska', 'Krem'] },
  shoes: { sizes: { '39': 1, '40': 1, '41': 1, '42': 1 }, colours: ['Hitam', 'Biru'] },
  soft: { colours: ['Merah Muda', 'Toska', 'Krem'] },
  strong: { colours: ['Merah', 'Hitam', 'Biru'] },
  earthy: { colours: ['Cokelat', 'Krem', 'Hijau'] },
  deep: { colours: ['Hijau', 'Marun', 'Navy'] },
};

/**
 * All kinds of goods, by category and sub-category. Names, pictures, prices and photo labels are made from one row:
 * drawing
 * name
 * labels of a photo, in English and Indonesian
 * price in thousands
 * kilos
 * centimetres
 * choices
 * sorts with their colours
 * good qualities
 */
const table: Record<CategoryName, Record<string, string>> = {
  Makanan: {
    'Madu & Kurma': `
      honey | Madu | Honey: Madu, Jar: Toples | 78-135 | 0.7 | 9 9 14 | jars |
        Hutan d98a1c, Kelengkeng f0b13a, Randu c9741a, Trigona 8a4b1a | Diperas dingin dan disaring dua kali, tanpa gula tambahan.
      dates | Kurma | Date palm: Kurma, Fruit: Buah | 45-130 | 0.5 | 18 12 6 | jars |
        Ajwa 3b1d14, Sukari b9793a, Medjool 6b3420, Tunisia 94602c | Lembut, manis alami dan baru datang pekan ini.`,
    Camilan: `
      chips | Keripik | Potato chip: Keripik, Snack: Camilan | 12-32 | 0.2 | 24 18 6 | - |
        Singkong e5484d, Pisang eebc3d, Tempe 2f8f6b, Bayam 4f9a4a | Digoreng garing, tidak berminyak, bumbunya meresap.
      cookies | Kue Kering | Cookie: Kue kering, Dessert: Pencuci mulut | 38-95 | 0.5 | 11 11 16 | - |
        Nastar e3a93c, Kastengel d99a4a, Cokelat 7a4a2c, Kacang c99a5a | Mentega asli, setoples penuh, lumer di mulut.
      chocolate | Cokelat | Chocolate: Cokelat, Confectionery: Permen | 18-55 | 0.1 | 16 8 1 | - |
        Sulawesi 4a2a1c, Susu 8a5636, Mede 6a3c24, Jahe 59321f | Biji kakao dari kebun sendiri, difermentasi lima hari.`,
    'Kue & Roti': `
      cake | Kue Tar | Cake: Kue, Birthday: Ulang tahun | 120-265 | 1.2 | 24 24 14 | - |
        Vanila f2d9a0, Pandan a9cf8a, Ketan Hitam 6a5570, Keju f4cf6a | Dipanggang pagi hari, cukup untuk sepuluh orang.
      bread | Roti | Bread: Roti, Baked goods: Kue panggang | 14-36 | 0.4 | 22 12 12 | - |
        Tawar d9a05a, Gandum a9743f, Sobek e6b46a, Kelapa cf9a56 | Empuk sampai tiga hari, tanpa bahan pengawet.`,
    'Lauk & Sambal': `
      sambal | Sambal | Hot sauce: Sambal, Condiment: Bumbu | 22-48 | 0.3 | 7 7 11 | - |
        Bawang b8321f, Terasi 8f2a1c, Matah d0663a, Ijo 5f8f3a | Diulek lalu dimasak dua jam. Pedasnya pas di nasi hangat.
      rendang | Rendang | Curry: Rendang, Dish: Hidangan | 65-145 | 0.5 | 16 16 8 | - |
        Sapi 5a2f1c, Ayam 8a5426, Jamur 6a4a30, Paru 4a2820 | Dimasak delapan jam sampai kering, tahan dua pekan.`,
  },
  Minuman: {
    Kopi: `
      coffee | Kopi | Coffee: Kopi, Caffeine: Kafein | 38-75 | 0.25 | 12 7 20 | bags |
        Gayo 4a3226, Toraja 7b2f2a, Kintamani c46a2e, Bajawa 2f5d50, Temanggung 34456b | Disangrai sedang pada hari pengiriman. Bisa digiling sesuai alat seduh.`,
    'Teh & Sirup': `
      tea | Teh | Tea: Teh, Herb: Tanaman obat | 12-45 | 0.15 | 13 8 15 | - |
        Melati 3f8f5a, Rosela b0344e, Hijau 7a9a3a, Sereh c9b04a | Pucuk muda yang dipetik pagi, isi 25 kantong.
      syrup | Sirup | Syrup: Sirup, Bottle: Botol | 24-58 | 0.9 | 8 8 28 | - |
        Markisa f0b429, Pala e6cf8a, Cocopandan e5484d, Jeruk f08a2c | Sari buah asli. Satu botol untuk dua puluh gelas.
      coconut | Kelapa | Coconut: Kelapa, Tropical fruit: Buah tropis | 9-24 | 1.8 | 18 18 18 | - |
        Muda 7fa34c, Wulung a8783a, Bakar 5f4a34 | Dipetik hari ini, airnya manis dan dagingnya lembut.`,
  },
  Sembako: {
    'Beras & Gula': `
      rice | Beras | Rice: Beras, Grain: Biji-bijian | 68-95 | 5 | 42 28 10 | - |
        Pandan Wangi 3f9b63, Rojolele 3f7fb5, Merah b0413e, Organik 7a9a3a | Pulen dan wangi, digiling setelah dipesan. Isi 5 kg.
      sugar | Gula | Brown sugar: Gula merah, Sweetness: Manisan | 16-42 | 1 | 14 14 10 | - |
        Aren 8a5a2c, Kelapa b9793a, Lontar 6a4024 | Dicetak dalam batok, larut rata dan harum.`,
    'Minyak & Telur': `
      oil | Minyak | Cooking oil: Minyak goreng, Plastic bottle: Botol plastik | 32-68 | 1.9 | 12 10 28 | litres |
        Goreng f0b429, Kelapa f3dfa0, Jagung eec84a, Wijen c98a3a | Bening, tidak cepat hitam saat dipakai.
      eggs | Telur | Egg: Telur, Protein: Protein | 26-52 | 0.9 | 30 20 7 | - |
        Ayam e8b98a, Bebek cfe0dc, Puyuh d9c9a8, Omega d98a5a | Sepuluh butir, dikumpulkan kemarin sore.`,
    'Buah & Sayur': `
      mango | Mangga | Mango: Mangga, Fruit: Buah | 24-58 | 1 | 20 16 12 | - |
        Harum Manis 9fae4a, Gedong Gincu f0843c, Indramayu 7fa34c | Matang di pohon, satu kilo isi tiga atau empat.
      banana | Pisang | Banana: Pisang, Natural foods: Makanan alami | 15-34 | 1.5 | 26 18 10 | - |
        Raja f2c838, Ambon d9d04a, Tanduk e6a63a | Satu sisir, matangnya pas saat sampai.
      chili | Cabai | Chili pepper: Cabai, Vegetable: Sayur | 12-38 | 0.25 | 18 12 6 | - |
        Merah d0342c, Rawit f0682c, Hijau 5f9a3a | Dipetik pagi, pedasnya tidak main-main.
      spices | Rempah | Spice: Rempah, Cinnamon: Kayu manis | 15-46 | 0.1 | 15 10 4 | - |
        Kayu Manis a8642c, Dapur 8a5a2c, Wedang b5703a | Kering sempurna, harumnya tercium sebelum dibuka.`,
  },
  Busana: {
    Atasan: `
      batik | Kemeja Batik | Batik: Batik, Shirt: Kemeja | 145-290 | 0.3 | 30 24 3 | clothes |
        Parang 7c3f2c, Kawung 3b4f7d, Mega Mendung 2f6fa8, Truntum 5a4034 | Katun adem yang dibatik dengan malam. Jahitan rapi, saku di dada.
      shirt | Kaus | T-shirt: Kaus, Sleeve: Lengan | 48-110 | 0.2 | 28 22 2 | clothes |
        Polos 5f86a8, Nusantara d0443e, Garuda 343a46, Pantai 2fa39a | Katun 24s, tidak melar dan tidak luntur.
      jacket | Jaket | Jacket: Jaket, Outerwear: Pakaian luar | 165-380 | 0.7 | 34 28 6 | clothes |
        Denim 4a6a94, Hujan eebc3d, Bomber 4f5f3f, Kampus 8c2f3d | Hangat di motor, ringan di bahu.`,
    Muslimah: `
      scarf | Kerudung | Scarf: Kerudung, Textile: Kain | 32-95 | 0.15 | 20 15 2 | soft |
        Voal d9809c, Satin b58bc9, Katun c9a27a, Ceruti 6f9fb8 | Jatuh di bahu, tidak licin dan tidak menerawang.
      dress | Gamis | Dress: Gamis, Formal wear: Busana resmi | 165-345 | 0.5 | 32 26 4 | dresses |
        Katun 8c5a78, Syari 4f6a5a, Pesta 7a2f4d, Harian 6f8fb0 | Panjang dan longgar, ada saku di kedua sisi.`,
    'Sarung & Tas': `
      sarong | Sarung | Sarong: Sarung, Pattern: Corak | 68-240 | 0.4 | 30 22 4 | deep |
        Tenun 2f8f6b, Goyor 8c2f3d, Anak e98a3c, Sutra 7d62b3 | Ditenun dengan tangan di Tegal, makin dicuci makin lembut.
      basket | Tas Anyaman | Basket: Tas anyaman, Handbag: Tas tangan | 58-185 | 0.4 | 34 16 28 | earthy |
        Pandan c9a05a, Rotan a8763f, Mendong 8fa05a, Purun b98a6a | Dianyam para ibu di desa, kuat untuk belanja sepekan.
      sandals | Sandal | Flip-flops: Sandal, Footwear: Alas kaki | 25-95 | 0.4 | 28 20 8 | shoes |
        Jepit e5484d, Gunung 5f6a4a, Wudu 2fa39a | Tidak licin di lantai basah.
      watch | Jam Tangan | Watch: Jam tangan, Clock: Jam | 95-540 | 0.2 | 10 10 7 | - |
        Kulit 6b4a36, Klasik 2b3b66, Sport 343a46, Kayu a8763f | Tahan percikan air, kaca antigores, baterai baru.`,
  },
  Ibadah: {
    'Alat Salat': `
      prayerMat | Sajadah | Prayer rug: Sajadah, Carpet: Karpet | 65-190 | 0.8 | 110 70 1 | deep |
        Beludru 1f7a68, Lipat 34589a, Tenun 9a3d4b, Anak e0873c | Empuk di lutut dan mudah dilipat. Ukuran 110 × 70 cm.
      mukena | Mukena | Abaya: Mukena, Textile: Kain | 115-325 | 0.6 | 30 24 5 | soft |
        Katun f0e6da, Parasut a9c9d9, Bali e9a0b4, Anak f4cf8a | Adem dipakai lama, lengkap dengan tasnya.
      cap | Peci | Hat: Peci, Headgear: Penutup kepala | 28-95 | 0.15 | 20 18 10 | - |
        Beludru 23262e, Rajut e9e4d6, Batik 7c3f2c, Songkok 2b3b66 | Ringan, tidak panas dan bentuknya tidak berubah.`,
    'Bacaan & Zikir': `
      quran | Al-Qur’an | Holy book: Kitab suci, Book: Buku | 55-210 | 0.9 | 22 15 4 | - |
        Tajwid 1f7a5a, Saku 7a2f4d, Terjemah 2b4a7a, Hafalan 5a4a8a | Kertas tidak menyilaukan, huruf besar dan jelas.
      beads | Tasbih | Prayer beads: Tasbih, Bead: Manik-manik | 18-120 | 0.1 | 10 8 3 | - |
        Kayu Kokka 7a4a2c, Batu Alam 3f8f8a, Kristal a9b9d9, Cendana b98a5a | 33 butir, diikat tiga kali agar tidak putus.
      perfume | Minyak Wangi | Perfume: Minyak wangi, Cosmetics: Kosmetik | 35-165 | 0.15 | 7 5 9 | - |
        Kasturi c98a3a, Melati e6e0a0, Gaharu 8a5a3a, Mawar e08aa6 | Tanpa alkohol, wanginya tahan seharian.`,
  },
  Rumah: {
    Mebel: `
      sofa | Sofa | Couch: Sofa, Furniture: Mebel | 1250-3900 | 34 | 150 80 78 | - |
        Dua Dudukan 3aa79d, Santai d58a52, Tamu 7c8aa3, Beludru 6a4d9a | Rangka kayu keras, busa padat, sarung bisa dicuci.
      chair | Kursi | Chair: Kursi, Hardwood: Kayu keras | 185-690 | 5 | 45 45 90 | - |
        Makan d0443e, Teras 2f8f6b, Belajar 3f74c9, Bar e98a3c | Kayu mahoni, sambungannya tidak berderit.`,
    'Lampu & Hiasan': `
      lamp | Lampu | Lamp: Lampu, Lighting: Penerangan | 65-240 | 0.9 | 25 25 40 | soft |
        Tidur f4c95d, Belajar 6fb3d9, Meja e9a07a, Sudut c9d68a | Cahaya hangat yang tidak menyilaukan. Bohlam sudah termasuk.
      clock | Jam Dinding | Wall clock: Jam dinding, Clock: Jam | 55-210 | 0.8 | 32 32 5 | - |
        Kayu a8763f, Senyap 343a46, Dapur 2fa39a, Azan 2f8f6b | Tidak berdetak, jadi aman di kamar tidur.
      vase | Vas | Vase: Vas, Flower: Bunga | 45-190 | 1.3 | 16 16 30 | - |
        Tanah Liat b5653f, Keramik 5f86a8, Kaca 8fc0b5, Bambu b98a5a | Dibentuk dengan tangan, tidak ada yang sama persis.
      pillow | Bantal | Throw pillow: Bantal, Linens: Seprai | 35-130 | 0.6 | 45 45 14 | earthy |
        Sofa d58a52, Tidur e6e0d0, Etnik 8c2f3d, Leher 5f86a8 | Isinya dakron baru, sarungnya beritsleting.`,
    Kebersihan: `
      broom | Sapu | Broom: Sapu, Household supply: Alat rumah tangga | 15-48 | 0.6 | 110 28 8 | - |
        Ijuk 4a3a30, Lidi c9a05a, Rayung b5824a | Rapat dan tidak mudah rontok.`,
  },
  Dapur: {
    'Alat Masak': `
      pan | Wajan | Frying pan: Wajan, Cookware: Alat masak | 75-290 | 1.6 | 48 30 9 | - |
        Anti Lengket 3a414d, Baja 6a727c, Tanah Liat b5653f, Granit 7a7d84 | Panasnya rata, gagangnya tetap dingin.
      riceCooker | Penanak Nasi | Rice cooker: Penanak nasi, Home appliance: Perabot listrik | 235-590 | 3 | 30 30 28 | strong |
        Mini e08aa6, Keluarga d0443e, Digital 3f74c9 | Nasi tetap hangat dan tidak kering 24 jam.
      mortar | Cobek | Mortar and pestle: Cobek, Bowl: Mangkuk | 45-165 | 3.5 | 26 26 12 | - |
        Batu 8d8f94, Kayu b98a5a, Gerabah b5653f | Batu kali asli dari kaki Merapi, sudah dihaluskan.
      knife | Pisau | Knife: Pisau, Kitchen utensil: Alat dapur | 35-215 | 0.5 | 34 14 6 | - |
        Dapur 6b4a36, Daging 343a46, Buah e98a3c | Tajam dari bengkel pandai besi, isi tiga.`,
    'Gelas & Piring': `
      mug | Gelas | Mug: Gelas, Drinkware: Alat minum | 18-75 | 0.4 | 12 9 10 | strong |
        Kopi d0443e, Enamel e9ecef, Keramik 5f86a8, Bambu b98a5a | Nyaman digenggam, aman untuk minuman panas.
      plates | Piring | Dishware: Piring, Porcelain: Porselen | 85-260 | 2.4 | 28 28 14 | - |
        Keramik 5f86a8, Rotan b98a5a, Motif 2f8f6b | Enam piring dan satu mangkuk, bisa ditumpuk.
      tumbler | Botol Minum | Water bottle: Botol minum, Cylinder: Tabung | 45-185 | 0.4 | 8 8 26 | strong |
        Termos 2f8f6b, Sekolah 3f74c9, Kantor 343a46 | Dingin 24 jam, panas 12 jam, tidak bocor di tas.`,
  },
  Sekolah: {
    Tas: `
      bag | Tas Ransel | Backpack: Tas ransel, Luggage: Koper | 125-365 | 0.8 | 44 30 16 | strong |
        Sekolah 3f74c9, Laptop 343a46, Anak e08aa6, Gunung 5f6a4a | Bahu empuk, ada sarung hujan, dasar dua lapis.`,
    'Buku & Alat Tulis': `
      book | Buku | Book: Buku, Publication: Bacaan | 28-95 | 0.35 | 21 15 2 | - |
        Dongeng 7d62b3, Resep b0413e, Doa 2f8f6b, Sains 35507a, Iqra e98a3c | Kertas tebal, huruf besar dan banyak gambar.
      notebook | Buku Tulis | Notebook: Buku tulis, Stationery: Alat tulis | 18-65 | 0.6 | 21 16 4 | - |
        Garis 3f74c9, Kotak 2fa39a, Polos c9a27a, Gambar e5484d | Tidak tembus tinta. Pensil sudah termasuk.
      calculator | Kalkulator | Calculator: Kalkulator, Office equipment: Alat kantor | 38-145 | 0.2 | 15 9 2 | - |
        Ilmiah 343a46, Dagang 5f86a8, Saku e08aa6 | Tombolnya besar, hidup dengan tenaga surya.
      globe | Globe | Globe: Globe, World: Dunia | 85-260 | 1.2 | 28 28 38 | - |
        Dunia 3f8fc9, Lampu 5f86d0, Antik c9a96a | Nama negara dalam bahasa Indonesia.`,
  },
  Elektronik: {
    'Ponsel & Laptop': `
      phone | Ponsel | Mobile phone: Ponsel, Gadget: Gawai | 1190-4300 | 0.4 | 17 9 5 | strong |
        Lite 3f74c9, Plus 7d62b3, Maks 343a46, Senior c3cad2 | Baterai tahan dua hari, kamera 48 megapiksel, memori 128 GB.
      laptop | Laptop | Laptop: Laptop, Personal computer: Komputer | 3400-8900 | 2.1 | 36 25 6 | - |
        Pelajar c3cad2, Kerja 5a626c, Kreatif b5a0d9, Ringan e3c9b0 | Layar 14 inci, nyala sepuluh detik, papan ketik bercahaya.`,
    'Audio & Foto': `
      headphones | Headphone | Headphones: Headphone, Audio equipment: Perangkat audio | 85-620 | 0.4 | 20 18 9 | strong |
        Nirkabel d0443e, Studio 343a46, Lipat 3f74c9, Anak eebc3d | Suara jernih, bantalan lembut, bisa dipakai 30 jam.
      speaker | Pengeras Suara | Loudspeaker: Pengeras suara, Technology: Teknologi | 125-840 | 1.9 | 18 16 32 | - |
        Meja 3a414d, Masjid 2f6a5a, Karaoke b0344e, Pantai e98a3c | Terdengar jelas sampai ujung halaman.
      camera | Kamera | Camera: Kamera, Lens: Lensa | 950-5200 | 0.9 | 20 14 12 | - |
        Saku 8c2f3d, Analog 343a46, Vlog 5f86a8 | Lensa bersih tanpa jamur, tali dan tas termasuk.`,
    'Perabot Listrik': `
      fan | Kipas Angin | Mechanical fan: Kipas angin, Home appliance: Perabot listrik | 135-420 | 3.2 | 42 38 60 | - |
        Meja 3f74c9, Berdiri 2fa39a, Dinding 7d8794 | Anginnya kencang, suaranya pelan.`,
  },
  Olahraga: {
    Sepeda: `
      bicycle | Sepeda | Bicycle: Sepeda, Vehicle: Kendaraan | 950-3200 | 13 | 140 25 75 | - |
        Lipat e5484d, Gunung 2f6fb5, Keranjang 3fa08a, Anak eebc3d, Balap 343a46 | Rem dan gigi sudah disetel. Tinggal dikayuh.`,
    'Sepatu & Alat': `
      shoes | Sepatu | Shoe: Sepatu, Sneakers: Sepatu kets | 155-420 | 0.9 | 32 20 12 | shoes |
        Lari 3f7fe0, Sekolah 343a46, Kanvas d0443e, Futsal 2f9e6f | Ringan, sol tidak licin di lantai basah.
      ball | Bola | Ball: Bola, Football: Sepak bola | 65-240 | 0.5 | 22 22 22 | - |
        Sepak 3a414d, Futsal e5484d, Voli 3f74c9 | Jahitan kuat, sudah dipompa.
      racket | Raket | Racket: Raket, Badminton: Bulu tangkis | 85-480 | 0.3 | 68 22 4 | - |
        Karbon d0443e, Latihan 3f74c9, Anak eebc3d | Senar baru 24 lbs, dua kok di dalam tas.
      dumbbell | Barbel | Dumbbell: Barbel, Exercise equipment: Alat olahraga | 95-360 | 6 | 36 18 18 | - |
        Rumah 3f74c9, Karet 3a414d, Wanita e08aa6 | Sepasang, gagangnya tidak licin oleh keringat.`,
  },
  Tanaman: {
    'Tanaman Hias': `
      plant | Tanaman | Houseplant: Tanaman hias, Leaf: Daun | 18-145 | 1.6 | 18 18 45 | - |
        Monstera d9835a, Sirih Gading e8dcc0, Lidah Mertua 5f86a8, Keladi c96a88, Calathea 7a8b5a | Sudah berakar kuat dan betah di dalam rumah. Pot termasuk.
      cactus | Kaktus | Cactus: Kaktus, Succulent plant: Sukulen | 12-65 | 0.5 | 10 10 18 | - |
        Mini d9835a, Bunga e9a0b4, Koboi 5f86a8 | Cukup disiram dua pekan sekali.
      orchid | Anggrek | Orchid: Anggrek, Flower: Bunga | 55-230 | 1.1 | 16 16 55 | - |
        Bulan 8fb07a, Dendrobium c9a27a, Vanda 8a7ab5 | Dikirim saat kuncupnya mulai mekar.`,
  },
  Perkakas: {
    'Alat Listrik': `
      drill | Bor | Drill: Bor, Power tool: Perkakas listrik | 245-890 | 1.8 | 28 24 9 | - |
        Tanpa Kabel e98a3c, Beton d0443e, Mini 2fa39a | Dua baterai, dua puluh mata bor, koper sendiri.`,
    'Alat Tangan': `
      hammer | Palu | Hammer: Palu, Hand tool: Perkakas tangan | 28-110 | 0.7 | 32 13 4 | - |
        Kambing d0443e, Karet 3a414d, Batu 3f74c9 | Kepala baja tempa, gagang kayu yang pas di tangan.
      toolbox | Kotak Perkakas | Toolbox: Kotak perkakas, Metal: Logam | 95-420 | 2.6 | 42 20 20 | - |
        Besi d0443e, Plastik 3f74c9, Lengkap 3a414d | Kuncinya rapat, muat semua kunci pas.
      ladder | Tangga | Ladder: Tangga, Aluminium: Aluminium | 185-640 | 5.5 | 130 46 14 | - |
        Lipat e5484d, Aluminium 9aa3ad, Kayu a8763f | Lima anak tangga, kakinya berkaret.`,
    'Cat & Kebun': `
      paint | Cat | Paint: Cat, Tin: Kaleng | 65-285 | 5 | 20 20 22 | - |
        Tembok 8fc0b5, Kayu a8642c, Genting b5503a, Besi 3f74c9 | Sekali oles menutup rata, tidak berbau menyengat.
      wateringCan | Gembor | Watering can: Gembor, Gardening: Berkebun | 28-95 | 0.6 | 34 18 26 | - |
        Seng 7d9a94, Plastik 2f8f6b, Mini e98a3c | Pancurannya halus, bibit tidak rebah.`,
  },
  Anak: {
    Mainan: `
      teddy | Boneka | Teddy bear: Boneka, Stuffed toy: Boneka kain | 45-210 | 0.5 | 30 26 40 | soft |
        Beruang b5824a, Jumbo e0b48a, Rajut c98aa0 | Isinya bersih dan padat, aman untuk balita.
      toyCar | Mobil Kayu | Toy vehicle: Mobil mainan, Wheel: Roda | 35-125 | 0.5 | 24 11 12 | - |
        Klasik d0443e, Truk 3f74c9, Bus eebc3d | Cat berbahan air, tidak ada sudut tajam.
      blocks | Balok Huruf | Toy block: Balok mainan, Wood: Kayu | 48-165 | 1.1 | 28 20 8 | - |
        Kayu 3f74c9, Busa e08aa6, Hijaiah 2f8f6b | Tiga puluh balok untuk belajar membaca sambil bermain.
      kite | Layang-Layang | Kite: Layang-layang, Wind: Angin | 8-45 | 0.1 | 70 60 2 | - |
        Bali e5484d, Betawi 3f74c9, Hias 7d62b3 | Bambunya diraut seimbang, langsung naik.`,
  },
  Perawatan: {
    'Mandi & Rambut': `
      soap | Sabun | Bar soap: Sabun, Bathing: Mandi | 9-45 | 0.1 | 9 6 3 | - |
        Sereh b5c96a, Kopi 8a5a3a, Beras efe6cf, Susu e9d3c9 | Dibuat dari minyak kelapa, lembut untuk seluruh keluarga.
      shampoo | Sampo | Shampoo: Sampo, Liquid: Cairan | 18-78 | 0.35 | 8 5 20 | - |
        Urang Aring 3f6a4a, Lidah Buaya 7fb56a, Kemiri b98a5a | Busanya halus, rambut tidak kusut.
      cream | Krim | Cream: Krim, Skin care: Perawatan kulit | 24-135 | 0.15 | 8 8 5 | - |
        Malam 7d8fc9, Siang f0c98a, Tangan e9a0b4 | Meresap cepat dan tidak lengket.`,
  },
};

/**
 * One entry of the table after parsing, together with the sizes and colours of its named choice. A
 * kind is not yet a product: each of its sorts can become one product in the mall and one in the
 * minimart, provided that a seller is found for the category.
 */
export type Kind = Choices & {
  /**
   * Names the drawing in picture file names and decides whether a film may be added, as for
   * `lamp`, `mug` and `kite`. It is a plain string cut from text, so unlike a category's `icon` a
   * misspelling is not caught by the compiler.
   */
  thing: string;
  /**
   * Starts the title of combined products and is also the key by which the exact goods find their
   * kind. That search takes the first match, so names should be unique, and renaming a kind that
   * an exact good refers to makes `firstProducts` throw.
   */
  name: string;
  /** Indonesian words by the English labels of a photo. */
  labels: Record<string, string>;
  /**
   * Selects the makes and qualities for titles, and limits the sellers to shops that sell this
   * category. If no shop in a half of the market does, that half gets no combined products of this
   * kind.
   */
  category: CategoryName;
  /**
   * The inner key of the table. It appears in the product's subtitle and as its sub-category, and
   * it is added to the words kept with the product.
   */
  sub: string;
  /**
   * Full amounts, already multiplied by 1000. A product's price lies a title-dependent number of
   * thousandths along the range, from 0 to 999, and is then rounded. For 78,000 to 135,000 and 500
   * thousandths that is 106,500, which becomes 107,000, or 105,000 with a discount because the
   * step is then 5000. `least` must not exceed `most`, or the range runs backwards.
   */
  price: { least: number; most: number };
  /**
   * Becomes the product's weight unchanged, whichever sizes the kind offers.
   */
  kilos: number;
  /**
   * Spread directly into the product, so these three property names have to stay the same as the
   * product's own.
   */
  box: { length: number; width: number; height: number };
  /**
   * The first paragraph of the product's description. It is the last cell of a row, so commas,
   * colons and hyphens are fine in it, but a `|` would end it early and the rest would be dropped.
   */
  about: string;
  /** Colours by sort. */
  sorts: Record<string, string>;
};

/**
 * Trimming is what allows the table to be indented and its separators to have spaces around them.
 * Empty pieces are kept, and an empty string gives one empty piece rather than none, so callers
 * that can meet blanks have to skip them.
 */
const cells = (row: string, sign: string) => row.split(sign).map(cell => cell.trim());

/**
 * Cells are recognised by position alone and nothing is reported when one is wrong. A row with a
 * cell left out shifts all later values into the wrong fields, so the nine cells and their order
 * must be kept.
 */
function kindOf(category: CategoryName, sub: string, row: string): Kind {
  // The defaults turn missing cells into empty text, which the steps below can still process.
  // `kilos` has no default, so a row that ends before it gives a weight of `NaN`, whereas a cell
  // that is present but blank gives 0.
  const [thing = '', name = '', labels = '', price = '', kilos, box = '', choice = '', sorts = '', about = ''] = cells(
    row,
    '|',
  );
  // `78-135` becomes 78,000 and 135,000. The hyphen is the separator, so both ends must be written
  // out: a single number would leave `most` at 0, below `least`.
  const [least = 0, most = 0] = price.split('-').map(thousands => Number(thousands) * 1000);
  // `9 9 14` becomes length 9, width 9 and height 14. The split is on single spaces, so a doubled
  // space would insert a 0 and push the remaining sizes along by one.
  const [length = 0, width = 0, height = 0] = box.split(' ').map(Number);
  // An unknown choice spreads `undefined`, which adds nothing, so a misspelt one acts like `-`.
  // `Honey: Madu, Jar: Toples` is cut at commas and then at colons into `{ Honey: 'Madu', Jar:
  // 'Toples' }`. Sorts are cut from the end, seven characters for a space and six hex digits, so
  // `Kayu Manis a8642c` keeps its two-word name. A shorter or longer colour code would spoil both
  // the name and the colour.
  return {
    ...choices[choice],
    ...{ thing, name, category, sub, about },
    labels: Object.fromEntries(cells(labels, ',').map(pair => cells(pair, ':'))),
    price: { least, most },
    kilos: Number(kilos),
    box: { length, width, height },
    sorts: Object.fromEntries(cells(sorts, ',').map(sort => [sort.slice(0, -7), sort.slice(-6)])),
  };
}

/**
 * An entry spans two lines, the first ending in `|`, so removing the line break after that sign
 * joins them before the text is split into rows. A space after that `|` would prevent the join and
 * give two broken kinds. The blank first line of each block is dropped by the `row` test. The
 * resulting order matters: a kind's index helps to choose the make or quality, so inserting a kind
 * shifts the titles of those after it.
 */
export const kinds: readonly Kind[] = Object.entries(table).flatMap(([category, subs]) =>
  Object.entries(subs).flatMap(([sub, rows]) =>
    cells(rows.replaceAll('|\n', '|'), '\n').flatMap(row =>
      row && isCategory(category) ? kindOf(category, sub, row) : [],
    ),
  ),
);

/**
 * Kinds come after categories, so their word wins if both use the same English label. Labels that
 * several kinds share, such as `Clock` for watches and wall clocks, should have the same
 * translation everywhere, because the last one replaces the others. Keys are case-sensitive:
 * `Honey` is found as `Madu`, but `honey` is not found and comes back unchanged.
 */
const indonesian = new Map([
  ...Object.entries(categories).map(([name, { label }]) => [label, name] as const),
  ...kinds.flatMap(({ labels }) => Object.entries(labels)),
]);

/** The Indonesian word for an English label; unknown ones stay as they are. */
export const inIndonesian = (word: string): string => indonesian.get(word.trim()) ?? word.trim();
