/*
 * Lists the shops of the first state in short rows and turns them into a map from the owner's name
 * to the shop. Which of the two tables a row stands in decides its `shopFor`. As the name is the
 * key, an owner can have one shop here: a second row with the same name would silently replace the
 * first.
 */
import type { Shop } from './people.ts';

/**
 * The picked fields keep the types they have in `Shop`; the others are declared here.
 */
type FirstShop = Pick<Shop, 'name' | 'shopFor' | 'shop_account_type'> & {
  /** The district where its goods are picked up, from `places.ts`. */
  place: string;
  /** The categories of its goods. */
  sells: readonly string[];
  /** The partner mall that it belongs to; no other page shows its goods. */
  mallName?: string;
};

/**
 * The order of the columns counts, since `shops` unpacks them by position. `sells` is one text
 * whose categories are parted by a comma and a space.
 */
type Row = [owner: string, name: string, type: Shop['shop_account_type'], place: string, sells: string, mall?: string];

/**
 * The last three rows have the sixth column and so belong to a partner mall; the others leave it
 * out.
 */
const mall: readonly Row[] = [
  ['Ratna Dewanti', 'Rumah Rimba', 'premium', 'Coblong', 'Makanan, Minuman, Sembako'],
  ['Nur Hidayah', 'Griya Muslimah', 'premium', 'Tebet', 'Ibadah, Busana'],
  ['Rina Wulandari', 'Batik Rina', 'premium', 'Banjarsari', 'Busana'],
  ['Yusuf Hakim', 'Toko Buku Hakim', 'merchant', 'Klojen', 'Sekolah, Anak, Ibadah'],
  ['Wahyu Saputra', 'Saputra Elektronik', 'premium', 'Genteng', 'Elektronik'],
  ['Indah Permata', 'Ruang Indah', 'premium', 'Lengkong', 'Rumah, Dapur, Tanaman'],
  ['Eko Prasetyo', 'Perkakas Pak Eko', 'merchant', 'Tegal Timur', 'Perkakas, Rumah'],
  ['Rizky Ramadhan', 'Rizky Sport', 'premium', 'Medan Kota', 'Olahraga'],
  ['Mega Utami', 'Mega Sehat', 'merchant', 'Serpong', 'Perawatan, Anak'],
  ['Yanti Rosdiana', 'Oleh-Oleh Yanti', 'merchant', 'Mataram', 'Makanan, Minuman, Busana, Rumah', 'pariwisata'],
  ['Iwan Gunawan', 'Koperasi Sabrel', 'premium', 'Bekasi Selatan', 'Sembako, Dapur, Sekolah', 'koperasiSabrel'],
  ['Arif Budiman', 'Trevik Store', 'premium', 'Gambir', 'Elektronik, Olahraga, Perkakas', 'trevik'],
];

/**
 * None of these rows names a partner mall, so their shops have no `mallName` at all.
 */
const minimart: readonly Row[] = [
  ['Siti Aminah', 'Warung Bu Siti', 'premium', 'Tebet', 'Makanan, Dapur, Rumah, Olahraga'],
  ['Fajar Nugroho', 'Kedai Fajar', 'merchant', 'Menteng', 'Minuman, Makanan, Sembako'],
  // Basic shops sell only a few things, which are listed by name.
  ['Lina Marlina', 'Warung Lina', 'basic', 'Menteng', ''],
  ['Agus Pratama', 'Kebun Pak Agus', 'merchant', 'Ubud', 'Tanaman, Sembako, Makanan'],
  ['Putri Lestari', 'Dapur Putri', 'merchant', 'Kebayoran Baru', 'Makanan, Anak'],
  ['Bambang Setiawan', 'Bengkel Bambang', 'merchant', 'Pancoran Mas', 'Perkakas, Olahraga'],
  ['Sari Puspita', 'Sari Busana', 'merchant', 'Sumur Bandung', 'Busana, Ibadah'],
  ['Dedi Kurniawan', 'Toko Sekolah Dedi', 'merchant', 'Gondokusuman', 'Sekolah, Elektronik'],
  ['Citra Maharani', 'Citra Ayu', 'merchant', 'Ubud', 'Perawatan, Busana'],
  ['Slamet Riyadi', 'Mebel Slamet', 'merchant', 'Banjarsari', 'Rumah, Dapur'],
  ['Joko Susilo', 'Servis Joko', 'merchant', 'Genteng', 'Elektronik, Perkakas'],
];

/**
 * `Busana, Ibadah` becomes a list of two categories. A comma without its space would leave both in
 * one, and an empty text gives a list with one empty entry, not an empty list. `mallName` is added
 * only when the row has it, so the key is absent otherwise and not undefined.
 */
const shops = (shopFor: Shop['shopFor'], rows: readonly Row[]) =>
  rows.map(([owner, name, shop_account_type, place, sells, mallName]): [string, FirstShop] => [
    owner,
    { name, shopFor, shop_account_type, place, sells: sells.split(', '), ...(mallName && { mallName }) },
  ]);

/** The shops that exist from the start, by their owner's name. */
export const firstShops = new Map([...shops('mall', mall), ...shops('minimart', minimart)]);
