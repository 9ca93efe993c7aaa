export const words = {
  askedMaybe: {
    en: 'It isn’t known yet whether {{who}} got your request. Look at “Sent Requests” before you ask again.',
    id: 'Belum diketahui apakah {{who}} sudah menerima permintaan Anda. Lihat “Permintaan Terkirim” sebelum meminta lagi.',
  },
  sentMaybe: {
    en: 'It isn’t known yet whether {{who}} got your points. Look at the history before you send again.',
    id: 'Belum diketahui apakah {{who}} sudah menerima poin Anda. Lihat riwayat sebelum mengirim lagi.',
  },
  pointsAskedMaybe: {
    en: 'It isn’t known yet whether {{who}} got your request. Ask them before you send it again.',
    id: 'Belum diketahui apakah {{who}} sudah menerima permintaan Anda. Tanyakan dulu sebelum mengirimnya lagi.',
  },
  badAmount: {
    en: 'Rp. {{amount}} can’t be paid.',
    id: 'Rp. {{amount}} tidak dapat dibayar.',
  },
} as const;
