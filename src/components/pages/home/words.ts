/*
 * Texts of the home screen by language; both need the {{place}} slot.
 */
import type { Words } from '@/translations/words';

export const words = {
  noTimesFor: {
    en: 'The prayer times for {{place}} couldn’t be loaded.',
    id: 'Jadwal salat untuk {{place}} tidak dapat dimuat.',
  },
} satisfies Words;
