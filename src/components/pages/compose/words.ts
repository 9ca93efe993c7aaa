/*
 * Holds the English and Indonesian texts of the compose pages, for components through `useWords`
 * and for plain functions such as `uploadPhotos` through `wordOf`.
 */
import type { Words } from '@/translations/words';

/**
 * Names in double braces are filled in by the caller, so both languages of an entry need the same
 * ones: with number 2 and count 4, `ofPhotos` reads "Photo 2 of 4". `satisfies` checks the entries
 * against `Words` but keeps the exact keys in the type, which a plain annotation could widen.
 * Renaming a key therefore means changing the places that ask for it, such as `badVideo` in
 * `videoOf` or `notShared` in `useSharing`.
 */
export const words = {
  notAllowed: {
    en: 'The app can’t see your photos. Allow access to choose some for your post.',
    id: 'Aplikasi belum boleh melihat foto Anda. Izinkan agar Anda dapat memilih yang akan diposting.',
  },
  photo: { en: 'Photo {{number}}', id: 'Foto {{number}}' },
  video: { en: 'Video {{number}}, {{duration}}', id: 'Video {{number}}, {{duration}}' },
  preview: { en: 'Preview', id: 'Pratinjau' },
  chooseSeveral: { en: 'Choose several photos', id: 'Pilih beberapa foto' },
  chooseMore: {
    en: 'You see only the photos that you allowed. Allow more',
    id: 'Hanya foto yang Anda izinkan yang tampil. Izinkan lainnya',
  },
  uploading: { en: 'Uploading your photo', id: 'Mengunggah foto Anda' },
  noFilters: {
    en: 'The service sent no filters for this photo.',
    id: 'Layanan tidak mengirim filter untuk foto ini.',
  },
  notUploaded: { en: 'Your photo isn’t uploaded yet.', id: 'Foto Anda belum terunggah.' },
  phoneFilters: { en: 'Use the filters of this phone', id: 'Pakai filter di ponsel ini' },
  ofPhotos: { en: 'Photo {{number}} of {{count}}', id: 'Foto {{number}} dari {{count}}' },
  previousPhoto: { en: 'Previous photo', id: 'Foto sebelumnya' },
  nextPhoto: { en: 'Next photo', id: 'Foto berikutnya' },
  editPhoto: { en: 'Edit photo {{number}}', id: 'Edit foto {{number}}' },
  tapToEdit: { en: 'Tap a photo to edit it', id: 'Ketuk foto untuk mengeditnya' },
  badVideo: {
    en: 'This video can’t be used. Please choose another one.',
    id: 'Video ini tidak dapat digunakan. Silakan pilih video lain.',
  },
  sharing: { en: 'Sharing your post', id: 'Membagikan pos Anda' },
  notShared: { en: 'Your post isn’t shared.', id: 'Pos Anda tidak dibagikan.' },
  cancelling: { en: 'Cancelling', id: 'Membatalkan' },
  removeLocation: { en: 'Remove the location', id: 'Hapus lokasi' },
} satisfies Words;
