/*
 * Holds the tracing pages' own texts in English and Indonesian, next to the app's general
 * translations. Components read them through useWords and code outside components through wordOf,
 * in both cases by the entry's name: 'map' gives 'Map' or 'Peta'.
 */
import type { Words } from '@/translations/words';

/**
 * `satisfies` checks the entries against Words yet keeps their exact names in the type, so a
 * misspelt name can be caught where it is used. A plain type annotation could lose those names.
 * Renaming an entry therefore means changing its users too.
 */
export const words = {
  ownReport: { en: 'Your health report', id: 'Laporan kesehatan Anda' },
  onlyLooks: {
    en: 'This phone notices beacons, but no other phones yet.',
    id: 'Ponsel ini mengenali beacon, tetapi belum mengenali ponsel lain.',
  },
  noRadio: { en: 'Tracing doesn’t work on this phone yet.', id: 'Pelacakan belum berfungsi di ponsel ini.' },
  noWarnings: {
    en: 'Notifications are off, so this phone can’t warn you. You can allow them in its settings.',
    id: 'Notifikasi dimatikan, jadi ponsel ini tidak dapat memperingatkan Anda. Anda dapat mengizinkannya di pengaturan.',
  },
  notStarted: {
    en: 'Sentrova couldn’t be started on this phone. Please try again.',
    id: 'Sentrova gagal dimulai di ponsel ini. Silakan coba lagi.',
  },
  seeMore: { en: 'see more', id: 'selengkapnya' },
  noKey: {
    en: 'This phone couldn’t make a key. Please try again.',
    id: 'Ponsel ini gagal membuat kunci. Silakan coba lagi.',
  },
  keyCode: { en: 'Your private key as a QR code', id: 'Kunci pribadi Anda sebagai kode QR' },
  notSaved: {
    en: 'The picture couldn’t be saved. Please try again.',
    id: 'Gambar gagal disimpan. Silakan coba lagi.',
  },
  looksForDoor: { en: 'Looking for the beacon at the door…', id: 'Mencari beacon di pintu…' },
  noBeacons: { en: 'No beacons seen yet', id: 'Belum ada beacon yang terlihat' },
  notUploaded: { en: 'Not uploaded yet.', id: 'Belum terunggah.' },
  map: { en: 'Map', id: 'Peta' },
  notChecked: {
    en: 'This phone couldn’t check that it is you. Please try again.',
    id: 'Ponsel ini gagal memeriksa bahwa ini Anda. Silakan coba lagi.',
  },
  noFigures: { en: 'The figures couldn’t be loaded.', id: 'Angka gagal dimuat.' },
} satisfies Words;
