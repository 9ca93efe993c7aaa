import type { Words } from '@/translations/words';

export const words = {
  goOn: { en: 'Go on with your unfinished listing?', id: 'Lanjutkan produk yang belum diposting?' },
  yes: { en: 'Yes', id: 'Ya' },
  no: { en: 'No', id: 'Tidak' },
  unknownYet: {
    en: 'It isn’t known yet whether this has reached the market. The button looks there before it sends anything again.',
    id: 'Belum diketahui apakah ini sudah sampai di pasar. Tombolnya akan memeriksa dahulu sebelum mengirim lagi.',
  },
  addedBefore: {
    en: 'Your listing was added already, without your last changes. You find it under “My Listing”.',
    id: 'Produk Anda sudah ditambahkan, tanpa perubahan terakhir. Lihat di “My Listing”.',
  },
  soldMeanwhile: {
    en: 'This has been sold meanwhile. You find it under “Sold”, where you can relist it.',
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
  badFilm: { en: 'This film can’t be used.', id: 'Video ini tidak dapat digunakan.' },
  preparing: { en: 'Preparing the film', id: 'Menyiapkan video' },
  photo: { en: 'Photo {{n}}', id: 'Foto {{n}}' },
  remove: { en: 'Remove {{what}}', id: 'Hapus {{what}}' },
  addPhoto: { en: 'Add a photo', id: 'Tambahkan foto' },
  film: { en: 'film', id: 'video' },
  noCamera: { en: 'No camera could be started.', id: 'Kamera tidak dapat digunakan.' },
  takePhoto: { en: 'Take the photo', id: 'Ambil foto' },
  offerUnknown: {
    en: 'It isn’t known yet whether your offer has reached the seller. If it has, it stands under “Bidding History”.',
    id: 'Belum diketahui apakah tawaran Anda sudah sampai ke penjual. Jika sudah, tawaran itu ada di “Bidding History”.',
  },
  offerSent: { en: 'Your offer was sent to the seller.', id: 'Tawaran Anda sudah dikirim ke penjual.' },
} satisfies Words;
