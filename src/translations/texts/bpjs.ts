/**
 * Labels for checking a bill by customer number. header1 and header2 are one sentence in two
 * pieces, so they must be shown in that order.
 */
export const bpjs = {
  header1: { en: 'Masukkan dan pastikan nomor pelanggan', id: 'Masukkan dan pastikan nomor pelanggan' },
  header2: { en: 'Anda benar.', id: 'Anda benar.' },
  noBPJS: { en: 'Nomor BPJS', id: 'Nomor BPJS' },
  phoneNo: { en: 'Nomor Ponsel', id: 'Nomor Ponsel' },
  checkBill: { en: 'CEK TAGIHAN', id: 'CEK TAGIHAN' },
  month: { en: 'Bulan', id: 'Bulan' },
} as const;
