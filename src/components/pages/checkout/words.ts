/*
 * Holds the checkout's own messages in English and Indonesian, checked against `Words` without
 * losing their exact keys.
 */
import type { Words } from '@/translations/words';

/**
 * The placeholder `{{amount}}` must be spelt alike in both languages.
 */
export const words = {
  nothingToPay: { en: 'There is nothing here to pay for.', id: 'Tidak ada yang perlu dibayar di sini.' },
  noTerms: {
    en: 'The ways to pay and their fees aren’t known yet.',
    id: 'Cara pembayaran dan biayanya belum diketahui.',
  },
  atTheDoor: {
    en: '{{amount}} is due in cash when the goods arrive.',
    id: '{{amount}} dibayar tunai saat barang tiba.',
  },
  lookAtBasket: {
    en: 'Nothing was ordered. Please look at your basket.',
    id: 'Belum ada yang dipesan. Silakan periksa keranjang Anda.',
  },
} satisfies Words;
