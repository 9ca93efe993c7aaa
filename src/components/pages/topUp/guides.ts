/*
 * Holds the top-up guides as plain data: a bank has a logo and channels, a channel has sections,
 * and a section has steps and the names of its notes. Small functions build the step lists that
 * differ only in a few places. Parts in braces stay in the text here and are filled in only when a
 * component such as `Sentence` draws it. The tables are built while the module loads, so the
 * constants and functions they use must stand above them.
 */
import type { ImageSourcePropType } from 'react-native';

/**
 * The guides for paying into the wallet at each bank. In a step, `{}` is the user's wallet number to copy, and
 * `{856666}` the same number behind the bank's code.
 */
type Section = { heading?: string; ink?: 'blue' | 'green'; steps: readonly string[]; notes?: readonly NoteName[] };
/**
 * A channel has more than one section where the same tab offers several ways to pay: the mobile
 * channel of `BankMandiri` has 8 steps of its own, followed by the 9 of `goMobile`. `title` is set
 * just for channels whose heading has its own wording.
 */
type Channel = { title?: string; sections: readonly Section[] };

/**
 * Taken from the keys of `notes`, so a guide that names a note which doesn't exist fails to
 * compile. The type may stand above the constant, as it is gone at run time.
 */
type NoteName = keyof typeof notes;

/**
 * The common start of three notes; `soon`, for instance, becomes 'Saldo Ovra Anda bertambah
 * otomatis dalam 5 sampai 10 menit setelah transaksi.' In `care`, `{phone}` and `{email}` have no
 * dollar sign, so the template leaves them as they are and `Sentence` replaces them later.
 */
const credited = 'Saldo Ovra Anda bertambah otomatis';
export const notes = {
  soon: `${credited} dalam 5 sampai 10 menit setelah transaksi.`,
  later: `${credited} dalam 20 sampai 30 menit setelah transaksi.`,
  fee: 'Transaksi ini dikenakan biaya transfer antarbank sesuai ketentuan bank.',
  care: `${credited} setelah transaksi. Jika ada kendala, hubungi layanan pelanggan kami di {phone} atau {email}.`,
} as const;

/** The tabs, always in this order. */
export const tabNames = { atm: 'ATM', internet: 'INTERNET BANKING', mobile: 'MOBILE BANKING' } as const;
/**
 * A tab added to `tabNames` widens this type. `looks` in GuideHeader.tsx then needs an entry for
 * it, while the guides still compile, because their channels are partial.
 */
export type TabName = keyof typeof tabNames;

/**
 * A bank lists just the tabs it has a guide for: `BankBNI` has `atm` alone. Code that looks up a
 * tab must therefore expect undefined.
 */
type Guide = { logo: ImageSourcePropType; channels: Partial<Record<TabName, Channel>> };

/**
 * Put in front of a first step and not used as a step by itself. `${least} ${atCard}` is one
 * numbered step that holds the minimum amount and the card, so the step counts in the test don't
 * include it.
 */
const least = 'Siapkan saldo: minimal isi ulang Rp 10.000.';
const atCard = 'Masukkan kartu ATM dan PIN Anda.';
/**
 * Steps that join the check with another action, such as 'Periksa data transaksi, lalu masukkan
 * PIN Anda.', are written out where they are used. A new wording here doesn't reach them.
 */
const check = 'Periksa data transaksi, lalu konfirmasi.';
const keep = 'Transaksi selesai. Simpan struk sebagai bukti.';
/**
 * For an amount that is a step by itself. Where it shares a step with a bank code or a PIN, as in
 * the second `atm` section of `BankBCA`, the sentence is written out there and must be changed
 * separately.
 */
const amount = 'Masukkan nominal isi ulang.';

/**
 * Builds a channel with a single section. The notes keep the order of the arguments, so 'soon',
 * 'fee' and 'fee', 'soon' give different pages, and without any the list is empty. The result has
 * no `title`; a channel that needs one sets it and spreads this result after it, which leaves the
 * title intact because only `sections` is spread.
 */
const one = (steps: readonly string[], ...told: NoteName[]): Channel => ({ sections: [{ steps, notes: told }] });

