/**
 * Sentence parts about a 6 digit payment code. Something must stand between youNeed and
 * forTransition, and info starts with its verb, so the subject has to come before it.
 */
export const cashWithDrawlScreen = {
  youNeed: { en: 'You need', id: 'Anda memerlukan' },
  forTransition: { en: 'to do this transaction', id: 'untuk melakukan transaksi ini' },
  info: {
    en: 'is a 6 digit unique code to do payment transactions and cash withdrawals at OVRA payment partners',
    id: 'adalah 6 digit kode unik untuk melakukan transaksi pembayaran dan tarik tunai di mitra pembayaran OVRA',
  },
  partner: { en: 'Payment Partner OVRA', id: 'Mitra Pembayaran OVRA' },
} as const;
