import type { Words } from '@/translations/words';

export const words = {
  own: { en: 'Your address', id: 'Alamat Anda' },
  noArea: {
    en: 'Province, city and sub-district are missing. The courier needs them.',
    id: 'Provinsi, kota, dan kecamatan belum diisi. Kurir memerlukannya.',
  },
} satisfies Words;