/** The steps in another bank's app. */
const goMobile: Section = {
  heading: 'Lakukan pengisian melalui CIMB Niaga Go Mobile dengan cara:',
  ink: 'green',
  steps: [
    `${least} Buka aplikasi Go Mobile.`,
    'Masuk dengan user ID dan password Anda.',
    'Pilih menu Transfer.',
    'Pilih Transfer ke Rekening Ponsel.',
    'Masukkan 0 lalu 10 digit Ovra ID Anda {} sebagai rekening tujuan.',
    amount,
    check,
    'Masukkan PIN mobile Anda.',
    keep,
  ],
  notes: ['fee', 'soon'],
};

/**
 * The internet and mobile guides of `BankMandiri` differ in how the user gets in and in the last
 * step. The tuple type asks for exactly two opening steps, so the list is always 2 + 5 + 1 = 8
 * steps long, as the test expects.
 */
const mandiriPayment = (start: readonly [string, string], pin: string) => [
  ...start,
  'Pilih penyedia jasa Ovra.',
  'Masukkan kode merchant 1.',
  'Masukkan 10 digit Ovra ID Anda {} di kolom kode bayar.',
  amount,
  check,
  pin,
];

/**
 * `control` is the placeholder to put into the fifth step, and it decides what a press copies. For
 * the wallet number 1234567890, '{}' copies 1234567890, and the user types 856666 first;
 * '{856666}' copies 8566661234567890, which is the whole bill number. The sentence around it is
 * the same in both cases.
 */
const permataAccount = (control: string) => [
  `${least} Masuk dengan user ID dan password Anda.`,
  'Pilih menu Pembayaran Tagihan.',
  'Pilih Virtual Account.',
  'Pilih rekening sumber dana.',
  `Masukkan 856666 lalu 10 digit Ovra ID Anda ${control} sebagai nomor tagihan.`,
  amount,
  check,
  'Masukkan kode token dari bank Anda.',
];

/** The steps for paying into the wallet as if it were an account at another bank. */
const fromBri = (menu: string, bank: string, control: string, pin: string) => [
  `${least} Masuk dengan user ID dan password Anda.`,
  menu,
  'Pilih Transfer ke Bank Lain.',
  `Pilih ${bank} sebagai bank tujuan.`,
  `Masukkan 856666 lalu 10 digit Ovra ID Anda ${control} sebagai rekening tujuan.`,
  amount,
  pin,
];

/**
 * `BankPanin` and `BankBTN` both hold this very array, so an edit changes both pages. With bank
 * code 899 the destination is the wallet number alone. The ways through bank code 013 in this
 * table put 856666 in front of it, so the two codes can't be swapped without changing the account
 * number too.
 */
const toOvra = [
  `${least} ${atCard}`,
  'Pilih menu Transaksi Lainnya, lalu Transfer.',
  'Pilih Transfer ke Bank Lain.',
  'Masukkan kode bank 899.',
  'Masukkan 10 digit Ovra ID Anda {} sebagai rekening tujuan.',
  amount,
  check,
];

/**
 * The keys are also the names of the pages that the bank list opens. `satisfies` checks the
 * entries but keeps these exact keys, which an annotation with `Record<string, Guide>` would widen
 * to any string. The digits of a code stand twice in a step, once in the words and once in the
 * braces, and must be changed together. `BankBNI` has `{013856666}` because there the bank code
 * and the account number are entered in the same step, so a press has to copy both. A new page
 * also needs its row in the test's table.
 */
