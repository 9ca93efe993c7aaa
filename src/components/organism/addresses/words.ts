/*
 * Holds the English and Indonesian texts about addresses. `{{name}}` and `{{street}}` mark the
 * places for values, so a changed text has to keep them in both languages.
 */
import type { Words } from '@/translations/words';

export const words = {
  own: { en: 'Your address', id: 'Alamat Anda' },
  removal: { en: 'Your request to remove an address', id: 'Permintaan Anda untuk menghapus alamat' },
  remove: { en: 'Remove the address of {{name}}, {{street}}?', id: 'Hapus alamat {{name}}, {{street}}?' },
  removeIt: { en: 'Remove', id: 'Hapus' },
  keepIt: { en: 'Keep', id: 'Jangan hapus' },
  noArea: {
    en: 'Province, city and sub-district are missing. The courier needs them.',
    id: 'Provinsi, kota, dan kecamatan belum diisi. Kurir memerlukannya.',
  },
} satisfies Words;
