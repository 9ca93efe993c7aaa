export const words = {
  noOperator: {
    en: 'No operator has the number {{number}}. Please check it.',
    id: 'Tidak ada operator untuk nomor {{number}}. Silakan periksa lagi.',
  },
  noCredit: { en: 'No credit is on offer for this number now.', id: 'Belum ada pulsa untuk nomor ini.' },
  tokenLater: {
    en: 'Your token will stand in your history. You have paid for it.',
    id: 'Token Anda akan muncul di riwayat. Pembayaran Anda sudah diterima.',
  },
} as const;
