/**
 * Messages for three lists that can be empty: transactions, requests and sent requests, each with
 * its own wording.
 */
export const transactionHistory = {
  noTransaction: { en: 'No transaction history', id: 'Tidak ada riwayat transaksi' },
  noRequest: { en: 'No Request History found.', id: 'Tidak ada Riwayat Permintaan yang ditemukan.' },
  noSent: { en: 'No Sent Request found.', id: 'Tidak ada Permintaan Terkirim yang ditemukan.' },
} as const;
