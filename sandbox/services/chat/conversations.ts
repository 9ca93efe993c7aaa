/*
 * Holds rooms and chats that the sandbox starts with, as plain data. `firstRooms.ts` splits each
 * text into writer and words, and dates the messages by counting back from the end. Positions
 * carry meaning, so the order inside the arrays matters: the first member becomes the owner of a
 * group, lines run from oldest to newest, and answers count back from their own line. Each name
 * used here must match the first name of somebody in the world, or building the rooms fails.
 */
import { here } from '../social/posts.ts';
import type { RoomType } from './world.ts';

/** People by their first names in small letters. */
export type Who =
  | 'siti'
  | 'budi'
  | 'dewi'
  | 'rina'
  | 'agus'
  | 'putri'
  | 'hendra'
  | 'nur'
  | 'bambang'
  | 'maya'
  | 'fajar'
  | 'lina'
  | 'yusuf';

/**
 * A message that needs more than its text. The text is cut at the first colon followed by a space,
 * so `budi: Route for Sunday: mosque` gives the writer `budi` and the words `Route for Sunday:
 * mosque`; the writer is needed even beside `carries` or `event`. For `answers` only messages
 * count, not pauses. A count that reaches beyond the first message leaves an ordinary line.
 */
export type Line = {
  /** The writer and the text: `siti: Assalamualaikum`. */
  text: string;
  /**
   * The people who reacted, by emoji code with its colons, such as `:pray:`. Each name is looked
   * up for its username when the message is built.
   */
  reactions?: Record<string, Who[]>;
  /**
   * Left out for an ordinary line, as the type has no room for `false`.
   */
  pinned?: true;
  /** A file, or something shared from elsewhere in the app; the text is its caption. */
  carries?: string;
  /** The server's name for an event in the room. */
  event?: string;
  /** Answers the line that is this many lines above. */
  answers?: number;
};

/**
 * One room with its members and history. Its id is made from the name, or in a direct room from
 * the sorted ids of the members. So two groups or channels can't share a name, and the same two
 * people can't have two direct rooms: the second would replace the first in the world.
 */
export type Conversation = {
  /**
   * `d` is a direct room between two people, `p` a group and `c` a channel. The last two get an
   * owner and custom fields; a direct room has neither, so its members are equals.
   */
  t: RoomType;
  /** The name of a group; a direct room has none. */
  name?: string;
  /** The first member is the founder. */
  members: Who[];
  /** The age of the last line, in minutes. */
  ago: number;
  /** The number of unread messages by member; the others have read all. */
  unread?: Partial<Record<Who, number>>;
  /**
   * The members who have marked the room as a favourite. Only names that are also in `members`
   * count, since each member is checked against this list.
   */
  favourite?: Who[];
  /** A discussion below this group. */
  below?: string;
  /**
   * Goes to the room unchanged, and stays undefined where it is missing, as in the direct rooms
   * here.
   */
  description?: string;
  /** A plain text is a line without other fields; a number is a pause in hours. */
  lines: (string | number | Line)[];
};

/**
 * Ties the study group to its discussion. The group itself isn't in the list below, because its
 * long history is generated. `below` takes this constant so that both ids come from the same
 * string; with another spelling, the discussion would point to a room that doesn't exist.
 */
export const pengajian = 'Pengajian Al-Hikmah';

/**
 * In the first room Siti has 2 unread, so she has read up to `Alhamdulillah`, and the two lines
 * about cycling are new to her. Whoever inserts a line between an answer and its target has to
 * raise `answers` by one. The ids of the later messages in that room change too, as they come from
 * the position.
 */