export const guides = {
  BankMandiri: {
    logo: require('@/resource/images/banks/bankMandiri.png'),
    channels: {
      atm: one(
        [
          atCard,
          'Pilih menu Bayar/Beli, lalu Multi Payment.',
          'Masukkan kode perusahaan 70002.',
          'Masukkan kode merchant 1.',
          'Masukkan 10 digit Ovra ID Anda {} sebagai kode bayar.',
          'Masukkan nominal isi ulang, periksa datanya, lalu konfirmasi.',
        ],
        'soon',
      ),
      internet: one(
        mandiriPayment(
          ['Masuk ke internet banking dengan user ID dan password Anda.', 'Pilih menu Bayar, lalu Multi Payment.'],
          'Masukkan PIN dari token bank Anda.',
        ),
        'soon',
      ),
      mobile: {
        sections: [
          {
            steps: mandiriPayment(
              ['Buka aplikasi mobile banking, lalu masuk.', 'Pilih menu Bayar, lalu Multi Payment.'],
              'Masukkan PIN Anda.',
            ),
            notes: ['soon'],
          },
          goMobile,
        ],
      },
    },
  },
  BankPermata: {
    logo: require('@/resource/images/banks/bankPermata.png'),
    channels: {
      atm: one(
        [
          `${least} ${atCard}`,
          'Pilih menu Transaksi Lainnya.',
          'Pilih Pembayaran.',
          'Pilih Pembayaran Lainnya.',
          'Pilih Virtual Account.',
          'Masukkan kode 856666 lalu 10 digit Ovra ID Anda {}.',
          amount,
          check,
        ],
        'soon',
      ),
      internet: one(permataAccount('{}'), 'soon'),
      mobile: one(permataAccount('{856666}'), 'soon'),
    },
  },
  BankMegaSyariah: {
    logo: require('@/resource/images/banks/bankMegaSyariah.png'),
    channels: {
      mobile: {
        title: 'Cara Isi Saldo via M-Banking Bank Mega Syariah ( M- Syariah) :',
        ...one([
          `${least} Buka aplikasi M-Syariah, lalu masuk.`,
          'Pilih menu Pembayaran.',
          'Pilih Virtual Account.',
          'Masukkan nomor virtual account: 506904401 lalu 10 digit Ovra ID Anda.',
          'Pilih Ovra.',
          amount,
          'Periksa data transaksi, lalu masukkan PIN Anda.',
        ]),
      },
    },
  },
  BankDanamon: {
    logo: require('@/resource/images/banks/bankDanamon.png'),
    channels: {
      atm: one(
        [
          atCard,
          'Pilih menu Transaksi Lainnya.',
          'Pilih Pembayaran.',
          'Pilih Lainnya.',
          'Pilih E-Commerce.',
          'Pilih Isi Saldo Ovra.',
          'Masukkan kode 890700 lalu 10 digit Ovra ID Anda {}.',
          amount,
          check,
          keep,
        ],
        'fee',
        'soon',
      ),
      mobile: one(
        [
          'Buka aplikasi mobile banking Danamon, lalu masuk.',
          'Pilih menu Pembayaran, lalu Virtual Account.',
          'Masukkan kode 890700 lalu 10 digit Ovra ID Anda {}.',
          amount,
          check,
          'Masukkan PIN Anda.',
        ],
        'soon',
      ),
    },
  },
  BankCIMBNiaga: {
    logo: require('@/resource/images/banks/bankCIMBNiaga.png'),
    channels: {
      atm: one(
        [
          atCard,
          'Pilih menu Transfer.',
          'Pilih Rekening CIMB Niaga Lain.',
          'Pilih Rekening Ponsel atau Rekening CIMB Niaga.',
          'Pilih rekening sumber dana.',
          amount,
          'Masukkan 51490 lalu 10 digit Ovra ID Anda {} sebagai rekening tujuan.',
          'Pastikan nama Anda tampil di layar.',
          check,
          keep,
        ],
        'care',
      ),
      internet: one(
        [
          'Buka situs internet banking CIMB Niaga.',
          'Masuk dengan user ID dan password Anda.',
          'Pilih menu Transfer.',
          'Pilih Rekening CIMB Niaga Lain.',
          'Pilih rekening sumber dana.',
          amount,
          'Pilih Rekening Baru sebagai tujuan.',
          'Masukkan 51490 lalu 10 digit Ovra ID Anda {51490} sebagai nomor rekening.',
          'Tekan Lanjut.',
          'Periksa data transaksi.',
          'Masukkan mPIN yang dikirim ke ponsel Anda.',
          'Tekan Kirim.',
          keep,
        ],
        'care',
      ),
      mobile: {
        sections: [
          {
            steps: [
              'Buka aplikasi CIMB Niaga.',
              'Masuk dengan user ID dan password Anda.',
              'Pilih menu Transfer.',
              'Pilih Rekening CIMB Niaga Lain.',
              'Pilih rekening sumber dana.',
              'Masukkan 51490 lalu 10 digit Ovra ID Anda {51490} di kolom nomor rekening.',
              amount,
              'Tekan Lanjut.',
              'Periksa data transaksi.',
              'Masukkan PIN SMS banking Anda.',
              'Tekan Konfirmasi.',
              keep,
            ],
            notes: ['care'],
          },
          goMobile,
        ],
      },
    },
  },
  BankBCA: {
    logo: require('@/resource/images/banks/bankBCA.png'),
    channels: {
      atm: {
        sections: [
          {
            heading: 'Langkah pengisian melalui ATM BCA tujuan kode bank OVRA Wallet (899):',
            ink: 'blue',
            steps: [
              `${least} ${atCard}`,
              'Pilih menu Transaksi Lainnya, lalu Transfer.',
              'Pilih Ke Rekening Bank Lain.',
              'Masukkan kode bank 899.',
              amount,
              'Masukkan 10 digit Ovra ID Anda sebagai rekening tujuan.',
              check,
            ],
          },
          {
            heading: 'Langkah pengisian melalui ATM BCA tujuan kode bank Permata (013):',
            ink: 'blue',
            steps: [
              `${least} ${atCard}`,
              'Pilih menu Transaksi Lainnya.',
              'Pilih Transfer.',
              'Pilih Ke Rekening Bank Lain.',
              'Masukkan kode bank 013, lalu nominal isi ulang.',
              'Masukkan 856666 lalu 10 digit Ovra ID Anda {856666} sebagai rekening tujuan.',
              check,
            ],
            notes: ['fee', 'soon'],
          },
        ],
      },
      mobile: one(
        [
          'Buka aplikasi mobile banking BCA, lalu masuk.',
          'Pilih menu m-Transfer.',
          'Pilih Daftar Transfer Antar Bank.',
          'Masukkan 856666 lalu 10 digit Ovra ID Anda {856666} sebagai rekening tujuan.',
          'Pilih Bank Permata sebagai bank tujuan.',
          'Pilih Transfer Antar Bank, masukkan nominal isi ulang, lalu PIN Anda.',
        ],
        'fee',
        'soon',
      ),
    },
  },
  BankBRI: {
    logo: require('@/resource/images/banks/bankBRI.png'),
    channels: {
      atm: one(
        [
          `${least} ${atCard}`,
          'Pilih menu Transaksi Lain, lalu Transfer.',
          'Pilih Bank Lain.',
          'Masukkan kode bank 013.',
          amount,
          'Masukkan 856666 lalu 10 digit Ovra ID Anda {856666} sebagai rekening tujuan.',
          check,
        ],
        'soon',
        'fee',
      ),
      internet: one(
        fromBri('Pilih menu Transfer.', 'Bank Permata', '{856666}', 'Periksa data, lalu masukkan mToken Anda.'),
        'fee',
        'soon',
      ),
      mobile: one(
        fromBri('Pilih menu Mobile Banking BRI.', 'Bank Permata (013)', '{}', 'Periksa data, lalu masukkan PIN Anda.'),
        'fee',
        'soon',
      ),
    },
  },
  BankBNI: {
    logo: require('@/resource/images/banks/bankBNI.png'),
    channels: {
      atm: one(
        [
          `${least} ${atCard}`,
          'Pilih menu Transaksi Lainnya, lalu Transfer.',
          'Pilih Ke Rekening Bank Lain.',
          amount,
          'Masukkan kode bank 013, lalu 856666 dan 10 digit Ovra ID Anda {013856666} sebagai rekening tujuan.',
          check,
        ],
        'fee',
        'later',
      ),
    },
  },
  BankPanin: { logo: require('@/resource/images/banks/bankPanin.png'), channels: { atm: one(toOvra, 'fee', 'soon') } },
  MayBank: {
    logo: require('@/resource/images/banks/mayBank.png'),
    channels: {
      atm: one(
        [
          atCard,
          'Pilih menu Transaksi Lainnya.',
          'Pilih Pembayaran.',
          'Pilih Virtual Account.',
          'Pilih rekening sumber dana.',
          'Masukkan kode virtual account {}.',
          amount,
          check,
          keep,
        ],
        'fee',
        'soon',
      ),
      internet: one(
        [
          'Buka internet banking pribadi Maybank, lalu masuk.',
          'Pilih menu Transfer.',
          'Pilih Virtual Account.',
          'Pilih rekening sumber dana.',
          'Masukkan nomor virtual account {} di kolom kode bayar.',
          amount,
          'Masukkan token yang dikirim lewat SMS.',
          keep,
        ],
        'soon',
      ),
      mobile: one(
        [
          'Kirim SMS ke {sms} dengan format: TRANSFER (spasi) nomor rekening sumber (spasi) nomor virtual account {} (spasi) nominal.',
          'Tunggu SMS balasan dari bank yang mengonfirmasi transfer Anda.',
        ],
        'soon',
      ),
    },
  },
  BankBTN: { logo: require('@/resource/images/banks/bankBTN.png'), channels: { atm: one(toOvra, 'fee', 'soon') } },
  BankLainnya: {
    logo: require('@/resource/images/banks/bankLainnya.png'),
    channels: {
      atm: one([
        `${least} ${atCard}`,
        'Pilih menu Transfer ke Bank Lain.',
        'Masukkan kode bank 506.',
        amount,
        'Masukkan 904401 lalu 10 digit Ovra ID Anda sebagai rekening tujuan.',
        check,
      ]),
      mobile: {
        title: 'Cara Isi Saldo via M-Banking',
        ...one(
          [
            `${least} Buka aplikasi mobile banking Anda, lalu masuk.`,
            'Pilih menu Transfer ke Bank Lain.',
            'Pilih Bank Mega Syariah, kode bank 506.',
            'Masukkan 904401 lalu 10 digit Ovra ID Anda sebagai rekening tujuan.',
            amount,
            'Periksa data transaksi, lalu masukkan PIN Anda.',
          ],
          'soon',
        ),
      },
    },
  },
} satisfies Record<string, Guide>;

