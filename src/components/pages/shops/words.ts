/*
 * Holds the English and Indonesian texts of a password toggle and a missing-wallet notice, while
 * `satisfies` checks their shape against `Words`.
 */
import type { Words } from '@/translations/words';

export const words = {
  showPassword: { en: 'Show password', id: 'Tampilkan kata sandi' },
  hidePassword: { en: 'Hide password', id: 'Sembunyikan kata sandi' },
  noWallet: {
    en: 'A shop in the mall needs an OVRA wallet, and yours hasn’t been found yet.',
    id: 'Toko di mall memerlukan dompet OVRA, dan dompet Anda belum ditemukan.',
  },
} satisfies Words;
