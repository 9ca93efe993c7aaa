/*
 * Makes the study group's long past out of a few fixed chats, without storing or drawing anything
 * at random. pastLine turns a position into a chat, a day and a mixed number, and these pick the
 * chat, the words that fill its gaps, the writer and the time. The same position, members and day
 * of `end` therefore give the same line, and one line can be made alone. The times rise with the
 * position.
 */
import type { Who } from './conversations.ts';

/** The number of messages in the study group. */
export const historyLength = 10_000;

const surahs = ['Al-Kahfi', 'Yasin', 'Al-Mulk', 'Ar-Rahman', 'Al-Waqiah', 'Maryam', 'Luqman', 'An-Nur', 'Al-Hujurat'];
const topics = [
  'sabar dan syukur',
  'adab bertetangga',
  'menjaga lisan',
  'zakat dan sedekah',
  'mendidik anak',
  'salat berjamaah',
  'hak orang tua',
];
const dishes = ['lemper', 'pisang goreng', 'bolu kukus', 'risoles', 'kolak', 'es buah'];

/** Small chats of five lines; A, B and C are three of the members. */
const chats = [
  [
    'A: Assalamualaikum warahmatullahi wabarakatuh. Selamat pagi semuanya',
    'B: Waalaikumsalam warahmatullahi wabarakatuh',
    'A: Tilawah hari ini juz {juz}, mulai dari surah {surah}',
    'C: Bismillah, saya ambil setengah juz pertama',
    'B: Saya lanjutkan sisanya, insyaallah selesai sebelum Magrib',
  ],
  [
    'A: Kajian malam ini tentang {topic}, bakda Isya di masjid',
    'B: Boleh bawa anak-anak, Pak?',
    'A: Boleh, di teras ada pojok mewarnai',
    'C: Saya bawa {dish} untuk camilan',
    'B: Alhamdulillah, jadi semangat datang 😄',
  ],
  [
    'A: Ada yang punya catatan kajian kemarin?',
    'B: Ada, intinya {topic}',
    'B: Dalilnya di surah {surah} ayat {verse}',
    'A: Jazakallah khairan',
    'C: Sekalian saya simpan juga ya',
  ],
  [
    'A: Mohon doanya, Ibu saya masuk rumah sakit tadi malam',
    'B: Innalillahi. Semoga lekas sembuh, Allah angkat penyakitnya',
    'C: Syafahallah. Di rumah sakit mana? Nanti sore kami jenguk',
    'A: Terima kasih semuanya. Di RS Harapan, kamar {verse}',
    'B: Aamiin. Kabari kalau butuh sesuatu',
  ],
  [
    'A: Kas pengajian bulan ini Rp{sum}.000',
    'B: Terima kasih Bu Bendahara',
    'C: Bagaimana kalau sebagian untuk karpet musala?',
    'A: Setuju. Yang lama sudah tipis',
    'B: Sepakat 👍',
  ],
  [
    'A: Setoran hafalan pekan ini surah {surah} ayat 1 sampai {verse}',
    'B: Saya baru separuh, boleh menyusul?',
    'A: Boleh, yang penting istikamah',
    'C: Saya sudah rekam, nanti saya kirim',
    'A: Masyaallah, semangat semuanya',
  ],
  [
    'A: Siapa yang bisa jadi petugas konsumsi hari Kamis?',
    'B: Saya bisa, menunya {dish}',
    'C: Saya bantu beli air minum dua dus',
    'A: Alhamdulillah, jazakunnallah khairan',
    'B: Kumpul jam empat sore ya',
  ],
  [
    'A: Hujan deras, jalan depan masjid tergenang',
    'B: Kajiannya tetap jadi?',
    'A: Tetap, tapi mulai setengah jam lebih lambat',
    'C: Kalau begitu saya jemput Bu Nur dulu',
    'B: Hati-hati di jalan semuanya',
  ],
  [
    'A: Alhamdulillah juz {juz} selesai',
    'B: Barakallahu fiikum',
    'C: Saya tinggal {verse} ayat lagi',
    'A: Semangat, masih ada waktu sampai malam',
    'C: Selesai! Maaf lama 🙏',
  ],
] as const;

/** Picks a value; the same number always gives the same one. */
const pick = <Value>(values: readonly Value[], number: number): Value => {
  // The remainder wraps a number past the end back to the start. An empty list gives NaN and a
  // negative number can give a negative position; both find undefined and throw.
  const value = values[number % values.length];
  if (value === undefined) throw new Error('Nothing to pick from');
  return value;
};

/**
 * Every chat above must have exactly this many lines. With a shorter one, pick would wrap round
 * and repeat its first line.
 */
const linesOfChat = 5;
const chatsOfDay = 5;
/**
 * Hours as decimals, one for each chat of a day: 8.5 is 08:30. They lie at least 3.6 hours apart,
 * while a chat's offsets reach at most 28 minutes, so chats don't overlap.
 */
const hours = [4.8, 8.5, 12.4, 16.1, 19.7] as const;

type PastLine = { who: Who; text: string; ts: Date };

/** Line `index` of the history that ends at `end`. It can be made without the lines before it. */
export function pastLine(index: number, members: readonly Who[], end: Date): PastLine {
  const chat = Math.floor(index / linesOfChat);
  const day = Math.floor(chat / chatsOfDay);
  // Fixed for a whole chat, so its five lines agree on surah, topic and time. Index 5 is chat 1 of
  // day 0: mixed is 7919, the remainder by nine is 8, and the last chat is picked.
  const mixed = (chat * 7_919 + day * 104_729) % 1_000_003;
  // The split keeps two pieces, so a second ": " in a line would cut off the rest of its text.
  const [speaker = 'A', text = ''] = pick(pick(chats, mixed), index % linesOfChat).split(': ', 2);
  const filled = text
    .replace('{juz}', String((day % 30) + 1))
    .replace('{surah}', pick(surahs, mixed >> 2))
    .replace('{topic}', pick(topics, mixed >> 3))
    .replace('{dish}', pick(dishes, mixed >> 4))
    .replace('{verse}', String((mixed % 40) + 3))
    .replace('{sum}', String(300 + (mixed % 900)));
  // With 10,000 lines the days run from 0 to 399. Day 399 gives 0 days back, and the extra 1 below
  // puts it on the day before `end`, so no line lies in the future.
  const daysBack = Math.floor((historyLength - 1) / linesOfChat / chatsOfDay) - day;
  const midnight = new Date(end.getFullYear(), end.getMonth(), end.getDate() - daysBack - 1);
  // Lines are three minutes apart. For index 5 this is 510 + 0 + 14 = 524 minutes, or 08:44. The
  // milliseconds added below stay under one second and can't change the order.
  const minutes = pick(hours, chat) * 60 + (index % linesOfChat) * 3 + (mixed % 17);
  return {
    who: pick(members, mixed + 'ABC'.indexOf(speaker)),
    text: filled,
    ts: new Date(midnight.getTime() + minutes * 60_000 + (index % 997)),
  };
}