/**
 * Ties the list of banks, the pages to open and the test to the keys of `guides`. After a key is
 * renamed, entries that still use the old one in `banks` no longer compile.
 */
export type GuideName = keyof typeof guides;

/** The banks that the list shows, and the guide of each. */
export const banks = {
  'Bank Mega Syariah': 'BankMegaSyariah',
  'Bank Permata': 'BankPermata',
  'Bank Danamon': 'BankDanamon',
  'CIMB NIAGA': 'BankCIMBNiaga',
  BCA: 'BankBCA',
  BRI: 'BankBRI',
  BNI: 'BankBNI',
  'Bank Panin': 'BankPanin',
  MayBank: 'MayBank',
  BTN: 'BankBTN',
  'Bank Lainnya': 'BankLainnya',
} satisfies Record<string, GuideName>;

/**
 * Gives a guide back under the wider type `Guide`. Read straight from `guides`, an entry has only
 * the tabs written there, so a lookup with an arbitrary `TabName` wouldn't compile; through this
 * function a tab that the bank lacks is simply undefined.
 */
export const guideOf = (name: GuideName): Guide => guides[name];

/**
 * The first step names the chains by hand, so a shop added to the rows in TopUpLists.tsx has to be
 * added here as well. `{}` in the third step becomes the wallet number, since the page draws these
 * texts with `GuideStep`.
 */
export const atShop = [
  'Datang ke gerai Alfamart, Alfamidi, AlfaExpress, Dan+Dan atau Lawson terdekat.',
  'Sampaikan kepada kasir bahwa Anda ingin isi ulang Ovra.',
  'Sebutkan 10 digit Ovra ID Anda {} dan nominalnya: Rp 20.000; Rp 50.000; Rp 100.000; Rp 250.000; Rp 500.000.',
  'Bayar sesuai nominal kepada kasir.',
  'Isi ulang berhasil. Simpan struk dan periksa saldo Ovra Anda.',
] as const;
