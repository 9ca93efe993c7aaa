/** Texts that no older table holds, in the namespace `app`. */
export const own = {
  notBuiltTitle: { en: 'Not here yet', id: 'Belum tersedia' },
  notBuilt: {
    en: 'This page is still being built. It comes with one of the next versions.',
    id: 'Halaman ini masih dibuat dan akan hadir di salah satu versi berikutnya.',
  },
  goBack: { en: 'Go back', id: 'Kembali' },
  tryAgain: { en: 'Try again', id: 'Coba lagi' },
  menu: { en: 'Menu', id: 'Menu' },
  back: { en: 'Back', id: 'Kembali' },
  close: { en: 'Close', id: 'Tutup' },
  search: { en: 'Search', id: 'Cari' },
  day: { en: 'Day', id: 'Tanggal' },
  month: { en: 'Month', id: 'Bulan' },
  year: { en: 'Year', id: 'Tahun' },
  cancel: { en: 'Cancel', id: 'Batal' },
  confirm: { en: 'Confirm', id: 'Konfirmasi' },
  share: { en: 'Share', id: 'Bagikan' },
  download: { en: 'Download', id: 'Unduh' },
  scan: { en: 'Scan', id: 'Pindai' },
} as const;
