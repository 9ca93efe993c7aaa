export const words = {
  askedMaybe: {
    en: 'It isn’t known yet whether {{who}} got your request. Look at “Sent Requests” before you ask again.',
    id: 'Belum diketahui apakah {{who}} sudah menerima permintaan Anda. Lihat “Permintaan Terkirim” sebelum meminta lagi.',
  },
  badAmount: {
    en: 'Rp. {{amount}} can’t be paid.',
    id: 'Rp. {{amount}} tidak dapat dibayar.',
  },
} as const;
