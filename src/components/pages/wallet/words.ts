/**
 * Holds texts in English (`en`) and Indonesian (`id`), with gaps in double braces to be filled in
 * by name. Both languages of an entry must keep the same gap names, but their order may differ, as
 * in `pointsFrom`. Some entries, such as `pointsTo` and `decline`, are phrases without a full
 * stop, while others are whole sentences. `badAmount` writes "Rp." itself, so an amount of 0 gives
 * "Rp. 0 can’t be paid."; `moneyFrom` and `cameIn` add no currency, so there it has to come with
 * the value. `as const` keeps the keys and texts as literal types.
 */
export const words = {
  pointsFirst: {
    en: 'Your gift of {{points}} Lumi points to {{who}} may still arrive, and the history can’t tell two gifts of as many points apart. Please wait a few minutes, or send another number.',
    id: 'Kiriman {{points}} poin Lumi Anda ke {{who}} masih bisa sampai, dan riwayat tidak dapat membedakan dua kiriman yang sama besar. Tunggu beberapa menit, atau kirim jumlah lain.',
  },
  pointsTwice: {
    en: 'Your history shows {{points}} Lumi points twice. If you wanted to give them only once, please ask {{who}} for the rest.',
    id: 'Riwayat Anda menunjukkan dua kali {{points}} poin Lumi. Jika hanya ingin mengirim sekali, mintalah kelebihannya kepada {{who}}.',
  },
  pointsRequestGone: {
    en: 'This request is no longer open. No points were sent.',
    id: 'Permintaan ini sudah tidak berlaku. Tidak ada poin yang dikirim.',
  },
  pointsTo: {
    en: 'Your gift of {{points}} Lumi points to {{who}}',
    id: 'Kiriman {{points}} poin Lumi Anda ke {{who}}',
  },
  pointsFrom: {
    en: 'Your request to {{who}} for {{points}} Lumi points',
    id: 'Permintaan {{points}} poin Lumi Anda kepada {{who}}',
  },
  moneyFrom: {
    en: 'Your request to {{who}} for {{amount}}',
    id: 'Permintaan {{amount}} Anda kepada {{who}}',
  },
  requestOver: {
    en: 'This request is no longer open. Your history shows whether it was paid.',
    id: 'Permintaan ini sudah tidak berlaku. Riwayat Anda menunjukkan apakah sudah dibayar.',
  },
  decline: { en: 'Your answer to {{who}}', id: 'Jawaban Anda kepada {{who}}' },
  cancel: { en: 'The cancellation of your request to {{who}}', id: 'Pembatalan permintaan Anda kepada {{who}}' },
  cameIn: {
    en: 'Your request to {{who}} is over, and {{amount}} has come in meanwhile: {{titles}}.',
    id: 'Permintaan Anda kepada {{who}} sudah berakhir, dan sementara itu {{amount}} sudah masuk: {{titles}}.',
  },
  badAmount: {
    en: 'Rp. {{amount}} can’t be paid.',
    id: 'Rp. {{amount}} tidak dapat dibayar.',
  },
} as const;
