/**
 * Texts for searching users. The two alerts belong together: the first says the user lacks the
 * service, the second asks to enable it.
 */
export const kavelaSearch = {
  search: { en: 'Search', id: 'Cari' },
  msg1: { en: 'Start typing to search users', id: 'Mulai mengetik untuk mencari pengguna' },
  myReport: { en: 'MY REPORT', id: 'LAPORAN SAYA' },
  alertSentrova1: { en: 'Sorry! you are not Sentrova user.', id: 'Maaf! Anda bukan pengguna Sentrova.' },
  alertSentrova2: { en: 'Please Enable Sentrova services', id: 'Harap Aktifkan layanan Sentrova' },
} as const;
