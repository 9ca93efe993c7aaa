import type { Words } from '@/translations/words';

export const words = {
  inDoubt: {
    en: 'It isn’t known yet which PIN counts, the old one or the new one. Tries with the wrong one can lock your wallet.',
    id: 'Belum diketahui PIN mana yang berlaku, yang lama atau yang baru. Mencoba PIN yang salah bisa mengunci dompet Anda.',
  },
  /** Says what costs no try. */
  sendPin: { en: 'Send me a PIN that counts', id: 'Kirimi saya PIN yang berlaku' },
  forgotHelps: {
    en: 'It isn’t known yet which PIN counts. “Forgot PIN?” sends you one that does.',
    id: 'Belum diketahui PIN mana yang berlaku. “Lupa PIN?” mengirimkan PIN yang berlaku.',
  },
  resetUnclear: {
    en: 'No answer came. If you get a message with a new PIN, that one counts. If none comes, please ask again.',
    id: 'Tidak ada jawaban. Jika Anda menerima pesan berisi PIN baru, PIN itulah yang berlaku. Jika tidak, silakan minta lagi.',
  },
  createUnclear: {
    en: 'No answer came, so it isn’t known yet whether your PIN was set. Your wallet shows it as soon as it is.',
    id: 'Tidak ada jawaban, jadi belum diketahui apakah PIN Anda sudah dibuat. Dompet Anda akan menunjukkannya begitu selesai.',
  },
} satisfies Words;
