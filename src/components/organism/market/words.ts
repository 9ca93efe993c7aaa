/*
 * Holds the market's texts in English and Indonesian, with named gaps such as `{{title}}` for
 * values. `hearts.ts` picks `heart` or `noHeart` by the direction of the change.
 */
import type { Words } from '@/translations/words';

/**
 * `satisfies` checks the entries against `Words` while the type keeps their exact keys.
 */
export const words = {
  basket: { en: 'Basket', id: 'Keranjang' },
  basketWith: { en: 'Basket, {{count}}', id: 'Keranjang, {{count}}' },
  favourite: { en: 'Favourite', id: 'Favorit' },
  heart: { en: 'Your favourite “{{title}}”', id: 'Favorit Anda “{{title}}”' },
  noHeart: {
    en: 'Your request to take “{{title}}” out of your favourites',
    id: 'Permintaan Anda untuk mengeluarkan “{{title}}” dari favorit',
  },
  left: { en: 'only {{left}} left', id: 'hanya tersisa {{left}}' },
  unclear: {
    en: 'No answer came. If your change still arrives, your basket shows it by itself.',
    id: 'Tidak ada jawaban. Jika perubahan Anda masih sampai, keranjang akan menampilkannya.',
  },
} satisfies Words;
