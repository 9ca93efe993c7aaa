/*
 * Holds texts about azan tones and alarms in English and Indonesian, with places in double braces
 * for values; `satisfies` checks their shape but keeps the exact keys for those who look them up.
 */
import type { Words } from '@/translations/words';

export const words = {
  toneStays: {
    en: 'The azan couldn’t be downloaded. {{prayer}} keeps the tone “{{tone}}”.',
    id: 'Azan tidak dapat diunduh. Nada {{prayer}} tetap “{{tone}}”.',
  },
  azanFails: {
    en: 'No azan will ring: your phone doesn’t take its alarms. Please allow notifications for this app. If they are allowed, install it again.',
    id: 'Azan tidak akan berbunyi: ponsel Anda tidak menerima alarmnya. Izinkan pemberitahuan untuk aplikasi ini. Jika sudah diizinkan, pasang ulang aplikasi ini.',
  },
  phoneSettings: { en: 'Phone settings', id: 'Setelan ponsel' },
} satisfies Words;
