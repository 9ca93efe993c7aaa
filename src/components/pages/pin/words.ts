export const words = {
  pinUnclear: {
    en: 'It isn’t known yet whether your PIN was changed. Try the new one first, then the old one.',
    id: 'Belum diketahui apakah PIN Anda sudah diganti. Coba dulu PIN yang baru, lalu yang lama.',
  },
} as const;
