/*
 * Holds texts in English and Indonesian around selling: offers, discounts, lost files, photos and
 * video. Code picks an entry by its key, as useTaking does with badFilm when a video can't be
 * copied.
 */
import type { Words } from '@/translations/words';

/**
 * Names in double braces are places for values, and both languages of an entry use the same ones:
 * sell has title, buyer and price in each. A placeholder renamed in one language only would no
 * longer match the value given for the other. The satisfies at the end checks the shape of the
 * entries but keeps their exact keys, so a misspelt key is a type error where the words are used.
 */
export const words = {
  goOn: { en: 'Go on with your unfinished listing?', id: 'Lanjutkan produk yang belum diposting?' },
  yes: { en: 'Yes', id: 'Ya' },
  no: { en: 'No', id: 'Tidak' },
  ownListing: { en: 'Your listing “{{title}}”', id: 'Produk Anda “{{title}}”' },
  ownChange: { en: 'Your change of “{{title}}”', id: 'Perubahan Anda pada “{{title}}”' },
  accept: { en: 'Your “Accept”', id: '“Terima” Anda' },
  reject: { en: 'Your “Decline”', id: '“Tolak” Anda' },
  sell: {
    en: 'Sell “{{title}}” to {{buyer}} for {{price}}?',
    id: 'Jual “{{title}}” kepada {{buyer}} seharga {{price}}?',
  },
  turnDown: {
    en: 'Decline {{price}} from {{buyer}} for “{{title}}”?',
    id: 'Tolak {{price}} dari {{buyer}} untuk “{{title}}”?',
  },
  fileLost: {
    en: 'A photo or the video is no longer on this phone. Please add it again.',
    id: 'Foto atau video tidak ada lagi di ponsel ini. Silakan tambahkan lagi.',
  },
  soldMeanwhile: {
    en: 'This has been sold in the meantime. You will find it under “Sold”, where you can relist it.',
    id: 'Barang ini sudah terjual. Anda menemukannya di “Sold”, dan dapat menjualnya lagi di sana.',
  },
  discounted: {
    en: 'Buyers pay {{price}}: your discount of {{discount}}% counts.',
    id: 'Pembeli membayar {{price}}: diskon {{discount}}% Anda berlaku.',
  },
  discountEnds: {
    en: 'Buyers pay this price. A new price ends your discount of {{discount}}%.',
    id: 'Pembeli membayar harga ini. Harga baru mengakhiri diskon {{discount}}% Anda.',
  },
  badFilm: {
    en: 'This video can’t be used. It may be damaged, or this phone’s memory may be full.',
    id: 'Video ini tidak dapat digunakan. Mungkin videonya rusak, atau memori ponsel ini penuh.',
  },
  preparing: { en: 'Preparing the video', id: 'Menyiapkan video' },
  photo: { en: 'Photo {{n}}', id: 'Foto {{n}}' },
  remove: { en: 'Remove {{what}}', id: 'Hapus {{what}}' },
  addPhoto: { en: 'Add a photo', id: 'Tambahkan foto' },
  film: { en: 'video', id: 'video' },
  noCamera: { en: 'No camera could be started.', id: 'Kamera tidak dapat digunakan.' },
  takePhoto: { en: 'Take the photo', id: 'Ambil foto' },
  ownOffer: { en: 'Your offer of {{price}} for “{{title}}”', id: 'Tawaran Anda {{price}} untuk “{{title}}”' },
  offerSent: { en: 'Your offer was sent to the seller.', id: 'Tawaran Anda sudah dikirim ke penjual.' },
} satisfies Words;
