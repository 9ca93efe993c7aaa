import type { Words } from '@/translations/words';

export const words = {
  own: { en: 'Your address', id: 'Alamat Anda' },
  removal: { en: 'Your wish to remove an address', id: 'Permintaan Anda untuk menghapus alamat' },
  noArea: {
    en: 'Province, city and sub-district are missing. The courier needs them.',
    id: 'Provinsi, kota, dan kecamatan belum diisi. Kurir memerlukannya.',
  },
} satisfies Words;
