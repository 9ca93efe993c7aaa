/**
 * Holds what users read about payments, in English and Indonesian, under a key for each situation.
 * Callers pick an entry by its key and pass values for the names in double braces: `wordOf(words,
 * 'strangeWallet', { who })` fills `{{who}}`. A placeholder therefore needs the same name in both
 * languages and in the caller. The entries differ in how much they claim, and that decides which
 * one fits: `notArrived` says that nothing was paid, `unclear` leaves it open and asks the user to
 * check, and `twice` warns of a double payment. A text that claims more than is known could make
 * someone pay twice.
 */
export const words = {
  noLine: {
    en: 'No answer came, and nothing was paid. Please check your connection and try again.',
    id: 'Tidak ada jawaban, dan belum ada yang dibayar. Periksa koneksi Anda, lalu coba lagi.',
  },
  noBill: {
    en: 'There is nothing to pay for this number.',
    id: 'Tidak ada yang dapat dibayar untuk nomor ini.',
  },
  notStored: {
    en: 'Nothing was paid: this phone couldn’t store the payment. Its memory may be full.',
    id: 'Belum ada yang dibayar karena pembayaran tidak dapat disimpan di ponsel ini. Mungkin memorinya penuh.',
  },
  requestGone: {
    en: 'This request is no longer open. Nothing was paid.',
    id: 'Permintaan ini sudah tidak berlaku. Tidak ada yang dibayar.',
  },
  strangeWallet: {
    en: 'This request names a wallet that isn’t {{who}}’s. Nothing was paid.',
    id: 'Dompet dalam permintaan ini bukan milik {{who}}. Tidak ada yang dibayar.',
  },
  requestOver: {
    en: 'This request is no longer open, so nothing was sent again. Should your first payment still arrive, the app tells you.',
    id: 'Permintaan ini sudah tidak berlaku, jadi tidak ada yang dikirim ulang. Jika pembayaran pertama masih sampai, aplikasi akan memberi tahu Anda.',
  },
  underWay: {
    en: 'Another payment is still under way.',
    id: 'Pembayaran lain masih berlangsung.',
  },
  lookingUp: { en: 'Checking your payment…', id: 'Memeriksa pembayaran Anda…' },
  unclear: {
    en: "It isn't known yet whether {{amount}} reached {{who}}. Check before you pay again.",
    id: 'Belum diketahui apakah {{amount}} sudah sampai ke {{who}}. Periksa dulu sebelum membayar lagi.',
  },
  arrived: { en: '{{amount}} has reached {{who}}.', id: '{{amount}} sudah sampai ke {{who}}.' },
  notArrived: {
    en: '{{amount}} didn’t reach {{who}}. Nothing was paid.',
    id: '{{amount}} tidak sampai ke {{who}}. Tidak ada yang dibayar.',
  },
  neverKnown: {
    en: 'The app couldn’t find out whether {{amount}} reached {{who}}. Please look at your history, or ask there.',
    id: 'Aplikasi tidak dapat memastikan apakah {{amount}} sudah sampai ke {{who}}. Periksa riwayat Anda, atau tanyakan ke sana.',
  },
  orderUnclear: {
    en: "It isn't known yet whether your order was placed.",
    id: 'Belum diketahui apakah pesanan Anda sudah masuk.',
  },
  orderArrived: { en: 'Your order of {{amount}} has been placed.', id: 'Pesanan Anda sebesar {{amount}} sudah masuk.' },
  orderNotArrived: {
    en: 'Your order of {{amount}} wasn’t placed. Nothing was paid.',
    id: 'Pesanan Anda sebesar {{amount}} tidak masuk. Tidak ada yang dibayar.',
  },
  otherAddress: {
    en: 'An order that you sent to another address may still arrive. Please wait a few minutes.',
    id: 'Pesanan Anda ke alamat lain masih bisa masuk. Tunggu beberapa menit.',
  },
  formerAddress: {
    en: 'The address that you chose before may still arrive, and your goods would go there. Please wait three minutes.',
    id: 'Alamat yang Anda pilih sebelumnya masih bisa masuk, dan barang Anda akan dikirim ke sana. Tunggu tiga menit.',
  },
  openOrder: { en: 'Your order of {{amount}}', id: 'Pesanan Anda sebesar {{amount}}' },
  pagePaid: { en: 'Transaction successful.', id: 'Transaction successful.' },
  openPayment: { en: '{{amount}} to {{who}}', id: '{{amount}} ke {{who}}' },
  policyPaid: { en: 'Your travel insurance is paid.', id: 'Asuransi perjalananmu sudah dibayar.' },
  policyNotPaid: {
    en: 'Your travel insurance wasn’t paid, and nothing was taken.',
    id: 'Asuransi perjalananmu belum dibayar, dan tidak ada yang dipotong.',
  },
  policyUnclear: {
    en: "It isn't known yet whether your travel insurance was paid. Check before you pay again.",
    id: 'Belum diketahui apakah asuransi perjalananmu sudah dibayar. Periksa dulu sebelum membayar lagi.',
  },
  notKnown: { en: 'Not known yet whether it arrived.', id: 'Belum diketahui apakah sudah sampai.' },
  notThere: { en: 'Not in your history so far.', id: 'Belum ada di riwayat Anda.' },
  harmless: { en: 'Sending it again can’t pay twice.', id: 'Mengirim ulang tidak akan membayar dua kali.' },
  askShop: {
    en: 'Ask the shop before you pay again: it may be paid twice.',
    id: 'Tanyakan dulu ke toko: membayar lagi bisa berarti membayar dua kali.',
  },
  /** Shown after a payment page that gave no result. */
  noneArrived: {
    en: 'No payment has arrived. If you have just paid, wait before you pay again.',
    id: 'Belum ada pembayaran yang masuk. Jika baru saja membayar, tunggu dulu sebelum membayar lagi.',
  },
  twice: { en: 'If you pay again, it may be paid twice.', id: 'Jika membayar lagi, Anda mungkin membayar dua kali.' },
  paidTwice: {
    en: 'Your history shows {{amount}} to {{who}} twice. If you wanted to pay only once, please ask there for the rest.',
    id: 'Riwayat Anda menunjukkan dua kali {{amount}} ke {{who}}. Jika hanya ingin membayar sekali, mintalah kelebihannya di sana.',
  },
  payAgain: { en: 'Pay again', id: 'Bayar lagi' },
  check: { en: 'Check again', id: 'Periksa lagi' },
  sendAgain: { en: 'Send again', id: 'Kirim ulang' },
  giveUp: { en: 'Give up', id: 'Jangan kirim lagi' },
  givenUp: {
    en: 'It won’t be sent again. Should it still arrive, the app tells you.',
    id: 'Pembayaran ini tidak akan dikirim ulang. Jika masih sampai, aplikasi akan memberi tahu Anda.',
  },
  freeAgain: { en: 'You can pay again in {{minutes}} min.', id: 'Anda dapat membayar lagi dalam {{minutes}} menit.' },
  putAway: { en: 'Hide', id: 'Sembunyikan' },
  hasPutAway: {
    en: 'Hidden. Your history shows whether it was paid.',
    id: 'Disembunyikan. Riwayat Anda menunjukkan apakah sudah dibayar.',
  },
} as const;
