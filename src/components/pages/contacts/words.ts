import type { Words } from '@/translations/words';

export const words = {
  notMatched: {
    en: 'We couldn’t look up which of your contacts use the app.',
    id: 'Kami belum dapat mencari kontak Anda yang memakai aplikasi ini.',
  },
} satisfies Words;
