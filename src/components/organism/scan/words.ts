import type { Words } from '@/translations/words';

export const words = {
  picture: { en: 'Picture', id: 'Gambar' },
  close: { en: 'Close', id: 'Tutup' },
  noCamera: {
    en: 'There is no camera here. Choose a picture of the code.',
    id: 'Tidak ada kamera. Pilih gambar kodenya.',
  },
  choosePicture: { en: 'Choose a picture', id: 'Pilih gambar' },
  noCode: { en: 'No code can be read in this picture.', id: 'Tidak ada kode yang terbaca di gambar ini.' },
  tooLong: { en: 'This is too long for a code.', id: 'Isi kode ini terlalu panjang.' },
  brokenKey: {
    en: 'This key is damaged or not one of ours. Your own key stays as it is.',
    id: 'Kunci ini rusak atau bukan kunci aplikasi ini. Kunci Anda tidak berubah.',
  },
  signInFirst: {
    en: 'Sign in to pay with a code.',
    id: 'Masuk dulu untuk membayar dengan kode.',
  },
  unknown: { en: 'This code can’t be used here.', id: 'Kode ini tidak dapat digunakan di sini.' },
  ownCode: { en: 'This is your own code.', id: 'Ini kode Anda sendiri.' },
  importKey: { en: 'Import this key?', id: 'Impor kunci ini?' },
  importText: {
    en: 'It takes the place of the tracing key on this phone. Reports made with the old one can’t be read any more.',
    id: 'Kunci ini menggantikan kunci pelacakan di ponsel ini. Laporan dengan kunci lama tidak dapat dibaca lagi.',
  },
  importUnsaved: {
    en: 'The tracing key on this phone was never saved. If you replace it, your reports and test results are lost for good.',
    id: 'Kunci pelacakan di ponsel ini belum pernah disimpan. Jika diganti, laporan dan hasil tes Anda hilang selamanya.',
  },
  import: { en: 'Import', id: 'Impor' },
  noKey: {
    en: 'This phone has no tracing key yet, so it can’t check in or out.',
    id: 'Ponsel ini belum punya kunci pelacakan, jadi belum bisa check-in atau check-out.',
  },
  notSigned: {
    en: 'This phone couldn’t sign with its tracing key. Please try again.',
    id: 'Ponsel ini gagal menandatangani dengan kunci pelacakannya. Silakan coba lagi.',
  },
  checkIn: { en: 'Your check-in', id: 'Check-in Anda' },
  checkOut: { en: 'Your check-out', id: 'Check-out Anda' },
  visitRefused: { en: 'The venue’s code wasn’t accepted.', id: 'Kode tempat ini tidak diterima.' },
  strangeWallet: {
    en: 'The wallet in this code isn’t {{who}}’s. Nothing was sent.',
    id: 'Dompet dalam kode ini bukan milik {{who}}. Tidak ada yang dikirim.',
  },
  noWallet: { en: '{{who}} has no wallet yet.', id: '{{who}} belum punya dompet.' },
  notInChats: { en: '{{who}} can’t be found in the chats.', id: '{{who}} tidak ditemukan di obrolan.' },
} satisfies Words;
