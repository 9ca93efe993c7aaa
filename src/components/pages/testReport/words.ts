/*
 * Holds texts of the test pages in English and Indonesian, which other modules look up by key
 * through `wordOf`.
 */
import type { Words } from '@/translations/words';

/**
 * `satisfies` checks each entry against `Words` but keeps the exact keys in the type, which an
 * annotation with `Words` could widen.
 */
export const words = {
  takePhoto: { en: 'Take photo', id: 'Ambil foto' },
  faceImage: { en: 'Selfie', id: 'Swafoto' },
  qrImage: { en: 'Photo of the kit or document', id: 'Foto kit atau dokumen' },
  brokenDocument: {
    en: 'This document can’t be opened. Please choose another one.',
    id: 'Dokumen ini tidak bisa dibuka. Silakan pilih yang lain.',
  },
  own: { en: 'Your test report', id: 'Laporan tes Anda' },
  noResults: {
    en: 'Your results could not be loaded.',
    id: 'Hasil Anda tidak bisa dimuat.',
  },
  cardid: { en: 'Identity card number', id: 'Nomor KTP' },
  whose: { en: 'Whose test was it?', id: 'Tes siapa ini?' },
  forYou: {
    en: 'This goes with the report. Change it if somebody else was tested, such as your child.',
    id: 'Ini dikirim bersama laporan. Ubah jika yang dites orang lain, misalnya anak Anda.',
  },
} satisfies Words;
