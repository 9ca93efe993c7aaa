import type { Words } from '@/translations/words';

export const words = {
  inDoubt: {
    en: 'It isn’t known yet which PIN is valid, the old one or the new one. Wrong tries can lock your wallet.',
    id: 'Belum diketahui PIN mana yang berlaku, yang lama atau yang baru. Mencoba PIN yang salah bisa mengunci dompet Anda.',
  },
  /** Says what costs no try. */
  sendPin: { en: 'Send me a new PIN', id: 'Kirimi saya PIN baru' },
  forgotHelps: {
    en: 'It isn’t known yet which PIN is valid. “Forgot PIN?” sends you a new one.',
    id: 'Belum diketahui PIN mana yang berlaku. “Lupa PIN?” mengirimkan PIN baru.',
  },
  resetUnclear: {
    en: 'No answer came. If you get a message with a new PIN, use that one. If none comes, please ask again.',
    id: 'Tidak ada jawaban. Jika Anda menerima pesan berisi PIN baru, gunakan PIN itu. Jika tidak, silakan minta lagi.',
  },
  createUnclear: {
    en: 'No answer came, so it isn’t known yet whether your PIN was set. Your wallet shows it as soon as it is.',
    id: 'Tidak ada jawaban, jadi belum diketahui apakah PIN Anda sudah dibuat. Dompet Anda akan menunjukkannya begitu selesai.',
  },
} satisfies Words;
