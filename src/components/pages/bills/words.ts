/**
 * Holds what these pages say in English and Indonesian; the number in double braces is filled in
 * by the caller, as BuyPrepaid does with a number that has no operator.
 */
export const words = {
  noOperator: {
    en: 'No operator has the number {{number}}. Please check it.',
    id: 'Tidak ada operator untuk nomor {{number}}. Silakan periksa lagi.',
  },
  noCredit: { en: 'No credit is on offer for this number now.', id: 'Belum ada pulsa untuk nomor ini.' },
  tokenLater: {
    en: 'Your payment was received. Your token will appear in your history.',
    id: 'Pembayaran Anda sudah diterima. Token Anda akan muncul di riwayat.',
  },
} as const;
