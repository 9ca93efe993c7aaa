/*
 * Holds the contact pages' messages for a phone book that can't be read or matched, each in
 * English and in Indonesian.
 */
import type { Words } from '@/translations/words';

export const words = {
  notAllowed: {
    en: 'The app can’t see your contacts. Allow access to find your friends here.',
    id: 'Aplikasi belum boleh melihat kontak Anda. Izinkan agar teman Anda dapat ditemukan di sini.',
  },
  notMatched: {
    en: 'We couldn’t look up which of your contacts use the app.',
    id: 'Kami belum dapat mencari kontak Anda yang memakai aplikasi ini.',
  },
} satisfies Words;
