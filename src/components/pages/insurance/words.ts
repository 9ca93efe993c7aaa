export const words = {
  noPrices: {
    en: 'The prices couldn’t be loaded. Please check your connection and try again.',
    id: 'Harga tidak dapat dimuat. Periksa koneksimu, lalu coba lagi.',
  },
  noOffer: {
    en: 'This plan has no price for your trip. Please choose other days or another plan.',
    id: 'Paket ini tidak memiliki harga untuk perjalananmu. Pilih tanggal atau paket lain.',
  },
  payDollars: {
    en: 'Proceed to pay {{amount}} using ovra wallet? The wallet pays in rupiah, at the insurer’s rate.',
    id: 'Lanjutkan untuk membayar {{amount}} menggunakan ovra wallet? Dompet membayar dalam rupiah, dengan kurs perusahaan asuransi.',
  },
  isInsured: { en: 'This trip is insured.', id: 'Perjalanan ini sudah diasuransikan.' },
  remove: { en: 'Remove {{what}}', id: 'Hapus {{what}}' },
  next: { en: 'Next', id: 'Lanjut' },
  clearCountry: { en: 'Clear {{country}}', id: 'Hapus {{country}}' },
  claimArrived: {
    en: 'Your claim for policy {{policyNumber}} has arrived.',
    id: 'Klaimmu untuk polis {{policyNumber}} sudah sampai.',
  },
  sendAgain: {
    en: 'No answer came to your claim. You can send it again: as long as you change nothing, it is filed only once.',
    id: 'Belum ada jawaban untuk klaimmu. Kamu dapat mengirimnya lagi: selama tidak ada yang diubah, klaim hanya diajukan satu kali.',
  },
  ownClaim: {
    en: 'Your claim for policy {{policyNumber}} (documents: {{count}})',
    id: 'Klaimmu untuk polis {{policyNumber}} (dokumen: {{count}})',
  },
  fileLost: {
    en: 'This file couldn’t be read. Please choose it again.',
    id: 'Berkas ini tidak dapat dibaca. Silakan pilih lagi.',
  },
} as const;
