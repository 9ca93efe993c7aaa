/*
 * Holds the texts of the photo scan in English and Indonesian.
 */
import type { Words } from '@/translations/words';

export const words = {
  scanning: { en: 'Looking at your photo', id: 'Melihat foto Anda' },
  nothingFound: { en: 'Nothing found', id: 'Tidak ada yang ditemukan' },
} satisfies Words;