export const conversations: Conversation[] = [
  {
    t: 'd',
    members: ['siti', 'budi'],
    ago: 4,
    unread: { siti: 2 },
    favourite: ['siti'],
    lines: [
      'budi: Assalamualaikum Bu Siti, nastarnya masih ada?',
      'siti: Waalaikumsalam Mas Budi. Masih, tinggal empat toples',
      'budi: Saya ambil dua ya. Ibu saya suka sekali yang kemarin',
      {
        text: 'siti: Ada, hari ini saya di pasar pagi',
        carries: 'market.webp',
        reactions: { ':heart_eyes:': ['budi'] },
      },
      'budi: Wah, langsung lapar. Berapa semuanya?',
      'siti: Dua toples 150 ribu, ongkirnya saya yang tanggung',
      'budi: Siap, saya kirim lewat dompet',
      'siti: Sudah masuk, terima kasih Mas 🙏',
      26,
      'budi: Bu, kuenya sudah sampai. Rapi sekali bungkusnya',
      { text: 'siti: Alhamdulillah. Salam untuk Ibu', reactions: { ':pray:': ['budi'] } },
      5,
      'budi: Oh iya, Minggu pagi jadi sepedaan ke Taman Kota?',
      'budi: Kumpul jam 6 di depan masjid',
    ],
  },
  {
    t: 'p',
    name: 'Keluarga Besar Aminah',
    members: ['siti', 'dewi', 'lina', 'hendra', 'putri'],
    ago: 38,
    unread: { siti: 3, dewi: 1 },
    description: 'Kabar keluarga, arisan dan foto-foto',
    lines: [
      'lina: Besok siapa yang jemput Ibu di stasiun?',
      'hendra: Saya bisa, keretanya tiba jam 10.20',
      'siti: Alhamdulillah. Mas Hendra hati-hati di jalan',
      {
        text: 'lina: Alamat baru Ibu: Jl. Melati No. 14, RT 05/RW 02. Simpan ya semuanya',
        pinned: true,
        reactions: { ':+1:': ['siti', 'putri', 'dewi'] },
      },
      20,
      'putri: Ibu sudah di rumah, lagi istirahat',
      'dewi: Syukurlah. Nanti sore aku mampir bawa sayur asem',
      'putri: Mau dong 😋',
      18,
      'hendra: Arisan bulan ini di rumah siapa?',
      'lina: Giliran Mbak Siti, kan?',
      'putri: @all jangan lupa bawa kotak makan sendiri ya, biar tidak banyak plastik',
    ],
  },
  {
    t: 'd',
    members: ['siti', 'maya'],
    ago: 95,
    lines: [
      "maya: Hi Siti! I'm back from Malang",
      'siti: Welcome home! How was the hike?',
      {
        text: 'maya: Cold, early and absolutely worth it. This was at 5 a.m.',
        carries: 'ricefield.webp',
        reactions: { ':heart:': ['siti'], ':fire:': ['siti'] },
      },
      'siti: Wow. You have to show me the rest',
      'maya: Coffee on Thursday? I still owe you one',
      'siti: Thursday after four works for me',
      "maya: Perfect, the place next to the library. I'll book a table",
    ],
  },
  {
    t: 'p',
    name: 'Sunday Riders',
    members: ['budi', 'siti', 'fajar', 'maya', 'agus'],
    ago: 180,
    unread: { siti: 1, budi: 1 },
    description: 'Slow rides, good breakfast',
    lines: [
      'budi: Route for Sunday: mosque, river path, city park and back. 24 km, mostly flat',
      'fajar: "Mostly". You said that last time too',
      { text: 'budi: It was one hill!', reactions: { ':joy:': ['fajar', 'maya', 'siti'] } },
      'maya: Count me in. Can someone lend me a pump?',
      'agus: I have two, I can bring one',
      'budi: New tyres, no excuses left',
      30,
      { text: 'budi: We meet at 6:00 at the mosque gate. Bring water and a light', pinned: true },
      { text: 'siti: What about rain?', answers: 1 },
      'budi: Then we go straight to breakfast',
      'agus: Best plan so far',
    ],
  },
  {
    t: 'd',
    members: ['siti', 'dewi'],
    ago: 1_300,
    lines: [
      'dewi: Mbak, dompetku terkunci, salah PIN tiga kali 😭',
      'siti: Tenang, ada tombol untuk minta tautan pembuka ke e-mail',
      'dewi: Oh iya ketemu. Makasih ya Mbak',
      'siti: Sama-sama. PIN-nya jangan tanggal lahir lagi ya',
      { text: 'dewi: Hehe, ketahuan', reactions: { ':sweat_smile:': ['siti'] } },
    ],
  },
  {
    t: 'd',
    members: ['siti', 'yusuf'],
    ago: 1_750,
    lines: [
      'siti: Assalamualaikum Pak Ustaz, kajian Kamis temanya apa?',
      'yusuf: Waalaikumsalam. Insyaallah tentang adab bertetangga',
      'siti: Baik, saya siapkan konsumsinya. Kira-kira berapa orang?',
      'yusuf: Sekitar 40. Jazakillah khairan Bu Siti',
    ],
  },
  {
    t: 'p',
    name: 'Bakti Sosial Ramadan',
    below: pengajian,
    members: ['siti', 'nur', 'bambang', 'yusuf', 'rina'],
    ago: 2_900,
    lines: [
      'siti: Bakti Sosial Ramadan',
      'nur: Data penerima sudah 62 keluarga',
      'bambang: Beras 5 kg dan minyak 2 liter per keluarga cukup?',
      'siti: Cukup. Kurma dari donatur, 30 kotak',
      'rina: Aku bantu bungkus hari Jumat',
      'yusuf: Semoga Allah membalas kebaikan semuanya',
    ],
  },
  {
    t: 'd',
    members: ['siti', 'rina'],
    ago: 4_400,
    lines: [
      'rina: Mbak Siti, resep sayur lodehnya boleh minta?',
      'siti: Boleh: labu siam, terong, kacang panjang, santan dari satu butir kelapa',
      'siti: Bumbunya 6 bawang merah, 3 bawang putih, 4 kemiri, sedikit kencur',
      'rina: Kencur! Pantas beda rasanya',
      { text: 'siti: Rahasia keluarga, jangan bilang-bilang', reactions: { ':shushing_face:': ['rina'] } },
    ],
  },
  {
    t: 'c',
    name: 'Info RW 02',
    members: ['bambang', 'siti', 'budi', 'dewi', 'rina', 'agus', 'putri', 'hendra', 'nur', 'lina'],
    ago: 7_100,
    description: 'Pengumuman untuk seluruh warga',
    lines: [
      'bambang: Kerja bakti hari Minggu pukul 07.00, mulai dari pos ronda',
      'agus: Siap Pak, saya bawa mesin potong rumput',
      6,
      {
        text: 'bambang: Terima kasih semuanya, taman kita bersih lagi',
        carries: 'cleanUp.webp',
        reactions: { ':clap:': ['siti', 'lina', 'agus'] },
      },
      30,
      'bambang: Air PDAM mati besok pukul 09.00 sampai 14.00. Harap menampung air malam ini',
      'lina: Terima kasih infonya Pak',
    ],
  },
  {
    t: 'p',
    name: 'Arisan (RT 05)',
    members: ['lina', 'siti', 'budi', 'dewi', 'rina', 'hendra'],
    ago: 9_500,
    description: 'Segala macam, dari iuran sampai jualan',
    lines: [
      { text: 'lina: description', carries: 'iuran-RT-05.pdf' },
      { text: 'budi: Sudah saya baca, Bu. Yang keamanan naik ya?', answers: 1 },
      { text: 'hendra: description', carries: 'wide-pawai.mp4' },
      { text: 'rina: Pawai kemarin ramai sekali 😍', answers: 1 },
      {
        text: 'budi: Lima kilometer sebelum matahari tinggi. Siapa ikut besok?',
        carries: 'post budi 1 wide/jalanPagi',
      },
      { text: 'siti: Kue kering untuk hari raya, pesan dari sekarang ya', carries: 'market.webp' },
      { text: 'dewi: Yang cokelat masih ada, Mbak?', answers: 1 },
      14,
      { text: 'lina: Penghijauan seribu halaman masjid', carries: 'news mosque_news' },
      { text: 'rina: Kemeja Batik Tulis', carries: 'product batik-7c3f2c-d0443e-1-parang' },
      { text: 'hendra: Layang-layang di lapangan', carries: 'post sari 372 upright-layangan' },
      { text: 'budi: description', carries: 'azan.mp3' },
      { text: 'lina: Rapat warga', event: 'jitsi_call_started' },
      `hendra: Jadwalnya ada di ${here}/pages/info/jadwal-kerja-bakti`,
      'lina: Iurannya jadi 70.000 ya, tanya saya di lina@rt05.id',
    ],
  },
  {
    t: 'd',
    members: ['budi', 'agus'],
    ago: 240,
    unread: { budi: 1 },
    lines: [
      'agus: Bro, helm yang kemarin ketinggalan di rumahku',
      'budi: Pantas kucari-cari. Minggu dibawa ya',
      'agus: Beres',
    ],
  },
  {
    t: 'd',
    members: ['budi', 'dewi'],
    ago: 2_000,
    lines: ['dewi: Mas Budi, laporan kas RT sudah jadi?', 'budi: Sudah, nanti malam kukirim', 'dewi: Oke, ditunggu'],
  },
];
