/** Texts of the general pages and documents: English, then Indonesian. */
type Both = readonly [english: string, indonesian: string];
/**
 * Both levels are told apart by position alone: `questions[0][1][0]` is the English answer to the
 * first question, `questions[0][0][1]` its Indonesian heading. All four parts are strings, so the
 * compiler doesn't notice when two of them are swapped. Leaving a language out is an error, since
 * the pairs have a fixed length.
 */
export type Section = readonly [heading: Both, text: Both];

/**
 * The heading speaks as the user ("my wallet", "saya") and the answer speaks to the user ("you",
 * "-mu"); a new entry should keep to that in both languages. The answers quote the app's labels,
 * such as "Forgot PIN?" and "Lupa PIN?", and name its menus, so a renamed label has to be changed
 * here too, once for each language. They are plain text with double quotes in it, which matters
 * wherever they are put into markup.
 */
export const questions: readonly Section[] = [
  [
    ['How do I top up my wallet?', 'Bagaimana cara mengisi saldo?'],
    [
      'Open Wallet, choose Top up and pick your bank or a store nearby. The money arrives within a minute.',
      'Buka Wallet, pilih Isi ulang, lalu pilih bank atau toko terdekat. Saldo masuk dalam satu menit.',
    ],
  ],
  [
    ['I forgot my PIN. What now?', 'Saya lupa PIN. Bagaimana?'],
    [
      'Tap "Forgot PIN?" where the app asks for it. You get a new one by text message; change it soon.',
      'Ketuk "Lupa PIN?" saat aplikasi memintanya. PIN baru dikirim lewat SMS; segera ganti PIN itu.',
    ],
  ],
  [
    ['Why is my account locked?', 'Mengapa akun saya terkunci?'],
    [
      'After three wrong PINs in a row the wallet locks itself. The app can send you a link that unlocks it.',
      'Setelah tiga kali PIN salah, dompet terkunci. Aplikasi dapat mengirim tautan untuk membukanya.',
    ],
  ],
  [
    ['Who can see my posts?', 'Siapa yang dapat melihat postingan saya?'],
    [
      'Everyone, unless your account is private. You choose under Settings, Account Privacy.',
      'Semua orang, kecuali akunmu privat. Atur di Pengaturan, Privasi Akun.',
    ],
  ],
  [
    ['My order has not arrived', 'Pesanan saya belum tiba'],
    [
      'Open the order to follow the parcel. If nothing has moved for three days, write to us under Help.',
      'Buka pesanan untuk melacak paket. Jika tiga hari tidak bergerak, hubungi kami lewat Bantuan.',
    ],
  ],
  [
    ['Where do the prayer times come from?', 'Dari mana waktu sholat berasal?'],
    [
      'They are calculated for your position. Method and corrections can be set under Settings.',
      'Waktu dihitung untuk posisimu. Metode dan koreksi dapat diatur di Pengaturan.',
    ],
  ],
];

/**
 * The numbers are part of the headings and don't follow from the order of the array. A section put
 * in after the second therefore means renumbering the three that follow in both languages, six
 * strings in all. Terms such as the seven days for paying out what is left are written out in each
 * language, as "seven" and "tujuh", so a search for a digit won't find them.
 */
export const terms: readonly Section[] = [
  [
    ['1. Your account', '1. Akunmu'],
    [
      'An account belongs to one person and one mobile number. Keep your codes and your PIN to yourself; nobody who works for us will ever ask for them.',
      'Satu akun untuk satu orang dan satu nomor ponsel. Rahasiakan kode dan PIN; petugas kami tidak akan pernah memintanya.',
    ],
  ],
  [
    ['2. Your wallet', '2. Dompetmu'],
    [
      'The wallet holds electronic money in rupiah. It earns no interest and can be paid out at any time, less the fee that is shown before you confirm.',
      'Dompet berisi uang elektronik dalam rupiah. Saldo tidak berbunga dan dapat dicairkan kapan saja, dikurangi biaya yang ditampilkan sebelum konfirmasi.',
    ],
  ],
  [
    ['3. What you write', '3. Yang kamu tulis'],
    [
      'You answer for what you post and sell. We remove what breaks the law, deceives or hurts others, and we tell you why.',
      'Kamu bertanggung jawab atas yang kamu tulis dan jual. Kami menghapus yang melanggar hukum, menipu atau menyakiti, dan memberi tahu alasannya.',
    ],
  ],
  [
    ['4. Buying and selling', '4. Jual beli'],
    [
      'A purchase is a contract between buyer and seller. We hold the money until the goods have arrived.',
      'Pembelian adalah perjanjian antara pembeli dan penjual. Kami menahan uang sampai barang tiba.',
    ],
  ],
  [
    ['5. Ending it', '5. Mengakhiri'],
    [
      'You may close your account at any time. What is left in the wallet is paid out to you within seven days.',
      'Kamu dapat menutup akun kapan saja. Sisa saldo dibayarkan dalam tujuh hari.',
    ],
  ],
];

/**
 * These headings carry no numbers, so sections can be moved or added without touching the others.
 * Entries have no key either: whatever points at one of them can do so only by its place in the
 * array or by its text. The two languages of an entry make the same statements, for instance that
 * contacts are not kept, and a change to one half has to be made in the other.
 */
export const privacy: readonly Section[] = [
  [
    ['What we keep', 'Yang kami simpan'],
    [
      'Your name, mobile number and e-mail address, what you post, and the payments that the law obliges us to record.',
      'Nama, nomor ponsel dan alamat email, yang kamu tulis, dan pembayaran yang wajib kami catat menurut hukum.',
    ],
  ],
  [
    ['Your contacts', 'Kontakmu'],
    [
      'If you allow it, the app compares the numbers in your phone book with those of our users. They are sent encrypted and not kept.',
      'Jika kamu izinkan, aplikasi mencocokkan nomor di buku telepon dengan pengguna kami. Nomor dikirim terenkripsi dan tidak disimpan.',
    ],
  ],
  [
    ['Your position', 'Posisimu'],
    [
      'It is used for prayer times and for places near you. You can switch it off under Settings.',
      'Dipakai untuk waktu sholat dan tempat di dekatmu. Dapat dimatikan di Pengaturan.',
    ],
  ],
  [
    ['Who else sees it', 'Siapa lagi yang melihatnya'],
    [
      'Nobody buys your data from us. Sellers see your address when you order, the wallet provider sees your payments.',
      'Tidak ada yang membeli datamu dari kami. Penjual melihat alamatmu saat kamu memesan, penyedia dompet melihat pembayaranmu.',
    ],
  ],
];
