import type { Words } from '@/translations/words';

export const words = {
  showPassword: { en: 'Show password', id: 'Tampilkan kata sandi' },
  hidePassword: { en: 'Hide password', id: 'Sembunyikan kata sandi' },
  noWallet: {
    en: 'A shop in the mall needs an OVRA wallet. It isn’t known yet whether you have one.',
    id: 'Toko di mall memerlukan dompet OVRA. Belum diketahui apakah Anda sudah memilikinya.',
  },
} satisfies Words;
