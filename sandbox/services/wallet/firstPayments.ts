import { outside } from './outside.ts';

/** The balances of the people one signs in as; all other first people have half a million. */
export const known: Record<string, number> = { Siti: 2_450_000, Budi: 875_000, Dewi: 120_000 };
export const usual = 500_000;

/** A payment: days ago, time, payer, receiver, amount, and purpose. Names that aren't people are outside accounts. */
export type Payment = readonly [daysAgo: number, time: string, from: string, to: string, amount: number, what?: string];

const daily: readonly Payment[] = [
  [112, '09:14', outside, 'Siti', 750_000, 'Isi saldo lewat BCA'],
  [110, '19:32', 'Siti', 'Rina', 150_000, 'Arisan'],
  [104, '07:41', 'Siti', 'Telkomsel', 51_500, 'pulsa'],
  [101, '12:20', 'Budi', 'Siti', 42_000, 'Makan siang'],
  [96, '18:05', 'Siti', 'PLN', 100_000, 'token'],
  [93, '08:55', outside, 'Budi', 400_000, 'Isi saldo di Alfamart'],
  [88, '20:11', 'Budi', 'Agus', 60_000, 'Futsal'],
  [84, '10:02', 'Rina', 'Siti', 1_250_000, 'Giliran arisan'],
  [79, '13:37', 'Siti', 'Warung Melati', 36_000, 'Warung Melati'],
  [75, '19:28', 'Siti', 'Rina', 150_000, 'Arisan'],
  [71, '07:15', 'Budi', 'Indosat', 26_500, 'pulsa'],
  [66, '16:44', 'Siti', 'Hendra', 325_000, 'Servis AC'],
  [62, '11:09', 'Budi', 'PLN', 50_000, 'token'],
  [58, '09:30', outside, 'Dewi', 100_000, 'Isi saldo lewat BRI'],
  [55, '17:52', 'Dewi', 'Siti', 45_000, 'Ongkos kirim kue'],
  [51, '08:26', 'Siti', 'Telkomsel', 51_500, 'pulsa'],
  [47, '19:33', 'Siti', 'Rina', 150_000, 'Arisan'],
  [44, '12:48', 'Siti', 'Budi', 27_500, 'Patungan hadiah'],
  [40, '21:06', 'Budi', 'Putri', 80_000, 'Buku pelajaran'],
  [37, '10:18', 'Siti', outside, 300_000, 'Tarik tunai di Alfamart'],
  [33, '15:24', 'Dewi', 'XL', 26_000, 'pulsa'],
  [30, '09:05', outside, 'Siti', 500_000, 'Isi saldo lewat BCA'],
  [27, '18:40', 'Siti', 'PLN', 100_000, 'token'],
  [24, '13:02', 'Maya', 'Siti', 95_000, 'Dua kotak brownies'],
  [20, '19:30', 'Siti', 'Rina', 150_000, 'Arisan'],
  [17, '08:12', 'Budi', 'Indosat', 26_500, 'pulsa'],
  [13, '20:45', 'Budi', 'Agus', 60_000, 'Futsal'],
  [9, '12:33', 'Siti', 'Warung Melati', 18_000, 'Warung Melati'],
  [6, '07:58', 'Siti', 'Telkomsel', 26_500, 'pulsa'],
  [3, '16:20', 'Budi', 'Siti', 35_000, 'Bensin'],
  [1, '10:41', 'Siti', 'Nur', 50_000, 'Infak Jumat'],
];

/** The others pay less: each sends a little to the next one, and buys phone credit. */
const circle = ['Rina', 'Agus', 'Putri', 'Hendra', 'Nur', 'Bambang', 'Maya', 'Fajar', 'Lina', 'Yusuf'];
const quiet = circle.flatMap((name, n): Payment[] => [
  [72 - n * 3, '11:25', name, circle[(n + 1) % circle.length] ?? '', 25_000 + n * 5000, 'Patungan'],
  [34 - n * 2, '08:40', name, 'Telkomsel', 26_500, 'pulsa'],
]);

/** All payments of the first people. */
export const payments: readonly Payment[] = [...daily, ...quiet];

/** Failed payments: no money moved, but the history shows them. */
export const failures: readonly Payment[] = [
  [66, '16:41', 'Siti', 'Hendra', 3_250_000],
  [12, '09:17', 'Budi', 'Putri', 1_200_000],
];
