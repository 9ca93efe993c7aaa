/*
 * Holds the English and Indonesian texts of a product's page under short names, by which callers
 * pick one, as in `wordOf(words, 'variantGone')`. Double braces mark the places for values, so
 * both languages of an entry need the same names inside them.
 */
import type { Words } from '@/translations/words';

/**
 * `satisfies` checks the entries against `Words` without widening the constant to that type, so
 * its exact keys stay known.
 */
export const words = {
  photoOf: { en: 'Photo {{number}} of {{count}}', id: 'Foto {{number}} dari {{count}}' },
  position: { en: 'Position in the video', id: 'Posisi dalam video' },
  seconds: { en: '{{at}} of {{length}} seconds', id: '{{at}} dari {{length}} detik' },
  soundOn: { en: 'Turn sound on', id: 'Nyalakan suara' },
  rating: { en: '{{stars}} of 5 stars, {{count}} reviews', id: '{{stars}} dari 5 bintang, {{count}} ulasan' },
  makeOffer: { en: 'Make an offer', id: 'Ajukan penawaran' },
  askPickUp: { en: 'Chat with the pickup contact', id: 'Obrolan dengan kontak pengambilan' },
  askSeller: { en: 'Chat with the seller', id: 'Obrolan dengan penjual' },
  noPrice: { en: 'No price yet', id: 'Belum ada harga' },
  variantGone: {
    en: 'Your choice is no longer available. Please check what is chosen now.',
    id: 'Pilihan Anda sudah tidak tersedia. Silakan periksa pilihan yang sekarang.',
  },
  notInCart: {
    en: 'This product isn’t in your cart any more. Please add it again.',
    id: 'Produk ini sudah tidak ada di keranjang Anda. Silakan tambahkan lagi.',
  },
  nobodyToAsk: {
    en: 'The seller can’t be reached by chat.',
    id: 'Penjual tidak dapat dihubungi lewat obrolan.',
  },
} satisfies Words;
