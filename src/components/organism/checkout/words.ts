/*
 * Holds the English and Indonesian sentences that tell a shopper what has changed about an item in
 * the basket; the names in double braces mark where the values go.
 */
import type { Words } from '@/translations/words';

export const words = {
  gone: { en: '“{{title}}” is no longer in your basket.', id: '“{{title}}” sudah tidak ada di keranjang Anda.' },
  soldOut: { en: '“{{title}}” is sold out.', id: '“{{title}}” sudah habis.' },
  newPrice: {
    en: '“{{title}}” now costs {{price}} instead of {{before}}.',
    id: 'Harga “{{title}}” sekarang {{price}}, sebelumnya {{before}}.',
  },
  newQuantity: {
    en: 'Your basket now has {{quantity}} of “{{title}}”.',
    id: 'Keranjang Anda sekarang berisi {{quantity}} “{{title}}”.',
  },
  tooFew: { en: 'Only {{left}} of “{{title}}” left.', id: '“{{title}}” hanya tersisa {{left}}.' },
} satisfies Words;
