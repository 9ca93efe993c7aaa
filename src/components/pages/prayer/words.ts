import type { Words } from '@/translations/words';

export const words = {
  toneStays: {
    en: 'The azan couldn’t be downloaded. {{prayer}} keeps the tone “{{tone}}”.',
    id: 'Azan tidak dapat diunduh. Nada {{prayer}} tetap “{{tone}}”.',
  },
} satisfies Words;
