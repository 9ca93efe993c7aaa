/*
 * Holds the video pages' own texts in English and Indonesian. satisfies checks them against Words
 * but keeps the exact keys, so a misspelt key is a type error.
 */
import type { Words } from '@/translations/words';

export const words = {
  offAir: { en: 'This channel isn’t on air right now.', id: 'Saluran ini sedang tidak mengudara.' },
  noFilm: { en: 'This video can’t be played right now.', id: 'Video ini sedang tidak dapat diputar.' },
  noChannels: { en: 'There are no channels right now.', id: 'Saat ini belum ada saluran.' },
  noVideos: { en: 'There are no videos right now.', id: 'Saat ini belum ada video.' },
  notSaved: {
    en: 'The video wasn’t saved. Please check your connection.',
    id: 'Video tidak tersimpan. Periksa koneksi Anda.',
  },
} satisfies Words;
