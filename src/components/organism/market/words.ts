import type { Words } from '@/translations/words';

export const words = {
  basket: { en: 'Basket', id: 'Keranjang' },
  basketWith: { en: 'Basket, {{count}}', id: 'Keranjang, {{count}}' },
  favourite: { en: 'Favourite', id: 'Favorit' },
  left: { en: 'only {{left}} left', id: 'hanya tersisa {{left}}' },
  unchanged: {
    en: 'No answer came, and your cart is as it was. Please try again.',
    id: 'Tidak ada jawaban dan keranjang Anda tidak berubah. Silakan coba lagi.',
  },
} satisfies Words;
