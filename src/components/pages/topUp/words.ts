/**
 * Supplies the text that stands in for a missing wallet number.
 */
export const words = {
  noWalletNumber: { en: 'you have no wallet number yet', id: 'Anda belum memiliki nomor dompet' },
} as const;
