/*
 * Holds the texts for cards of posts and for messages about the user's actions on them, each in
 * English (`en`) and Indonesian (`id`). Callers pass this table to `wordOf` with a key and, where
 * the text has gaps, the values for them. `thankFor`, for one, falls back on `thanks` when the
 * service's reply has no message.
 */
import type { Words } from '@/translations/words';

/**
 * A name in double braces must be the same in both languages and in the caller's values: `ownWith`
 * gets `{ caption }`, so the caption “Hi” gives “Your post “Hi””. `satisfies` checks the entries
 * against `Words` but keeps the exact keys in the type.
 */
export const words = {
  thanks: { en: 'Thank you. We will look at it.', id: 'Terima kasih. Kami akan memeriksanya.' },
  // Names for an action whose answer didn't come.
  liking: { en: 'Your “Like”', id: '“Suka” Anda' },
  unliking: { en: 'Your “Unlike”', id: '“Batal suka” Anda' },
  saving: { en: 'Your request to save a post', id: 'Permintaan Anda untuk menyimpan postingan' },
  unsaving: {
    en: 'Your request to take a post out of the saved ones',
    id: 'Permintaan Anda untuk mengeluarkan postingan dari yang tersimpan',
  },
  deleting: { en: 'Your request to delete a post', id: 'Permintaan Anda untuk menghapus postingan' },
  switching: { en: 'Your choice about comments', id: 'Pilihan Anda tentang komentar' },
  report: { en: 'Your report', id: 'Laporan Anda' },
  hiding: { en: 'Your request to hide a post', id: 'Permintaan Anda untuk menyembunyikan postingan' },
  videoLost: {
    en: 'The video is no longer on this phone. Please choose it again.',
    id: 'Video tidak ada lagi di ponsel ini. Silakan pilih lagi.',
  },
  // Names of the cards' icons, for screen readers.
  own: { en: 'Your post', id: 'Postingan Anda' },
  ownWith: { en: 'Your post “{{caption}}”', id: 'Postingan Anda “{{caption}}”' },
  like: { en: 'Like', id: 'Suka' },
  comment: { en: 'Comment', id: 'Komentari' },
  save: { en: 'Save', id: 'Simpan' },
  share: { en: 'Send to a chat', id: 'Kirim ke obrolan' },
  more: { en: 'More', id: 'Lainnya' },
  tagged: { en: 'Tagged people', id: 'Orang yang ditandai' },
  photo: { en: 'Photo', id: 'Foto' },
  photoOf: { en: 'Photo {{number}} of {{count}}', id: 'Foto {{number}} dari {{count}}' },
  video: { en: 'Video', id: 'Video' },
  film: { en: 'Video', id: 'Video' },
  soundOn: { en: 'Turn sound on', id: 'Nyalakan suara' },
  soundOff: { en: 'Turn sound off', id: 'Matikan suara' },
} satisfies Words;
